/*
 * Exercises the support client against a stubbed service: `answerSupport` gives each request the
 * answer a test chooses, and the list it returns records what was sent. The tests follow a call
 * from its address and headers, through refusals and lost connections, to the values read from an
 * unusable answer. The last table covers the two steps of an upload, first the presign call and
 * then the post to the storage.
 */
import { plainStore } from '@/platform/plainStore';
import { secureStore } from '@/platform/secureStore';
import { answerSupport } from '../testing/supportService';
import { supportApi, supportUrlFor, uploadAttachment } from './supportApi';

const FILE = { uri: 'file:///cache/a.png', name: 'a.png', contentType: 'image/png' };

beforeEach(() => void jest.spyOn(console, 'warn').mockImplementation());

// Only scheme, host and port are kept, in any letter case. The third address has no scheme, so the
// pattern finds nothing and the web address is used.
test.each([
  ['https://agents.example:8443/api/upstream', 'https://agents.example:8443/api/support'],
  ['HTTPS://agents.example/api', 'HTTPS://agents.example/api/support'],
  ['agents.example/api/upstream', 'https://web.example/api/support'],
])('the service beside %s is %s', (agentsUrl, expected) =>
  expect(supportUrlFor(agentsUrl, 'https://web.example')).toBe(expected),
);

test('a call carries what there is of a session, and goes out without one', async () => {
  const sent = answerSupport(() => ({ status: 204 }));
  expect(await supportApi.listConversations()).toEqual([]);
  expect(sent[0]!.headers).toEqual({ Accept: 'application/json' });

  // Stored after the first call, because the session is read anew for each request.
  await secureStore.set('auth_tokens', JSON.stringify({ accessToken: 'a', client: 'c', uid: 'u' }));
  await plainStore.set('user_data', JSON.stringify({ id: 7, email: 'ada@example.com' }));
  expect(await supportApi.createTicket({ userEmail: 'a@b.example', userMessage: 'Hi' })).toEqual({
    ticketId: null,
  });
  expect(sent[1]!.headers).toEqual({
    Accept: 'application/json',
    'Content-Type': 'application/json',
    'access-token': 'a',
    client: 'c',
    uid: 'u',
    'x-user-id': '7',
  });
  // An empty `since` is left out of the query altogether, and reserved characters in an id are
  // escaped.
  await supportApi.poll('a&b=/ c', '');
  await supportApi.poll('a', 'm 1');
  expect(sent.slice(2).map(({ path }) => path)).toEqual([
    '/chat?conversationId=a%26b%3D%2F%20c',
    '/chat?conversationId=a&since=m%201',
  ]);
});

// Of several messages the first is shown; an empty list or a body that is not JSON falls back to
// the general words.
test.each([
  [{ status: 500, body: '<html>' }, 'Something went wrong. Please try again.', 500],
  [{ status: 422, body: { message: ['Too long', 'Too loud'] } }, 'Too long', 422],
  [{ status: 409, body: { message: 'By mail', replyToEmail: 'a@b.example' } }, 'By mail', 409],
  [{ status: 400, body: { message: [] } }, 'Something went wrong. Please try again.', 400],
  [{ lost: true }, "We couldn't reach support. Check your connection and try again.", undefined],
])('%j fails with words for the person', async (answer, message, status) => {
  answerSupport(() => answer);
  await expect(supportApi.send({ message: 'Hi' })).rejects.toMatchObject({ message, status });
  await expect(supportApi.typing('a')).resolves.toBeUndefined();
});

test('what is no answer tells nothing', async () => {
  answerSupport(() => ({ body: '<html>' }));
  expect(await supportApi.poll('a')).toBeUndefined();
  expect(await supportApi.send({ message: 'Hi' })).toBeUndefined();
  expect(await supportApi.attachmentUrl('a', 0)).toEqual({ url: undefined });
});

test.each([
  [{ status: 204 }, undefined],
  [{ status: 400 }, 'File is too large. Max 10 MB.'],
  [{ status: 413 }, 'Upload failed. Try again.'],
  [{ lost: true }, 'Upload failed. Check your connection and try again.'],
])('an upload answered %j', async (answer, problem) => {
  const sent = answerSupport(({ path }) =>
    path === '/attachment-presign'
      ? { body: { url: 'https://store.example/', fields: { key: 'k', policy: 'p' }, key: 'k' } }
      : answer,
  );
  const uploaded = uploadAttachment(FILE);
  if (problem) await expect(uploaded).rejects.toMatchObject({ message: problem });
  else await expect(uploaded).resolves.toBe('k');
  // The storage gets no session headers, and `file` has to come last in the form.
  expect(sent[1]).toMatchObject({ path: 'https://store.example/', headers: {} });
  expect([...sent[1]!.body.keys()]).toEqual(['key', 'policy', 'file']);
});
