/*
 * Drives a real ApiClient against a faked back end and checks both ends: what each request carried
 * and what its caller got back. The first tests cover unwrapping and request building, the next
 * ones session headers and who hears of a 401. The rest follow failures through the error
 * pipeline, to see that they keep their meaning, get words that can be shown, and leak nothing
 * into the log.
 */
import { AxiosError } from 'axios';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { reported } from '@/core/errors/reported';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { devConsole } from '@/core/logging/devConsole';
import { answerWith } from '@/core/testing/backEnd';
import { isDisconnected } from '@/platform/connection';
import { ApiClient, type AuthTokenProvider } from './ApiClient';
import { NO_CONNECTION } from './HttpFailure';

const tokens = { accessToken: 'token-1', client: 'client-1', uid: 'ada@example.com', tokenType: 'Bearer' };

/**
 * Pass null for a client without a session. The provider comes back too, so that a test can count
 * its calls or change the tokens while a request is under way.
 */
const createClient = (held: Partial<typeof tokens> | null = tokens) => {
  const provider = {
    getTokens: jest.fn(async () => held as typeof tokens | null),
    clearTokens: jest.fn(async () => undefined),
    onAuthFailure: jest.fn(async () => undefined),
  } satisfies AuthTokenProvider;
  const client = new ApiClient({ baseURL: 'https://api.test/api', timeoutMs: 10_000 });
  client.setAuthProvider(provider);
  return { client, provider };
};

/**
 * Gives undefined if the request succeeds, so a test that expected a failure breaks at its next
 * check instead of passing unnoticed.
 */
const failureOf = async (request: Promise<unknown>) =>
  request.then(() => undefined).catch((failure) => failure);

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
});

// Only a body with a `data` member is unwrapped, even if that is null; a bare list, a text or a
// record without it arrives as it came.
test.each([
  [{ data: null }, null],
  [{ data: [1] }, [1]],
  [
    [1, 2],
    [1, 2],
  ],
  ['text', 'text'],
  [{ id: 1 }, { id: 1 }],
])('the body %j is handed on as %j', async (body, result) => {
  answerWith(() => ({ body }));
  expect(await createClient().client.get('/v1/things')).toEqual(result);
});

// None of the three has members of its own, so each counts as empty. Handing on just `data` would
// lose the refusal and its message.
test.each([null, {}, []])(
  'a refusal beside %j is not taken for an answer with nothing in it',
  async (data) => {
    const body = { success: false, message: 'Limit reached', data };
    answerWith(() => ({ body }));
    expect(await createClient().client.post('/v1/things')).toEqual(body);
    expect(await createClient().client.get('/v1/things')).toEqual(body);
  },
);

test('a refusal about the account is one beside any record, and to a GET as well', async () => {
  const body = { status: 'error', errors: ['Wrong password'], data: { id: 7 } };
  answerWith(() => ({ body }));
  const { client } = createClient();
  expect(await client.get('/auth/unlock')).toEqual(body);
  expect(await client.delete('/v1/users/settings')).toEqual(body);
  // The same body on a path outside the account gives its `data`: the record is not empty, and
  // there a refusal beside it is not believed.
  expect(await client.post('/v1/transfers')).toEqual({ id: 7 });
});

test('a body goes with a delete, and options cannot replace what a verb sends', async () => {
  const sent = answerWith(() => ({}));
  const { client } = createClient();
  await client.delete('/v1/two_factor', { data: { two_fa: { password: 'x' } } });
  // The cast gets a stray `data` past the type check. It must not replace the body, while the
  // timeout beside it must still count.
  await client.post('/v1/things', { a: 1 }, { data: { b: 2 }, timeout: 120_000 } as object);
  expect(sent.map(({ method, body, timeout }) => ({ method, body, timeout }))).toEqual([
    { method: 'DELETE', body: { two_fa: { password: 'x' } }, timeout: 10_000 },
    { method: 'POST', body: { a: 1 }, timeout: 120_000 },
  ]);
});

// Both posts go to one path, so the body alone makes the difference.
test('a request that carries files has two minutes', async () => {
  const sent = answerWith(() => ({}));
  const { client } = createClient();
  await client.post('/v1/brokers', new FormData());
  await client.post('/v1/brokers', {});
  expect(sent.map(({ timeout }) => timeout)).toEqual([120_000, 10_000]);
});

test('session headers go to every path but the account ones, and only those that are held', async () => {
  const sent = answerWith(() => ({}));
  await createClient().client.get('/v1/users/me');
  await createClient().client.get('/auth/validate_token');
  // Members held as empty strings must be left out, not sent as empty headers.
  await createClient({ ...tokens, client: '', uid: '' }).client.get('/v1/users/me');
  await createClient(null).client.get('/v1/users/me');
  expect(sent.map(({ headers }) => [headers['access-token'], headers.client, headers.uid])).toEqual([
    ['token-1', 'client-1', 'ada@example.com'],
    [undefined, undefined, undefined],
    ['token-1', undefined, undefined],
    [undefined, undefined, undefined],
  ]);
});

// The third address has no scheme but still names another host, so a check for a leading slash
// would not do. All three answers are 401, yet the owner is told once: a request that carried no
// token cannot end the session.
test('no session header leaves for another origin', async () => {
  const sent = answerWith(() => ({ status: 401 }));
  const { client, provider } = createClient();
  for (const url of ['https://api.test/files/1', 'https://elsewhere.test/1', '//elsewhere.test/1']) {
    await failureOf(client.get(url));
  }
  expect(sent.map(({ headers }) => headers['access-token'])).toEqual(['token-1', undefined, undefined]);
  expect(provider.onAuthFailure).toHaveBeenCalledTimes(1);
});

// The last column is how often the owner must be told. In the second row the status is 401 as
// well, but the words speak of one action, and their capitals must not matter.
test.each([
  ['a rejected session', '/v1/users/me', 401, {}, 1],
  [
    'an action that is not allowed',
    '/v1/x',
    401,
    { error: 'You are NOT authorized to perform this action!' },
    0,
  ],
  ['a wrong password', '/auth/sign_in', 401, { errors: ['Invalid'] }, 0],
  ['another refusal', '/v1/users/me', 403, {}, 0],
])('%s tells the session’s owner %#', async (_name, path, status, body, told) => {
  answerWith(() => ({ status, body }));
  const { client, provider } = createClient();
  const failure = await failureOf(client.get(path));
  expect(failure.response.status).toBe(status);
  expect(provider.onAuthFailure).toHaveBeenCalledTimes(told);
});

test('a late refusal of an earlier session leaves the present one alone', async () => {
  const { client, provider } = createClient();
  answerWith(() => {
    // The token changes after the request has left with token-1 and before its 401 is judged, as
    // when somebody signs in again meanwhile.
    provider.getTokens.mockResolvedValue({ ...tokens, accessToken: 'token-2' });
    return { status: 401 };
  });
  await failureOf(client.get('/v1/users/me'));
  expect(provider.onAuthFailure).not.toHaveBeenCalled();
});

test.each([
  ['timeout', false, true],
  ['network', false, true],
  ['network', true, false],
] as const)(
  'a lost answer (%s) is told as a connection problem; without a connection (%s) nothing has left the phone',
  async (lost, isOff, isPending) => {
    // Answers one call only, so the value does not carry over to the next row.
    jest.mocked(isDisconnected).mockResolvedValueOnce(isOff);
    answerWith(() => ({ lost }));
    const failure = await failureOf(createClient().client.post('/v1/transfers'));
    const error = getErrorPipeline().normalize(failure);
    expect(error).toMatchObject({ code: 'NETWORK_ERROR', status: undefined });
    expect(error.message).toMatch(new RegExp(lost));
    expect(isPendingFailure(error)).toBe(isPending);
    // Checked on the raw failure and on the normalized one, since normalizing must not lose
    // whether the order may have been carried out.
    expect(isPendingFailure(failure)).toBe(isPending);
  },
);

// The words decide the code. An unknown host or a failed connect means that nothing left the
// phone; a stream that broke off leaves it open whether the server acted.
test.each([
  ['timeout', AxiosError.ECONNABORTED],
  ['Unable to resolve host "api.test": No address associated with hostname', NO_CONNECTION],
  ['Failed to connect to api.test/192.0.2.1:443', NO_CONNECTION],
  ['unexpected end of stream on https://api.test/...', AxiosError.ERR_NETWORK],
])('Android says "%s" of a request that failed with %s', async (words, code) => {
  answerWith(() => ({ lost: 'network', words }));
  expect(await failureOf(createClient().client.post('/v1/transfers'))).toMatchObject({ code });
});

// The secrets sit in three places: the query of the address, the body that was sent, and the
// answer that echoes it.
test('no log line and no listing of a failure holds what was sent', async () => {
  const lines = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  answerWith(() => ({ status: 422, body: { error: 'Refused', echo: 'my-password' } }));
  const { client } = createClient();
  const failure = await failureOf(client.put('/v1/x?token=secret-token', { password: 'my-password' }));
  const error = getErrorPipeline().normalize(failure);
  console.error(failure, error);
  // Spreading copies own enumerable members, so this also catches a secret that is kept as a plain
  // field of either error.
  const written = JSON.stringify([lines.mock.calls, { ...failure }, { ...error }]);
  expect(written).toContain('422');
  for (const secret of ['my-password', 'token-1', 'secret-token']) expect(written).not.toContain(secret);
  // Hiding must not mean losing: code that asks for the answer by name still gets all of it.
  expect((error.original as typeof failure).response.data.echo).toBe('my-password');
});

test('what a server says against the papers that it was sent reaches its caller, but no log', async () => {
  const lines = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  const error = 'Passport number X-SECRET is not valid';
  answerWith(() => ({ status: 422, body: { error } }));
  const refusal = reported('Failed to create the order', () =>
    createClient().client.post('/genesis/checkout', {}),
  );
  await expect(refusal).rejects.toMatchObject({ message: error });
  // Logged both directly and as a member of another object, because the outline has to replace the
  // failure at either depth.
  await refusal.catch(({ original }: NormalizedError) => devConsole.error(original, { original }));
  const outline = { name: 'HttpFailure', code: 'ERR_BAD_RESPONSE', status: 422 };
  expect(lines).toHaveBeenLastCalledWith(outline, { original: outline });
  expect(JSON.stringify(lines.mock.calls)).not.toContain('X-SECRET');
});

// Lists under `errors` or `error` give their first entry, while a list under `message` is joined.
// An object gives its `full_messages`, and the field comes from the member beside them.
test.each([
  [{ errors: ['First', 'Second'] }, 401, { message: 'First', code: 'UNAUTHORIZED' }],
  [{ error: 'Not yours' }, 403, { message: 'Not yours', code: 'FORBIDDEN' }],
  [{ error: ['Taken', 'Too short'] }, 422, { message: 'Taken' }],
  [{ message: 'Busy' }, 503, { message: 'Busy' }],
  [
    { errors: { email: ['taken'], full_messages: ['Email is taken', 'Name is too short'] } },
    422,
    { message: 'full_messages: Email is taken, Name is too short', field: 'email' },
  ],
  [{ message: ['Too small', 'Not a number'] }, 400, { message: 'Too small. Not a number' }],
  // No words of ours: each screen has its own.
  [{}, 500, { message: '' }],
])('the answer %j is explained', async (body, status, expected) => {
  answerWith(() => ({ status, body }));
  const pipeline = getErrorPipeline();
  const error = pipeline.normalize(await failureOf(createClient().client.post('/auth', {})));
  expect(error).toMatchObject({ ...expected, status });
  // Normalizing again must return the very same object, so that layers which each normalize do not
  // wrap one another's errors.
  expect(pipeline.normalize(error)).toBe(error);
});

// Anything can be thrown in JavaScript, so even undefined has to end as an error with a message.
test.each([[undefined], [null], ['text'], [new Error('x')], [{}]])(
  '%p becomes a failure that can be shown',
  (value) => {
    const error = getErrorPipeline().normalize(value);
    expect(error).toBeInstanceOf(NormalizedError);
    expect(error.message).not.toBe('');
  },
);
