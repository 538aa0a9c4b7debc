import { expect, type Journey, type Person } from './journey';

/** Somebody pays on the page behind a link. */
export const payAt = async (journey: Journey, link: string, payer: Person) => {
  const page = await journey.page.context().newPage();
  await page.goto(link);
  await page.getByRole('textbox', { name: 'Your e-mail address or username' }).fill(payer.email);
  await page.getByRole('button', { name: 'Pay' }).click();
  await expect(page.getByRole('status')).toHaveText('Paid. Thank you!');
  await page.close();
};
