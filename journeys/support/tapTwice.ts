import type { Locator } from '@playwright/test';
import { expect } from './journey';

/** Taps a place twice, as a hasty finger does. */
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
  // The second tap does not wait for the answer to the first: on a busy machine this could take seconds.
  const first = tap();
  await new Promise((resolve) => setTimeout(resolve, apartMs));
  await Promise.all([...first, ...tap()]);
  await finger.detach();
};
