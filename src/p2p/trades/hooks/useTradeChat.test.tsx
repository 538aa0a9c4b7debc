/*
 * Drives the trade chat hook against a back end whose answers are held back, so each test decides
 * in which order reads, sends and uploads finish. Requests are numbered from 0 as they go out: the
 * first load on mounting is 0, and each piece of news, send, upload or follow-up read takes the
 * next number. An answer given under the wrong number reaches a different request, so one extra or
 * missing read in the hook shifts all later numbers in a test.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { AUTH_SESSION_KEY, queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { isDisconnected } from '@/platform/connection';
import { useTradeChat } from './useTradeChat';

/**
 * Replaced when the hook starts listening; calling it then makes the hook reload, as news on the
 * live channel would.
 */
let tellNews = () => undefined as void;
jest.mock('../data/tradeChannel', () => ({
  listenToTradeChat: (_id: string, _token: string, onNews: () => void) => {
    tellNews = onNews;
    return () => undefined;
  },
}));
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));
jest.mock('@/core/flow/pause', () => ({ pause: async () => undefined }));
jest.mock('@/platform/forms', () => ({ multipartHeaders: {}, appendFile: async () => undefined }));

/**
 * Odd ids belong to user '7', a string, while the session holds the number 7, so ownership has to
 * match across types. The id is also the seconds digit, so it must stay below 10. `fields` comes
 * last and can override anything.
 */
const message = (id: number, fields: object = {}) => ({
  id,
  user_id: id % 2 ? '7' : 8,
  created_at: `2026-03-07T10:00:0${id}.000Z`,
  message: `message ${id}`,
  ...fields,
});

const chatOf = (...ids: number[]): Answer => ({ body: ids.map((id) => message(id)) });

/** Holds all requests back. Each is answered by its number, in whatever order. */
const holdCalls = () => {
  const answers: ((answer: Answer) => void)[] = [];
  const sent = answerWith(() => new Promise<Answer>((resolve) => answers.push(resolve)));
  return {
    sent,
    answer: async (place: number, answer: Answer) => {
      // Some requests go out only after an earlier answer has been worked through, so this waits
      // until the request exists.
      await waitFor(() => expect(answers.length).toBeGreaterThan(place));
      await act(async () => answers[place]!(answer));
    },
  };
};

const open = () => renderHook(() => useTradeChat('42', () => undefined), withQueries).result;
type Shown = ReturnType<typeof open>;
const texts = ({ current }: Shown) => current.entries.map(({ text, type }) => text ?? type);

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  queryClient.setQueryData(AUTH_SESSION_KEY, { tokens: { accessToken: 'token' }, user: { id: 7 } });
});

test('a list that was overtaken by a newer one takes nothing away', async () => {
  const calls = holdCalls();
  const chat = open();
  await calls.answer(0, chatOf(1));
  const [first] = chat.current.entries;
  act(() => tellNews());
  act(() => tellNews());
  await calls.answer(2, chatOf(1, 2, 3));
  // This reload has number 2, but number 3 is already applied, so its shorter list is dropped.
  await calls.answer(1, chatOf(1, 2));
  expect(texts(chat)).toEqual(['message 1', 'message 2', 'message 3']);
  // Another object would be drawn anew.
  expect(chat.current.entries[0]).toBe(first);
  expect(chat.current.entries.map(chat.current.isOwn)).toEqual([true, false, true]);
});

test('a first load that comes last adds what is missing and brings no old marks back', async () => {
  const calls = holdCalls();
  const chat = open();
  act(() => tellNews());
  await calls.answer(1, { body: [message(1, { is_read: true }), message(2)] });
  // The first load has number 1 and the reload number 2. Message 1 still counts as new, because
  // reloads record no seen keys, but in the merge the held entry wins and stays 'seen'.
  await calls.answer(0, chatOf(1));
  expect(texts(chat)).toEqual(['message 1', 'message 2']);
  expect(chat.current.entries[0]!.status).toBe('seen');
});

test.each([
  ['before the list that has it', ['upload', 'list']],
  ['after the list that has it', ['list', 'upload']],
] as const)('a picture whose answer comes %s is shown once', async (_name, order) => {
  const calls = holdCalls();
  const chat = open();
  await calls.answer(0, chatOf(1));
  await act(async () => void chat.current.sendPicture('file:///photo.jpg'));
  expect(texts(chat)).toEqual(['message 1', 'image']);
  act(() => tellNews());
  const picture = message(5, { message: undefined, attachment_url: '/pictures/5' });
  const list = { body: [message(1), picture] };
  for (const call of order) {
    // Call 1 is the upload and call 2 the reload. With the upload first, settling it outdates the
    // reload; with the list first, the temporary entry is removed, because the picture's key is
    // already there.
    if (call === 'upload') await calls.answer(1, { body: picture });
    else await calls.answer(2, list);
  }
  // The read that follows each upload has the picture too, and must not add it a second time.
  await calls.answer(3, list);
  expect(texts(chat)).toEqual(['message 1', 'image']);
});

test('a message is lost only when it was not sent', async () => {
  const calls = holdCalls();
  const chat = open();
  await calls.answer(0, chatOf(1));
  let outcome: Promise<boolean>;
  const send = () =>
    act(async () => {
      outcome = chat.current.send('message 3').then(
        () => true,
        () => false,
      );
    });

  await send();
  await calls.answer(1, { body: message(3) });
  // It counts as sent once the list shows it, whichever read brings it there.
  act(() => tellNews());
  // Call 2, the reload begun by the send itself, stays unanswered. A later read that is applied
  // ends the wait just as well.
  await calls.answer(3, chatOf(1, 3));
  await expect(outcome!).resolves.toBe(true);
  expect(texts(chat)).toEqual(['message 1', 'message 3']);

  await send();
  // A refusal is final: no read follows, so the next send is call 5.
  await calls.answer(4, { status: 422, body: {} });
  await expect(outcome!).resolves.toBe(false);

  await send();
  await calls.answer(5, { status: 500 });
  // A 500 leaves open whether the message arrived, so the chat is read three times before the send
  // counts as lost.
  for (const look of [6, 7, 8]) await calls.answer(look, chatOf(1, 3));
  // The chat has the first of the two equal messages, which was confirmed; it does not prove that the second
  // has arrived.
  await expect(outcome!).resolves.toBe(false);

  await send();
  await calls.answer(9, { lost: 'network' });
  // Message 5 has the same text but was not there before the send, which proves the arrival.
  await calls.answer(10, { body: [message(1), message(3), message(5, { message: 'message 3' })] });
  await expect(outcome!).resolves.toBe(true);
  expect(texts(chat)).toEqual(['message 1', 'message 3', 'message 3']);

  // Without a connection nobody waits until the message could have arrived.
  jest.mocked(isDisconnected).mockResolvedValueOnce(true);
  await send();
  // Call 11 is the reload after the previous send, which did not wait for it because the message
  // had been found.
  await calls.answer(12, { lost: 'network' });
  await expect(outcome!).resolves.toBe(false);
});
