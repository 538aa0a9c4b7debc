import { expect, type Locator, type Page } from '@playwright/test';
import type { Journey, Person } from './journey';

/** A text is the whole name; a pattern may be a part of it. */
type Words = string | RegExp;

/** A page, or the part of it that is meant. */
type Place = Page | Locator;

export const button = (place: Place, name: Words) => place.getByRole('button', { name, exact: true });
export const press = (place: Place, name: Words) => button(place, name).click();
export const field = (place: Place, name: Words) => place.getByRole('textbox', { name, exact: true });
export const heading = (place: Place, name: Words) => place.getByRole('heading', { name, exact: true });
export const radio = (place: Place, name: Words) => place.getByRole('radio', { name, exact: true });
export const tab = (place: Place, name: Words) => place.getByRole('tab', { name, exact: true });

const escaped = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');

/** A field that opens something to choose from: its label alone finds it whatever is chosen. */
export const select = (place: Place, name: Words) =>
  place.getByRole('combobox', {
    name: typeof name === 'string' ? new RegExp(`^${escaped(name)}(,|$)`) : name,
  });

/** Screens beneath the one in front stay in the page, hidden. */
const inSight = (found: Locator) => found.filter({ visible: true });

/** Every visible element with exactly this text, … */
export const texts = (place: Place, words: Words) => inSight(place.getByText(words, { exact: true }));
/** … the first of them, … */
export const shown = (place: Place, words: Words) => texts(place, words).first();
/** … and the first visible element whose text contains these words. */
export const mentioned = (place: Place, words: Words) => inSight(place.getByText(words)).first();

/** What people read when a request has not left the phone. */
export const UNREACHABLE = 'The server cannot be reached. Please check your network connection.';

/** The visible messages about mistakes and failures. */
export const problem = (place: Place) => inSight(place.getByRole('alert'));

/** The rows of a list of movements, which are recognised by their time. */
export const movementRows = (place: Place) =>
  inSight(place.getByRole('button').filter({ hasText: / · \d\d:\d\d/ }));

export const copied = (page: Page) => page.evaluate(() => navigator.clipboard.readText());

/** Presses a button of the open alert; the page behind it may have one of the same name. */
export const answer = (page: Page, choice: string) => press(page.getByRole('alertdialog'), choice);

/**
 * Checks the open alert by its title and a part of its text, or by either alone, presses a button, and waits until
 * the alert has closed.
 */
export const answerAlert = async (page: Page, choice: string, titleOrText: Words, text?: Words) => {
  const alert = text
    ? page.getByRole('alertdialog', { name: titleOrText, exact: true }).filter({ has: page.getByText(text) })
    : page.getByRole('alertdialog').filter({ has: page.getByText(titleOrText) });
  await expect(alert).toBeVisible();
  await press(alert, choice);
  // Only this alert has to close: another one may follow.
  await expect(alert).toBeHidden();
};

/** Lets time pass in steps: a jump would time out the requests that it begins. The page's clock has to be installed. */
export const passTime = async (page: Page, seconds: number) => {
  for (let passed = 0; passed < seconds; passed += 5) {
    await page.clock.runFor(5000);
    await page.waitForTimeout(100);
  }
};

/** Leaves a screen that has just been opened, which holds nobody for seconds. The page's clock has to be installed. */
export const leaveAtOnce = async (page: Page) => {
  const now = () => page.evaluate(() => Date.now());
  const end = (await now()) + 3000;
  await page.clock.pauseAt(end - 2500);
  await expect(async () => {
    if ((await now()) < end) await page.clock.runFor(500);
    await expect(button(page, 'Go back')).toBeEnabled({ timeout: 1000 });
  }).toPass();
  await page.clock.resume();
  await press(page, 'Go back');
};

/** Closes an alert by its only button, and answers its text. */
export const told = async (page: Page) => {
  const alert = page.getByRole('alertdialog');
  const text = await alert.innerText();
  await alert.getByRole('button').click();
  await expect(alert).toBeHidden();
  return text;
};

/** Waits until all that an element lies in has appeared and rests: on a busy machine a tap would miss it before. */
const comesToRest = (found: Locator) =>
  found.evaluate(async (element) => {
    const isMoving = (part: Element | null): boolean =>
      part !== null &&
      (part.getAnimations().length > 0 ||
        getComputedStyle(part).opacity === '0' ||
        isMoving(part.parentElement));
    while (isMoving(element)) await new Promise(requestAnimationFrame);
  });

/** Chooses an option from a list that slides up, and waits until it has closed: before, it keeps the keyboard. */
export const choose = async (page: Page, option: Words, search?: string) => {
  if (search) await field(page, 'Search').fill(search);
  const row = page.getByRole('option', { name: option });
  await comesToRest(row);
  await row.click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
};

/** Sets the date in the picker that has opened. */
export const setDate = async (page: Page, label: string, date: string) => {
  await page.getByRole('dialog').getByLabel(label).last().fill(date);
  await press(page, 'OK');
  await expect(page.getByRole('dialog')).toHaveCount(0);
};

type Files = Parameters<Locator['setInputFiles']>[0];

/** Presses a button that asks for a file, and chooses one. */
export const giveFile = async (page: Page, name: Words, files: Files) => {
  const opening = page.waitForEvent('filechooser');
  await press(page, name);
  await (await opening).setFiles(files);
};

/** Presses a button that opens another page, and answers that page. */
export const openedBy = async (page: Page, name: Words) => {
  const opening = page.waitForEvent('popup');
  await press(page, name);
  return opening;
};

/** Like `openedBy`, for a partner's page. It waits until the page has loaded: closed before, it would hang. */
export const partnerOpenedBy = async (page: Page, name: Words) => {
  const partner = await openedBy(page, name);
  await partner.waitForURL(/partner/);
  return partner;
};

/** Presses a button on a partner's page, and closes the page once the partner is done. */
export const finishAtPartner = async (partner: Page, action: string) => {
  await press(partner, action);
  await expect(partner.getByText('You can close this page now.')).toBeVisible();
  await partner.close();
};

export const onPartnersPage = async (page: Page, name: Words, action: string) =>
  finishAtPartner(await openedBy(page, name), action);

export const signIn = async (page: Page, { email, password }: Pick<Person, 'email' | 'password'>) => {
  await field(page, 'Email').fill(email);
  await field(page, 'Password').fill(password);
  await press(page, 'Sign In');
};

/** Types the code of the newest e-mail to a person. */
export const typeMailedCode = async (journey: Journey, { email }: Person) => {
  const code = field(journey.page, 'Verification code');
  // Before it is asked for, the newest e-mail is an older one, or none.
  await code.waitFor();
  await code.fill(await journey.mailedCode(email));
};
