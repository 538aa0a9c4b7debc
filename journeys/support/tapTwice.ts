import type { Locator } from '@playwright/test';
import { expect } from './journey';

/** Two taps on one place, as a hasty finger does it. */
export const tapTwice = async (button: Locator, apartMs: number) => {
  await expect(button).toBeEnabled();
  await button.scrollIntoViewIfNeeded();
  const box = (await button.boundingBox())!;
  const place = { x: box.x + box.width / 2, y: box.y + box.height / 2 };
  const page = button.page();
  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'mousePressed' | 'mouseReleased') =>
    finger.send('Input.dispatchMouseEvent', { type, ...place, button: 'left', clickCount: 1 });
  const tap = () => [touch('mousePressed'), touch('mouseReleased')];
  // Not one after the other's answer, or a busy machine would lay seconds between them.
  const first = tap();
  await new Promise((resolve) => setTimeout(resolve, apartMs));
  await Promise.all([...first, ...tap()]);
  await finger.detach();
};
