import { queryClient } from '@/core/data/queryClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { EMPTY_INVITE } from '../rules/invites';
import { referralQueryKeys } from './referralQueryKeys';
import type { EmailInvite } from './referralRecords';
import { referralRepository } from './ReferralRepository';
import { inviteInDoubt, sendInvite } from './sendInvite';

const INVITE = { ...EMPTY_INVITE, name: 'Ada ', email: 'Ada@example.com' };
const ROW = { id: 9, name: 'Ada', email: 'ada@example.com', message: INVITE.message };
const OLDER = { ...ROW, id: 3, message: 'Join me' };

let token = 'mine';

/** The list of a server, and how it answers an invite. */
const serve = (invites: EmailInvite[], reply: () => Answer, isListDown = () => false) =>
  answerWith(({ method }) => {
    if (method === 'POST') return reply();
    return isListDown() ? { status: 500 } : { body: { data: invites } };
  });

const send = (invite = INVITE) =>
  sendInvite(referralRepository, invite).then(
    (outcome) => outcome,
    () => 'refused',
  );

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  jest.spyOn(console, 'log').mockImplementation(() => undefined);
  token = 'mine';
  apiClientV2.setAuthProvider({
    getTokens: async () => ({ accessToken: token, client: '', uid: '', tokenType: 'Bearer' }),
    clearTokens: async () => undefined,
  });
  queryClient.clear();
  queryClient.setQueryData(referralQueryKeys.all, []);
});

afterEach(() => jest.useRealTimers());

test.each<[string, Answer, EmailInvite[], string]>([
  ['no answer, and there', { lost: 'network' }, [ROW], 'sent'],
  ['no answer, and not there', { lost: 'network' }, [], 'unknown'],
  ['a page in its place', { body: '<html>' }, [], 'unknown'],
  ['a broken server, and there', { status: 500 }, [ROW], 'sent'],
  ['a broken server, and not there', { status: 500 }, [], 'refused'],
  ['a broken server, and other words to the same friend', { status: 500 }, [OLDER], 'unknown'],
  ['a refusal', { status: 422 }, [ROW], 'refused'],
])('%s', async (_what, answer, arrived, outcome) => {
  const invites: EmailInvite[] = [];
  serve(invites, () => {
    invites.push(...arrived);
    return answer;
  });
  expect(await send()).toBe(outcome);
  expect(inviteInDoubt()).toEqual(outcome === 'unknown' ? INVITE : undefined);
});

test('a broken server whose list cannot be read leaves it open', async () => {
  serve(
    [],
    () => ({ status: 500 }),
    () => true,
  );
  expect(await send()).toBe('unknown');
});

test('an invite that may still arrive is not sent a second time', async () => {
  jest.useFakeTimers();
  const invites: EmailInvite[] = [];
  const sent = serve(invites, () => ({ status: 502 }));
  const posts = () => sent.filter(({ method }) => method === 'POST').length;
  expect([await send(), await send(), posts()]).toEqual(['unknown', 'unknown', 1]);
  jest.setSystemTime(Date.now() + 30_000);
  expect([await send(), posts()]).toEqual(['unknown', 2]);
  invites.push(ROW);
  expect([await send(), posts()]).toEqual(['sent', 2]);
  expect(inviteInDoubt()).toBeUndefined();
});

test('an invite in doubt is held back also after another one', async () => {
  const sent = serve([], () => ({ status: 502 }));
  await send();
  await send({ ...INVITE, email: 'ben@example.com' });
  await send();
  expect(sent.filter(({ method }) => method === 'POST')).toHaveLength(2);
});

test('nobody looks into the list of the next person', async () => {
  const sent = serve([], () => {
    token = 'of another';
    return { lost: 'network' };
  });
  await send();
  expect(sent).toHaveLength(1);
  expect(inviteInDoubt()).toBeUndefined();
});
