/*
 * Checks the rules behind the support screens: how text is split into runs and blocks, which
 * conversation reopens, how messages merge, and what files and addresses are accepted. Two
 * builders fill in a plain message and an open conversation, and each case changes only the fields
 * it is about. Times are counted back from a fixed moment that is passed to the rules, so the
 * results do not depend on the clock.
 */
import type { SupportConversation, SupportMessage } from '../data/supportRecords';
import * as chat from './supportChat';
import { contentTypeOf, fileError, MAX_FILE_BYTES } from './supportFiles';
import { parseInline, parseRichText } from './supportText';
import { emailError } from './supportTicket';

const NOW = Date.parse('2026-05-04T12:00:00Z');
const MINUTE = 60_000;
/**
 * Counts back from `NOW`: `ago(60)` is 11:00 UTC on the same day.
 */
const ago = (minutes: number) => new Date(NOW - minutes * MINUTE).toISOString();

const message = (fields: Partial<SupportMessage> = {}): SupportMessage => ({
  id: 'm',
  conversationId: 'c',
  sender: 'CUSTOMER',
  message: 'Hi',
  createdAt: ago(0),
  ...fields,
});

/**
 * Open and without messages by default, so its age is then read from `updatedAt`.
 */
const conversation = (fields: Partial<SupportConversation> = {}): SupportConversation => ({
  conversationId: 'c',
  messages: [],
  updatedAt: ago(0),
  canReply: true,
  handler: 'AI',
  ...fields,
});

const PICTURE = [{ index: 0, contentType: 'image/png' }];

describe('rich text', () => {
  const run = (type: string, text: string) => ({ type, text });

  test.each([
    ['See (https://a.example/x), or http://b.example.', 'text link text link text'],
    ['HTTPS://a.example', 'text'],
    ['**Look at https://a.example now**', 'bold link bold'],
    ['**Not closed, 2*3', 'text'],
    ['', ''],
  ])('%j', (text, types) => {
    const runs = parseInline(text);
    expect(runs.map(({ type }) => type).join(' ')).toBe(types);
    // The runs joined together must give back the whole input without its bold marks, so no
    // character may be lost in splitting.
    expect(runs.map((each) => each.text).join('')).toBe(text.replace(/\*\*(.+)\*\*/, '$1'));
  });

  test('lists go on over blank lines, and paragraphs keep their line breaks', () => {
    expect(parseRichText('\n \n')).toEqual([]);
    // A blank line ends a paragraph but adds no block, so 'Two' joins the list of 'One' even with
    // another marker. '-three' has no space after its dash and becomes a paragraph; that parts the
    // lists, and 'Four' starts a new one.
    expect(parseRichText('Do this\nnow:\n1) One\n\n- **Two**\n-three\n\n* Four')).toEqual([
      { type: 'paragraph', inlines: [run('text', 'Do this\nnow:')] },
      { type: 'list', items: [[run('text', 'One')], [run('bold', 'Two')]] },
      { type: 'paragraph', inlines: [run('text', '-three')] },
      { type: 'list', items: [[run('text', 'Four')]] },
    ]);
  });
});

describe('the chat', () => {
  const said = (minutes: number) => ({ messages: [message({ createdAt: ago(minutes) })] });

  // The window is exclusive: 59 minutes is inside, while 60 make exactly 3,600,000 ms and are out.
  // An unreadable date gives NaN, which fails the comparison. In the last case the newest
  // conversation is picked before `canReply` is tested, so the older open one is not considered.
  test.each([
    ['written in 59 minutes ago', [conversation({ conversationId: 'new', ...said(59) })], 'new'],
    ['written in an hour ago', [conversation(said(60))], undefined],
    ['without messages', [conversation({ conversationId: 'new', updatedAt: ago(5) })], 'new'],
    ['that nobody can date', [conversation({ updatedAt: '' })], undefined],
    [
      'that is over, although an older one goes on',
      [conversation({ updatedAt: ago(9) }), conversation({ updatedAt: ago(1), canReply: false })],
      undefined,
    ],
  ])('opens on a conversation %s, or on none', (_what, conversations, expected) =>
    expect(chat.conversationToReopen(conversations, NOW)?.conversationId).toBe(expected),
  );

  test('messages come once, in their latest form and in order', () => {
    // Held out of order on purpose, so the merge has to sort as well as replace 'b'.
    const held = [message({ id: 'b', createdAt: ago(2) }), message({ id: 'a', createdAt: ago(3) })];
    const merged = chat.mergeMessages(held, [message({ id: 'b', message: 'Hi again', createdAt: ago(2) })]);
    expect(merged.map(({ id, message: text }) => [id, text])).toEqual([
      ['a', 'Hi'],
      ['b', 'Hi again'],
    ]);
  });

  test.each([
    [[message({ message: '(Sent an image)', attachments: PICTURE })], 'Attachment'],
    [[message({ message: '(Sent an image)' })], '(Sent an image)'],
    [[message({ sender: 'AI', message: 'Hello' }), message({ message: ' Where\n is it? ' })], 'Where is it?'],
    [[], 'New conversation'],
  ])('a conversation is known by its first words', (messages, preview) =>
    expect(chat.conversationPreview(conversation({ messages }))).toBe(preview),
  );

  test('a time is told of today, a day of all others', () => {
    // Built from local parts, ten minutes past midnight: 5 minutes earlier is still today at
    // 00:05, while 15 minutes earlier is 23:55 the day before and shows as a day.
    const at = new Date(2026, 4, 4, 0, 10).getTime();
    const label = (minutes: number) => chat.whenLabel(new Date(at - minutes * MINUTE).toISOString(), at);
    expect([label(5), label(15), chat.whenLabel('soon', at)]).toEqual(['00:05', 'May 3', '']);
  });
});

// A type from the picker wins over the extension, even one that is not allowed, such as
// 'image/heic'. A name without a dot is looked up whole, so 'pdf' counts as an extension.
test.each([
  ['scan.JPG', undefined, 'image/jpeg'],
  ['scan', 'IMAGE/JPG', 'image/jpeg'],
  ['scan.png', 'image/heic', 'image/heic'],
  ['pdf', '', 'application/pdf'],
  ['notes.txt', undefined, ''],
])('%s of type %s is %j', (name, mimeType, expected) => expect(contentTypeOf(name, mimeType)).toBe(expected));

test('a file is refused for its type or its size', () => {
  // The limit itself, 10,485,760 bytes, still passes; one byte more does not.
  expect(fileError('image/png', MAX_FILE_BYTES)).toBeNull();
  expect(fileError('image/png', null)).toBeNull();
  expect(fileError('image/png', MAX_FILE_BYTES + 1)).toBe('File is too large. Max 10 MB.');
  // An unknown type is refused whatever the size, as the type is tested first.
  expect(fileError('', 1)).toBe('File type not allowed. Use PDF, JPEG, or PNG.');
});

// Spaces around an address are accepted. The last one is 255 characters long and is refused for
// its length, since its form is otherwise ordinary.
test.each([
  ['  ada@example.com ', null],
  ['', 'Enter your email.'],
  ['ada@example.c', "Doesn't look like an email address."],
  [`${'a'.repeat(243)}@example.com`, "Doesn't look like an email address."],
])('the address %j', (address, problem) => expect(emailError(address)).toBe(problem));
