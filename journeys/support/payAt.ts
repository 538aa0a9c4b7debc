/*
 * Plays the payer in a second tab of the journey's own browser context, and closes it only once
 * the page has confirmed the payment.
 */
import { expect, type Journey, type Person } from './journey';
import { field, press } from './page';

/** Pays as somebody on the page behind a link. */
export const payAt = async (journey: Journey, link: string, payer: Person) => {
  const page = await journey.page.context().newPage();
  await page.goto(link);
  await field(page, 'Your e-mail address or username').fill(payer.email);
  await press(page, 'Pay');
  await expect(page.getByRole('status')).toHaveText('Paid. Thank you!');
  await page.close();
};
