/*
 * Checks what `sendInvite` makes of an invite whose answer got lost on the way. The fake server
 * lists `before` until the POST arrives, then lists `invites` and drops the connection, so only
 * the list can tell whether the invite went through.
 */
import { queryClient } from '@/core/data/queryClient';
import { plainStore } from '@/platform/plainStore';
import { answerWith } from '@/core/testing/backEnd';
import { EMPTY_INVITE } from '../rules/invites';
import { referralRepository } from './ReferralRepository';
import { sendInvite } from './sendInvite';

jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

/**
 * The blank after the name and the capital in the address differ from `ROW` on purpose: the two
 * must still count as the same invite.
 */
const INVITE = { ...EMPTY_INVITE, name: 'Ada ', email: 'Ada@example.com' };
const ROW = { id: 9, name: 'Ada', email: 'ada@example.com', message: INVITE.message };

beforeEach(async () => {
  queryClient.clear();
  await plainStore.remove('open-additions');
  jest.useFakeTimers();
  for (const method of ['log', 'error'] as const) jest.spyOn(console, method).mockImplementation();
});
afterEach(() => jest.useRealTimers());

test.each([
  ['the invite itself, as the server has trimmed it', [ROW], [], 'sent'],
  ['other words to the same friend', [{ ...ROW, message: 'Join me' }], [], 'lost'],
  ['an earlier one with the same words', [ROW], [ROW], 'lost'],
])('after a lost answer the list has %s: %s', async (_what, invites, before, outcome) => {
  let listed: object[] = before;
  answerWith(({ method }) => {
    if (method === 'GET') return { body: { data: listed } };
    listed = invites;
    return { lost: 'network' };
  });
  // Both endings are caught before the clock moves, so a rejection during the wait is not left
  // unhandled.
  const ended = sendInvite(referralRepository, INVITE).then(
    () => 'sent',
    () => 'lost',
  );
  await jest.advanceTimersByTimeAsync(60_000);
  expect(await ended).toBe(outcome);
});
