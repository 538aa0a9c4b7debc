/*
 * Drives live chat from the first question to its hand-over to a person or to e-mail. openChat
 * seeds a person, with conversations where a test needs them, and opens the chat; attach and write
 * then act as the customer, while journey.support plays the other side. Much of the checking
 * concerns what happens between sending and the answer, so requests are held, failed or dropped,
 * and the composer and file tray are compared before and after. The rule behind those checks is
 * that unsent text and files are given back to the writer.
 */
import type { Page } from '@playwright/test';
import { expect, test, type Journey, type Person } from './support/journey';
import { button, field, giveFile, openedBy, press, problem } from './support/page';

const CHAT = '/api/support/chat';
const PDF = { name: 'receipt.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') };

const composer = (page: Page) => field(page, 'Message');
/**
 * With a string, exact asks for the whole text, so a longer message that contains it is not
 * counted.
 */
const said = (page: Page, text: string | RegExp) => page.getByText(text, { exact: true });
/**
 * journey.calls also finds longer paths that contain the given one, so the filter keeps just the
 * requests to the chat address itself.
 */
const sentMessages = async (journey: Journey) =>
  (await journey.calls(CHAT, 'POST')).filter(({ path }) => path === CHAT);

/**
 * Answers come after half a second unless the fields say otherwise, because they are spread last.
 * Waiting for the composer makes sure that the chat is open before a test sets up failures.
 */
const openChat = async (journey: Journey, fields: Record<string, unknown> = {}): Promise<Person> => {
  const person = await journey.person({ support_answer_ms: 500, ...fields });
  await journey.openSignedIn(person);
  await journey.openRoute('AgentSupport');
  await press(journey.page, /^Live chat/);
  await expect(composer(journey.page)).toBeVisible();
  return person;
};

/**
 * A file is given either as a path on disk or as an object with its name, type and bytes. The cast
 * only satisfies the type of giveFile and changes nothing at run time.
 */
const attach = async (page: Page, kind: 'Photo' | 'Document', files: string | object) => {
  await press(page, 'Attach a file');
  await giveFile(page, kind, files as string);
};

const write = async (page: Page, text: string) => {
  await composer(page).fill(text);
  await press(page, 'Send');
};

test('the assistant answers, and passes on to a person what it cannot', async ({ page, journey }) => {
  await openChat(journey);
  // Set once the chat is open, so that the failure meets the list of conversations. It is used up
  // by that request, which lets Retry succeed.
  await journey.detour({ path: CHAT, method: 'GET', status: 500 });
  await press(page, 'Past conversations');
  await expect(page.getByText("Couldn't load your conversations")).toBeVisible();
  await press(page, 'Retry');
  await expect(page.getByText('No past conversations yet.')).toBeVisible();
  await press(page, 'Back');
  await composer(page).fill('Where is my payment?');
  // The double click must send one message, checked both on the page and in the recorded requests.
  await button(page, 'Send').dblclick();
  // The answer's formatting is turned into real elements: a list item with its bullet, and a link
  // that can be found by its role.
  await expect(page.getByRole('listitem').first()).toHaveText('•Open Activity and tap the payment.');
  await expect(page.getByRole('link', { name: 'https://status.example.com/payments' })).toBeVisible();
  await expect(said(page, 'Where is my payment?')).toHaveCount(1);
  await expect(composer(page)).toHaveValue('');
  expect(await sentMessages(journey)).toHaveLength(1);

  await attach(page, 'Photo', 'assets/images/app/icon.png');
  await attach(page, 'Document', PDF);
  await expect(button(page, 'Remove receipt.pdf')).toBeVisible();
  await write(page, 'I want a person');
  await expect(page.getByText('Connecting you to our team…')).toBeVisible();
  await expect(button(page, 'Open image')).toBeVisible();
  await expect(button(page, 'Remove receipt.pdf')).toBeHidden();
  await (await openedBy(page, 'Open PDF')).close();
  const [, second] = await sentMessages(journey);
  // The first message was the question about the payment. Only the number of keys is compared, for
  // one photo and one document, since their values are not known here.
  expect(second!.body).toMatchObject({ message: 'I want a person', attachmentKeys: { length: 2 } });
  // Uploads must not carry the headers that identify the signed-in user.
  for (const upload of await journey.calls('/uploads', 'POST')) {
    expect(upload.headers).not.toHaveProperty('access-token');
    expect(upload.headers).not.toHaveProperty('x-user-id');
  }
});

test('a person of support answers, and hands the rest over to e-mail', async ({ page, journey }) => {
  const person = await openChat(journey, {
    support_conversations: [{ handler: 'AGENT', said: [['CUSTOMER', 'I want a person']] }],
  });
  // A conversation that waits for a person but has no agent name yet shows as connecting. The name
  // given next turns that into "joined the chat".
  await expect(page.getByText('Connecting you to our team…')).toBeVisible();
  await journey.support(person, { agentName: 'Maya', agentTyping: true });
  await expect(page.getByText('Maya is typing')).toBeVisible();
  await expect(page.getByText('Maya joined the chat')).toBeVisible();
  await journey.support(person, { message: 'It has arrived.' });
  await expect(said(page, 'It has arrived.')).toBeVisible();
  // The arrival of the message ends the typing notice, without a separate update from the agent.
  await expect(page.getByText('Maya is typing')).toBeHidden();
  await composer(page).fill('Thank');
  // Typing is reported in the background, so the request is polled for instead of being expected
  // right after fill.
  await expect.poll(() => journey.calls('/chat-typing')).toHaveLength(1);

  // Without its polls the app learns of the hand-over only when the next message is refused.
  await journey.detour({ path: CHAT, method: 'GET', times: 50, status: 500 });
  await journey.support(person, { handler: 'EMAIL' });
  // This message is refused because the conversation now belongs to e-mail. Its text is kept and
  // has to reappear in the composer after "Continue chatting", below the earlier messages.
  await write(page, 'Thank you');
  await expect(page.getByText(`They'll follow up by email at ${person.email}.`)).toBeVisible();
  await expect(composer(page)).toBeHidden();
  await press(page, 'Continue chatting');
  await expect(page.getByText('New chat')).toBeVisible();
  await expect(said(page, 'It has arrived.')).toBeVisible();
  await expect(composer(page)).toHaveValue('Thank you');
  await press(page, 'Send');
  // An exact match: the message goes out with nothing but its text. Polling is needed because the
  // press can return before the request is recorded.
  await expect.poll(async () => (await sentMessages(journey)).at(-1)!.body).toEqual({ message: 'Thank you' });
});

test('a message that does not get through comes back with its files', async ({ page, journey }) => {
  await openChat(journey);
  await attach(page, 'Document', PDF);
  // The request is held first and fails on release, which leaves time to see the pending message
  // and to type the next one.
  const refuse = await journey.hold(CHAT);
  await journey.detour({ path: CHAT, method: 'POST', status: 500 });
  await write(page, 'Hello');
  await expect(page.getByText('1 attachment')).toBeVisible();
  await expect(page.getByText('Sending…')).toBeVisible();
  await composer(page).fill('Are you there?');
  refuse();
  await expect(problem(page)).toHaveText("That didn't send. Please try again.");
  // The failed text goes in front of what was typed meanwhile, on a line of its own, so neither
  // replaces the other.
  await expect(composer(page)).toHaveValue('Hello\nAre you there?');
  await expect(page.getByText('Sending…')).toBeHidden();

  // Files that are attached while a message is being sent stay in the tray.
  const pass = await journey.hold(CHAT);
  await press(page, 'Send');
  await attach(page, 'Document', { ...PDF, name: 'second.pdf' });
  await expect(button(page, 'Remove second.pdf')).toBeVisible();
  pass();
  await expect(button(page, 'Open PDF')).toBeVisible();
  // The file given back by the failed send went out with this one, while second.pdf was attached
  // too late for it and waits for the next message.
  await expect(button(page, 'Remove receipt.pdf')).toBeHidden();
  await expect(button(page, 'Remove second.pdf')).toBeVisible();

  // A message whose answer was lost counts once the conversation shows it.
  await journey.detour({ path: CHAT, method: 'POST', drop: 'after' });
  await write(page, 'One more');
  await expect(page.getByText('Sending…')).toBeHidden();
  await expect(said(page, 'One more')).toHaveCount(1);
  // The file went with the message, so it must leave the tray even though the sender got no
  // answer.
  await expect(button(page, 'Remove second.pdf')).toBeHidden();
  await expect(composer(page)).toHaveValue('');
  await expect(problem(page)).toHaveCount(0);
});

test('a late answer is looked for again', async ({ page, journey }) => {
  // The fake clock has to be in place before the chat opens, so that the timers the chat starts
  // can be moved forward.
  await page.clock.install();
  // An answer after ten minutes will not arrive during the test, so the wait of about a minute
  // below runs out first.
  const person = await openChat(journey, { support_answer_ms: 600_000 });
  await write(page, 'Anybody?');
  await expect(page.getByLabel('Typing')).toBeVisible();
  await press(page, 'Past conversations');
  await press(page, 'Start a new chat');
  // The typing sign belongs to its conversation: it is absent from a new chat and returns when the
  // waiting one is opened again.
  await expect(page.getByLabel('Typing')).toBeHidden();
  await press(page, 'Past conversations');
  await press(page, /^Anybody\?/);
  await expect(page.getByLabel('Typing')).toBeVisible();
  // 61 seconds take the chat past its waiting limit, yet stay far below the 600 seconds set for
  // the answer. The typing sign then gives way to a button for checking by hand.
  await page.clock.fastForward(61_000);
  await expect(page.getByText('This is taking longer than usual.', { exact: false })).toBeVisible();
  await expect(page.getByLabel('Typing')).toBeHidden();
  await journey.support(person, { message: 'Here I am.' });
  await press(page, 'Check for a reply');
  await expect(said(page, 'Here I am.')).toBeVisible();
  await expect(button(page, 'Check for a reply')).toBeHidden();
});

test('past conversations open from the list, the latest by itself', async ({ page, journey }) => {
  // The extra fields come last, so they can add to a conversation or replace its age and messages.
  const past = (minutesAgo: number, text: string, fields = {}) => ({
    minutesAgo,
    said: [['CUSTOMER', text]],
    ...fields,
  });
  const person = await openChat(journey, {
    support_conversations: [
      past(20, 'My newest question'),
      past(4000, 'An old question', { handler: 'CLOSED', canReply: false }),
    ],
  });
  await expect(said(page, 'My newest question')).toBeVisible();
  await press(page, 'Past conversations');
  await press(page, /^An old question.*· resolved/);
  await expect(page.getByText('This conversation has been resolved.')).toBeVisible();
  // canReply is false for this conversation, so it can be read but not continued.
  await expect(composer(page)).toBeHidden();
  await expect(said(page, 'My newest question')).toBeHidden();

  await press(page, 'Past conversations');
  await press(page, 'Back');
  await press(page, 'Start a new chat');
  await expect(page.getByText(/^Tell us what's going on/)).toBeVisible();

  // When the session ends, the e-mail form takes the place of the chat, once, with all that was written.
  await attach(page, 'Document', PDF);
  await expect(button(page, 'Remove receipt.pdf')).toBeVisible();
  await journey.endSessions(person);
  // The session has already ended, but the hold delays the news until a second text has been
  // typed. Both texts must then reach the e-mail form, joined by a line break, along with the
  // file.
  const refuse = await journey.hold(CHAT);
  await write(page, 'Hello?');
  await composer(page).fill('One more thing');
  refuse();
  await journey.arriveAt('AgentSupportEmail');
  await expect(field(page, 'How can we help?')).toHaveValue('Hello?\nOne more thing');
  await expect(button(page, 'Remove receipt.pdf')).toBeVisible();
  await expect(page.getByText(/^Your session has expired, so live chat isn't available/)).toBeVisible();
  // The whole stack is compared, so opening the e-mail form twice would fail here.
  expect(await journey.routes()).toEqual(['AgentTabs', 'AgentSupport', 'AgentSupportEmail']);
});
