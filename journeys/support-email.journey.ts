/*
 * Drives the support form that sends a message by e-mail, from a prefilled address to the
 * confirmation with its ticket number. Each test starts with open, which signs a person in and
 * waits for their address to appear. The tests then follow an attempt through checks on the form,
 * uploads, the ticket request and the answer. Failures are arranged before the press that meets
 * them, and the tests check that what the writer entered survives.
 */
import { truncate, writeFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import { expect, test, type Journey } from './support/journey';
import { answer, button, field, giveFile, press, problem } from './support/page';

const TICKET = '/api/support/ticket';

const pdf = (name: string) => ({ name, mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') });
const email = (page: Page) => field(page, 'Your email');
const message = (page: Page) => field(page, 'How can we help?');

const open = async (journey: Journey) => {
  const person = await journey.person();
  await journey.openSignedIn(person);
  await journey.openRoute('AgentSupport');
  await press(journey.page, /^Email us/);
  // Waiting for the prefilled address also keeps it from arriving later and replacing one that a
  // test types.
  await expect(email(journey.page)).toHaveValue(person.email);
  return person;
};

/**
 * The control is passed in because its label changes with the files, from "Attach file" to "File
 * 1/3" and so on. Several files are given in a single choice.
 */
const attach = async (page: Page, control: string, ...files: (object | string)[]) => {
  await press(page, control);
  await giveFile(page, 'Document', files as []);
};

test('a message that was refused after its writer had left comes back with its address and files', async ({
  page,
  journey,
}) => {
  await open(journey);
  await attach(page, 'Attach file', pdf('bill.pdf'));
  await email(page).fill('office@example.com');
  await message(page).fill('My invoice is wrong.');
  // The answer is held until the writer has gone back, so the refusal arrives when the form is no
  // longer open. It is then announced in a dialog that leads back to the message.
  const letGo = await journey.hold(TICKET);
  await journey.detour({ path: TICKET, method: 'POST', status: 422 });
  await press(page, 'Send');
  await press(page, 'Back');
  await letGo();
  await answer(page, 'Open message');
  // This is the typed address, not the one of the account that the form normally starts with.
  await expect(email(page)).toHaveValue('office@example.com');
  await press(page, 'Send');
  await expect(page.getByText('emailed a confirmation to office@example.com')).toBeVisible();
  expect((await journey.calls(TICKET, 'POST')).at(-1)!.body).toEqual({
    userEmail: 'office@example.com',
    userMessage: 'My invoice is wrong.',
    attachmentKeys: [expect.any(String)],
  });
});

test('a ticket takes the files that are fit to go, and is confirmed by mail', async ({ page, journey }) => {
  const person = await open(journey);
  const large = test.info().outputPath('large.pdf');
  await writeFile(large, '');
  // truncate gives the file its size without writing any content. 11,000,000 bytes exceed 10 MB
  // whether a megabyte is counted as 1,000,000 or 1,048,576 bytes.
  await truncate(large, 11_000_000);
  await attach(page, 'Attach file', large);
  await expect(problem(page)).toHaveText('large.pdf: File is too large. Max 10 MB.');

  // While the upload is pending, Send must stay disabled, or the ticket could leave without the
  // file's key.
  const refuse = await journey.hold('/uploads');
  await journey.detour({ path: '/uploads', method: 'POST', status: 400 });
  await attach(page, 'File 1/3', pdf('refused.pdf'));
  await expect(button(page, 'Send')).toBeDisabled();
  refuse();
  await expect(problem(page)).toHaveText([/^large\.pdf/, 'refused.pdf: File is too large. Max 10 MB.']);
  // Rejected files keep their places: large.pdf and refused.pdf take two, good.pdf takes the
  // third, and fourth.pdf is turned away.
  await attach(page, 'File 2/3', pdf('good.pdf'), pdf('fourth.pdf'));
  await expect(problem(page).last()).toHaveText('Up to 3 files.');
  await expect(button(page, 'File 3/3')).toBeDisabled();

  await message(page).fill(' My invoice is wrong. ');
  await button(page, 'Send').dblclick();
  await expect(page.getByText(`emailed a confirmation to ${person.email}`)).toBeVisible();
  const sent = await journey.calls(TICKET, 'POST');
  expect(sent).toHaveLength(1);
  // Of the three listed files only good.pdf was uploaded, hence one key. The spaces around the
  // message are gone.
  expect(sent[0]!.body).toEqual({
    userEmail: person.email,
    userMessage: 'My invoice is wrong.',
    attachmentKeys: [expect.any(String)],
  });
  const [mail] = await journey.mails(person.email);
  // The number is read from the mail's subject, so the page and the mail must name the same
  // ticket.
  const [, ticket] = /ticket (\d+)/.exec(mail!.subject)!;
  await expect(page.getByText(`Ticket ${ticket}`)).toBeVisible();

  await press(page, 'Send another message');
  // A new message starts with the address filled in, but without the old text and files.
  await expect(email(page)).toHaveValue(person.email);
  await expect(message(page)).toHaveValue('');
  await expect(button(page, 'Attach file')).toBeVisible();
});

test('what is wrong is said where it belongs, and nothing typed is lost', async ({ page, journey }) => {
  await open(journey);
  await email(page).fill(' ada @ nowhere.invalid ');
  await expect(email(page)).toHaveValue('ada@nowhere.invalid');
  await press(page, 'Send');
  // The missing text is reported first and alone. The address is refused only after the message
  // has been filled in.
  await expect(problem(page)).toHaveText('Tell us what you need help with.');
  await expect(message(page)).toBeFocused();

  await message(page).fill('x'.repeat(6000));
  // The text is cut at the limit: of 6,000 characters 5,000 remain.
  await expect(page.getByText('5,000/5,000')).toBeVisible();
  await press(page, 'Send');
  await expect(problem(page)).toHaveText('This address takes no mail.');
  await email(page).fill('ada@example.com');
  await expect(problem(page)).toHaveCount(0);

  // Without an answer the app cannot tell whether the message got through, so it says that it may
  // have been sent rather than that it failed.
  await journey.detour({ path: TICKET, method: 'POST', drop: 'before' });
  await press(page, 'Send');
  await expect(problem(page)).toHaveText(/^We got no answer, so your message may have been sent\./);
  // A success status with a body that holds no ticket number is not treated as a failure: the page
  // says that the number is missing.
  await journey.detour({ path: TICKET, method: 'POST', status: 200, body: '<html>' });
  await press(page, 'Send');
  await expect(page.getByText(/we didn't get a ticket number back/)).toBeVisible();
});
