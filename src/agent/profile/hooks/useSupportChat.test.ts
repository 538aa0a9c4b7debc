/*
 * Runs the chat hook against a scripted support service on fake timers, so that polls, waits and
 * retries fall at chosen moments. openChat mounts the hook with a listing and a function that
 * answers the other calls, pass moves the clock and lets due answers land, and held keeps an
 * answer back while a test does something in between. The tests then compare the visible messages
 * and count the recorded calls. Listings are served from the array the test passed in, so changing
 * that array changes what the next listing tells.
 */
import { act, renderHook } from '@testing-library/react-native';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import { lostMessages } from '../data/deliverMessage';
import type { SupportConversation, SupportMessage } from '../data/supportRecords';
import { AI_WAIT_MS, POLL_MS } from '../rules/supportChat';
import { answerSupport } from '../testing/supportService';
import { useSupportChat } from './useSupportChat';

jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

type Reply = Parameters<typeof answerSupport>[0];

/**
 * The id is also the text unless a test overrides it. The time is that of the call, which matters
 * where a reply must be newer than its question.
 */
const message = (id: string, sender = 'CUSTOMER', conversationId = 'A'): SupportMessage => ({
  id,
  conversationId,
  sender,
  message: id,
  createdAt: new Date().toISOString(),
});

const conversation = (fields: Partial<SupportConversation> = {}): SupportConversation => ({
  conversationId: 'A',
  messages: [],
  updatedAt: new Date().toISOString(),
  canReply: true,
  handler: 'AI',
  ...fields,
});

/**
 * Not part of the listings; tests open it directly to leave conversation A.
 */
const B = conversation({ conversationId: 'B', messages: [message('b1', 'AI', 'B')] });

/** An answer that comes when the test lets it. */
const held = () => {
  // The promise runs its function at once, so release is already the real resolver when held
  // returns. A second release does nothing, as a promise settles once.
  let release = (_answer: { status?: number; body?: unknown }) => undefined as void;
  const answer = new Promise<{ status?: number; body?: unknown }>((resolve) => {
    release = resolve;
  });
  return { answer, release };
};

const openChat = async (conversations: SupportConversation[], reply: Reply = () => ({ status: 204 })) => {
  // Only the listing is answered here; polls, sends and typing pings go to reply.
  const sent = answerSupport((call) =>
    call.path === '/chat' && call.method === 'GET' ? { body: { conversations } } : reply(call),
  );
  const onUnavailable = jest.fn();
  const { result, unmount } = renderHook(() => useSupportChat(onUnavailable));
  // Lets the first listing land, so a test starts with the recent conversation open.
  await act(() => jest.advanceTimersByTimeAsync(0));
  const polls = () => sent.filter(({ path }) => path.includes('?conversationId') && !path.includes('typing'));
  const posts = () => sent.filter(({ path, method }) => path === '/chat' && method === 'POST');
  return { chat: result, unmount, onUnavailable, sent, polls, posts };
};

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const idsOf = (chat: { current: { messages: SupportMessage[] } }) =>
  chat.current.messages.map(({ id }) => id);

beforeEach(() => {
  jest.useFakeTimers();
  for (const level of ['warn', 'error'] as const) jest.spyOn(console, level).mockImplementation();
});
afterEach(() => {
  // This record outlives the hook, so a message lost in one test would otherwise be looked for in
  // the next.
  lostMessages.clear();
  jest.useRealTimers();
});

// For 401, 403 and 503 loadHistory itself tells the reason and returns null. A 500 does not mean
// that there is no chat, so it is thrown on, and start reports it as offline. Comparing all calls
// also shows that the reason is told just once.
test.each([
  [500, 'offline'],
  [401, 'no-session'],
  [403, 'rejected'],
  [503, 'not-configured'],
])('a first listing answered %d hands over as %s', async (status, reason) => {
  answerSupport(() => ({ status }));
  const onUnavailable = jest.fn();
  const { result } = renderHook(() => useSupportChat(onUnavailable));
  await pass(0);
  expect(onUnavailable.mock.calls).toEqual([[reason]]);
  expect(result.current.loading).toBe(false);
});

test('a first listing that was cut once is read again', async () => {
  // A call is recorded before it is answered, so the length is 1 during the first listing, which
  // is cut, and 2 during the second.
  const sent = answerSupport(() => (sent.length > 1 ? { body: { conversations: [B] } } : { lost: true }));
  const onUnavailable = jest.fn();
  const { result } = renderHook(() => useSupportChat(onUnavailable));
  await pass(0);
  expect(idsOf(result)).toEqual(['b1']);
  expect(onUnavailable).not.toHaveBeenCalled();
});

test('an answer for another conversation changes nothing in the open one', async () => {
  const late = held();
  const { chat, polls } = await openChat([conversation({ handler: 'AGENT' })], ({ path }) =>
    path.includes('=A') ? late.answer : { status: 204 },
  );
  await pass(POLL_MS);
  expect(polls()).toHaveLength(1);
  act(() => chat.current.open(B));
  // This poll was sent while A was open. poll compares the open id again once the answer is there
  // and drops it; without that, B would show a1 and count as closed.
  late.release({ body: conversation({ handler: 'CLOSED', messages: [message('a1', 'AGENT')] }) });
  await pass(0);
  expect(idsOf(chat)).toEqual(['b1']);
  expect(chat.current.state?.handler).toBe('AI');
});

test('the list tells who has joined the open conversation, which is read on from there', async () => {
  const before = conversation({ messages: [message('q1')] });
  const conversations = [before];
  const { chat, polls } = await openChat(conversations);
  await pass(POLL_MS * 2);
  // With the AI as handler and no question waiting there is nothing to poll for, even after two
  // intervals.
  expect(polls()).toHaveLength(0);

  const messages = [message('q1'), message('a1', 'AGENT')];
  conversations[0] = conversation({ handler: 'AGENT', agentName: 'Maya', messages });
  await act(() => chat.current.loadHistory());
  // `before` is an older copy of the conversation that is already open. open returns at once, or
  // the handler would fall back to AI.
  act(() => chat.current.open(before));
  expect(chat.current.state).toMatchObject({ handler: 'AGENT', agentName: 'Maya' });
  expect(idsOf(chat)).toEqual(['q1', 'a1']);
  await pass(POLL_MS);
  // The list brought a1, so reading goes on from there, and AGENT as handler is enough to start
  // the polling.
  expect(polls()[0]!.path).toContain('since=a1');

  // A list that was asked for before the last poll is older than that.
  const late = held();
  answerSupport(({ path }) =>
    path === '/chat' ? late.answer : { body: conversation({ handler: 'CLOSED', canReply: false }) },
  );
  const listing = chat.current.loadHistory();
  await pass(POLL_MS);
  // The list still says AGENT, but the poll has raised told since it was asked for, so loadHistory
  // keeps the list and leaves the open conversation alone.
  late.release({ body: { conversations } });
  await act(() => listing);
  expect(chat.current.state?.handler).toBe('CLOSED');
});

test('a message on its way stays in sight while the list and replies come, and is there once', async () => {
  const late = held();
  const conversations = [conversation({ handler: 'AGENT', messages: [message('q1')] })];
  const { chat } = await openChat(conversations, ({ method }) =>
    method === 'POST' ? late.answer : { body: conversations[0] },
  );
  const texts = () => chat.current.messages.map((each) => each.message);
  act(() => void chat.current.send('Hello?', []));
  await act(() => chat.current.loadHistory());
  // The listing knows only q1, and taking it over must not wipe the placeholder of the unsent
  // message.
  expect(texts()).toEqual(['q1', 'Hello?']);
  conversations[0]!.messages.push(message('a1', 'AGENT'));
  await pass(POLL_MS);
  // News from the server goes before the placeholder, which stays last until its own message is
  // known.
  expect(texts()).toEqual(['q1', 'a1', 'Hello?']);
  const sent = { ...message('q2'), message: 'Hello?' };
  conversations[0]!.messages.push(sent);
  await pass(POLL_MS);
  late.release({ body: { conversationId: 'A', message: sent } });
  await pass(0);
  // The poll and the answer to the send both bring q2. It shows once, because messages merge by id
  // and the placeholder is taken out.
  expect(texts()).toEqual(['q1', 'a1', 'Hello?']);
});

test('a message on its way stays in its conversation while another one is open', async () => {
  const late = held();
  const A = conversation({ messages: [message('q1')] });
  const { chat } = await openChat([A], ({ method }) => (method === 'POST' ? late.answer : { status: 204 }));
  const texts = () => chat.current.messages.map((each) => each.message);
  act(() => void chat.current.send('Hello?', []));
  act(() => chat.current.open(B));
  expect(texts()).toEqual(['b1']);
  act(() => chat.current.open(A));
  // Leaving A stored its whole thread, placeholder included, and opening it again merges that with
  // the copy passed in.
  expect(texts()).toEqual(['q1', 'Hello?']);
  act(() => chat.current.open(B));
  // The answer comes while B is open, so it is written to the stored thread of A and B stays as it
  // is.
  late.release({ body: { conversationId: 'A', message: { ...message('q2'), message: 'Hello?' } } });
  await pass(0);
  expect(texts()).toEqual(['b1']);
  act(() => chat.current.open(A));
  expect(idsOf(chat)).toEqual(['q1', 'q2']);
});

// The first row already holds the same words, so an older message must not be taken for the lost
// one. The second row has no conversation to look in until the service makes one.
test.each([
  ['of a conversation', [conversation({ messages: [message('Hello?')] })]],
  ['that begins one', []],
])('a message %s whose answer was lost is looked for, and not sent twice', async (_what, conversations) => {
  let isOnline = true;
  const service = answerSupport(({ method, path }) => {
    if (method === 'GET' && !isOnline) return { lost: true };
    if (method === 'GET') return { body: path === '/chat' ? { conversations } : conversations[0] };
    if (conversations.length === 0) conversations.push(conversation({ conversationId: 'N' }));
    const count = conversations[0]!.messages.length;
    // The message is stored although its answer is lost, which is the case where sending again
    // would double it.
    conversations[0]!.messages.push({ ...message(`q${count}`), message: 'Hello?' });
    return { lost: true };
  });
  const { result } = renderHook(() => useSupportChat(jest.fn()));
  await pass(0);
  const before = result.current.messages.length;
  // Gives true when the send succeeds, the error when it fails, and undefined when neither
  // happened within the time.
  const sendAgain = async (withinMs = 5000) => {
    const ended = jest.fn();
    act(() => void result.current.send('Hello?', []).then(ended, ended));
    await pass(withinMs);
    return ended.mock.calls[0]?.[0] as unknown;
  };
  const posts = () => service.filter(({ method }) => method === 'POST');
  expect(await sendAgain()).toBe(true);
  expect(result.current.messages).toHaveLength(before + 1);

  // Without a connection nobody can tell: the next try looks first.
  isOnline = false;
  // The POST still reaches the service and is stored, but every read is cut, so the send cannot
  // find out and fails.
  expect(await sendAgain(ARRIVES_WITHIN_MS)).toMatchObject({
    message: "That didn't send. Please try again.",
  });
  expect(result.current.messages).toHaveLength(before + 1);
  isOnline = true;
  expect(await sendAgain()).toBe(true);
  expect(result.current.messages).toHaveLength(before + 2);
  // Three tries make two POSTs: the third finds what the second had stored and sends nothing.
  expect(posts()).toHaveLength(2);
});

// With 0 the answer to the question comes after B was opened, so the wait is set in the stored
// thread. With POLL_MS it comes before, so the running wait is stored on leaving.
test.each([
  ['before its question has arrived', 0],
  ['after that', POLL_MS],
])('a conversation that is left %s still waits for its reply', async (_when, arrivesAfter) => {
  const late = held();
  const A = conversation();
  const replies: SupportMessage[] = [];
  const { chat, polls } = await openChat([A], ({ method }) =>
    method === 'POST' ? late.answer : { body: conversation({ messages: replies }) },
  );
  const arrive = () => late.release({ body: { conversationId: 'A', message: message('q1') } });
  act(() => void chat.current.send('One', []));
  if (arrivesAfter) arrive();
  await pass(arrivesAfter);
  act(() => chat.current.open(B));
  // In the second row the promise has settled already, and this call changes nothing.
  arrive();
  await pass(POLL_MS);
  const before = polls().length;
  // The wait belongs to A, so B must show neither a wait nor a timeout.
  expect(chat.current).toMatchObject({ awaitingReply: false, timedOut: false });

  act(() => chat.current.open(A));
  expect(chat.current.awaitingReply).toBe(true);
  replies.push(message('a1', 'AI'));
  await pass(POLL_MS);
  // One poll brings a1, which ends the wait.
  expect(polls()).toHaveLength(before + 1);
  expect(idsOf(chat)).toEqual(['q1', 'a1']);
  expect(chat.current.awaitingReply).toBe(false);
});

test('a wait that ran out while another conversation was open offers to look again', async () => {
  const A = conversation();
  const { chat } = await openChat([A], ({ method }) =>
    method === 'POST' ? { body: { conversationId: 'A', message: message('q1') } } : { status: 204 },
  );
  await act(() => chat.current.send('One', []));
  act(() => chat.current.open(B));
  // Nothing ends the wait of A while B is open. Its starting time is kept, so the first check
  // after A is opened again finds it too old.
  await pass(AI_WAIT_MS);
  act(() => chat.current.open(A));
  expect(chat.current).toMatchObject({ awaitingReply: false, timedOut: true });
  act(() => chat.current.open(B));
  expect(chat.current.timedOut).toBe(false);
  // The list has brought the reply.
  act(() => chat.current.open({ ...A, messages: [message('q1'), message('a1', 'AI')] }));
  // The stored thread comes back with timedOut set, but a1 answers q1, and take clears it.
  expect(chat.current.timedOut).toBe(false);
});

test('a message that seemed lost is looked for first, also after one in another conversation', async () => {
  const arrived: SupportMessage[] = [];
  const A = conversation();
  const { chat, posts } = await openChat([A], ({ method, body }) => {
    if (method !== 'POST') return { body: conversation({ messages: arrived }) };
    // A 502 leaves open whether the message arrived, so it is remembered as perhaps lost.
    if (body.conversationId === 'A') return { status: 502 };
    return { body: { conversationId: 'B', message: message('b2', 'CUSTOMER', 'B') } };
  });
  const failed = jest.fn();
  act(() => void chat.current.send('One', []).catch(failed));
  await pass(30_000);
  expect(failed).toHaveBeenCalledTimes(1);
  act(() => chat.current.open(B));
  // A successful send in B must not wipe what is remembered for A.
  await act(() => chat.current.send('Two', []));
  arrived.push({ ...message('q1'), message: 'One' });
  act(() => chat.current.open(A));
  await act(() => chat.current.send('One', []));
  expect(idsOf(chat)).toEqual(['q1']);
  // One POST for One and one for Two: the second try of One finds q1 and is not posted.
  expect(posts()).toHaveLength(2);
});

test('a message that seemed lost when its chat was closed is not sent twice by the next chat', async () => {
  const failed = jest.fn();
  const first = await openChat([], ({ method }) => (method === 'POST' ? { status: 502 } : { status: 204 }));
  act(() => void first.chat.current.send('One', []).catch(failed));
  await pass(30_000);
  expect(failed).toHaveBeenCalledTimes(1);
  first.unmount();
  // It has begun a conversation all the same, which the next chat opens.
  const begun = conversation({ messages: [{ ...message('q1'), message: 'One' }] });
  // openChat sets up a new service here, so posts counts only the calls of the second chat.
  const { chat, posts } = await openChat([begun], () => ({ body: begun }));
  await act(() => chat.current.send('One', []));
  expect(idsOf(chat)).toEqual(['q1']);
  expect(posts()).toHaveLength(0);
});

test('the same words as those of a lost message go out once the chat shows a reply to that', async () => {
  const first = await openChat([], ({ method }) => (method === 'POST' ? { status: 502 } : { status: 204 }));
  act(() => void first.chat.current.send('Yes', []).catch(() => undefined));
  await pass(30_000);
  first.unmount();
  // The reply after the first Yes shows that it was received and answered, so the same word sent
  // now is a new message and must be posted.
  const begun = conversation({ messages: [{ ...message('q1'), message: 'Yes' }, message('a1', 'AI')] });
  const next = { conversationId: 'A', message: { ...message('q2'), message: 'Yes' } };
  const { chat, posts } = await openChat([begun], ({ method }) => ({
    body: method === 'POST' ? next : begun,
  }));
  await act(() => chat.current.send('Yes', []));
  expect(idsOf(chat)).toEqual(['q1', 'a1', 'q2']);
  expect(posts()).toHaveLength(1);
});

test('a message that arrives after a new chat was begun stays in its own', async () => {
  const late = held();
  // The first POST is held back; the second, sent after startNew, is answered at once with another
  // conversation.
  const { chat, posts } = await openChat([], () =>
    posts().length === 1 ? late.answer : { body: { conversationId: 'N', message: message('n1') } },
  );
  let first: Promise<boolean> | undefined;
  act(() => {
    first = chat.current.send('One', []);
  });
  expect(chat.current.messages).toMatchObject([{ message: 'One', sender: 'CUSTOMER' }]);
  // Neither chat has an id yet. startNew changes the key object, and by that the late answer is
  // known to belong to the chat that was left.
  act(() => chat.current.startNew());
  late.release({ body: { conversationId: 'A', message: message('a1') } });
  await pass(0);
  await expect(first).resolves.toBe(true);
  expect(chat.current).toMatchObject({
    conversationId: null,
    messages: [],
    awaitingReply: false,
    sending: false,
  });

  await act(() => chat.current.send('Two', ['key']));
  // No conversationId is sent, which shows that the new chat did not adopt A from the late answer.
  expect(posts()[1]!.body).toEqual({ message: 'Two', attachmentKeys: ['key'] });
  expect(chat.current).toMatchObject({ conversationId: 'N', awaitingReply: true });
});

test('only a new reply ends the wait, and the wait ends by itself after a minute', async () => {
  const answer = message('a1', 'AI');
  let news = [answer];
  // The POST being answered is already counted, so the questions are named q1 and q2.
  const { chat, polls, posts } = await openChat([], ({ method }) =>
    method === 'POST'
      ? { body: { conversationId: 'A', message: message(`q${posts().length}`) } }
      : { body: conversation({ messages: news }) },
  );
  await act(() => chat.current.send('One', []));
  await pass(POLL_MS);
  expect(idsOf(chat)).toEqual(['q1', 'a1']);
  expect(chat.current.awaitingReply).toBe(false);
  await pass(POLL_MS * 3);
  // The reply ended the wait on the first poll, so three more intervals add none.
  expect(polls()).toHaveLength(1);

  // The answer to the first question comes once more after the second question was sent.
  await act(() => chat.current.send('Two', []));
  await pass(POLL_MS);
  // a1 is older than q2, so it does not count as a reply to it.
  expect(chat.current.awaitingReply).toBe(true);
  await pass(AI_WAIT_MS);
  expect(chat.current).toMatchObject({ awaitingReply: false, timedOut: true });
  const before = polls().length;
  await pass(AI_WAIT_MS);
  expect(polls()).toHaveLength(before);

  news = [message('a2', 'AI')];
  // Starts a new wait and polls at once instead of after an interval, so a2 is there without
  // moving the clock.
  await act(() => chat.current.checkReply());
  expect(idsOf(chat)).toEqual(['q1', 'a1', 'q2', 'a2']);
  expect(chat.current).toMatchObject({ awaitingReply: false, timedOut: false });
});

test('replies to two questions are both awaited, and none written before a question is missed', async () => {
  const replies: SupportMessage[] = [];
  const { chat, posts, polls } = await openChat(
    [conversation({ messages: [message('a0', 'AI')] })],
    ({ method }) =>
      method === 'POST'
        ? { body: { conversationId: 'A', message: message(`q${posts().length}`) } }
        : { body: conversation({ messages: replies }) },
  );
  // The steps of one second give a0, q1 and q2 different times, as replies are matched to
  // questions by time.
  await pass(1000);
  await act(() => chat.current.send('One', []));
  await pass(1000);
  await act(() => chat.current.send('Two', []));
  replies.push(message('a1', 'AI'));
  await pass(POLL_MS);
  // Sending does not move the point that was read up to. Asking since q2 could miss a reply
  // written before it.
  expect(polls()[0]!.path).toContain('since=a0');
  // Two questions are open and a1 is one reply, so the wait goes on until a2.
  expect(chat.current.awaitingReply).toBe(true);
  replies.push(message('a2', 'AI'));
  await pass(POLL_MS);
  expect(idsOf(chat)).toEqual(['a0', 'q1', 'q2', 'a1', 'a2']);
  expect(chat.current.awaitingReply).toBe(false);
});

test('a reply that a poll brings before the send has ended leaves no wait behind', async () => {
  const late = held();
  const { chat, posts } = await openChat([conversation()], ({ method }) => {
    if (method !== 'POST') return { body: conversation({ messages: [message('q1'), message('a1', 'AI')] }) };
    return posts().length === 1 ? late.answer : { status: 204 };
  });
  const question = message('q1');
  act(() => void chat.current.send('One', []));
  // Polls while the POST is still held back, so the question and its reply are known before the
  // send ends.
  await act(() => chat.current.checkReply());
  late.release({ body: { conversationId: 'A', message: question } });
  await pass(0);
  expect(idsOf(chat)).toEqual(['q1', 'a1']);
  // send looks for a reply among the merged messages before it sets a wait. Without that it would
  // wait for an answer already on show.
  expect(chat.current.awaitingReply).toBe(false);
});

test('a wait that ran out during a slow poll is over when its answer comes', async () => {
  const late = held();
  const { chat, polls } = await openChat([], ({ method }) =>
    method === 'POST' ? { body: { conversationId: 'A', message: message('q1') } } : late.answer,
  );
  await act(() => chat.current.send('One', []));
  await pass(AI_WAIT_MS - 1);
  const asked = polls().length;
  // Moves the clock without running timers, so the wait reaches its full length while no interval
  // has had a chance to end it.
  jest.setSystemTime(Date.now() + 1);
  late.release({ body: conversation() });
  // Taking the answer changes the state, which makes the hook check the wait again, and there it
  // ends.
  await pass(0);
  expect(chat.current).toMatchObject({ awaitingReply: false, timedOut: true });
  await pass(POLL_MS * 2);
  expect(polls()).toHaveLength(asked);
});

// 409 hands the conversation to e-mail and 503 means that there is no chat, so both resolve to
// false. 500 and a 200 without a message reject with the general text.
test.each([
  [409, false, undefined],
  [503, false, 'not-configured'],
  [500, "That didn't send. Please try again.", undefined],
  [200, "That didn't send. Please try again.", undefined],
])('a message answered %d leaves nothing behind', async (status, outcome, reason) => {
  const { chat, onUnavailable } = await openChat([conversation()], () => ({
    status,
    body: { replyToEmail: 'a@b.example' },
  }));
  const ended = jest.fn();
  act(() => void chat.current.send('One', []).then(ended, ended));
  await pass(status === 200 ? 30_000 : 5000);
  // False passes through as the resolved value, while a text becomes a matcher for the error that
  // was thrown.
  expect(ended.mock.calls).toEqual([[outcome && expect.objectContaining({ message: outcome })]]);
  expect(chat.current).toMatchObject({ messages: [], sending: false });
  expect(onUnavailable.mock.calls).toEqual(reason ? [[reason]] : []);
  if (status === 409)
    expect(chat.current.state).toEqual({ handler: 'EMAIL', canReply: false, replyToEmail: 'a@b.example' });
});

test('a person of support is asked on and on, and told now and then that the user types', async () => {
  const { chat, polls, sent, unmount, onUnavailable } = await openChat([conversation({ handler: 'AGENT' })]);
  const type = () => act(() => chat.current.typed());
  const pings = () => sent.filter(({ path }) => path.includes('typing')).length;
  // Ten calls 100 ms apart span one second and give a single ping. After two more seconds the next
  // call is 3000 ms past that ping and gives another.
  for (let count = 0; count < 10; count++) {
    await type();
    await pass(100);
  }
  expect(pings()).toBe(1);
  await pass(2000);
  await type();
  expect(pings()).toBe(2);
  await pass(AI_WAIT_MS);
  // With a person as handler the polls go on past the time at which a wait for the AI would end.
  expect(polls().length).toBeGreaterThan(20);

  answerSupport(() => ({ status: 401 }));
  const polling = chat.current.checkReply();
  // Unmounting takes the listener away while the poll is under way, so its 401 has nobody left to
  // tell.
  unmount();
  await polling;
  expect(onUnavailable).not.toHaveBeenCalled();
});
