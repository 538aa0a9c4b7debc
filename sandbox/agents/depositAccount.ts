/*
 * Serves the bank account for deposits to the signed-in person: its two states, the onboarding and
 * the opening. The state modules decide everything; a result that has a `problem` field becomes a
 * 422, and any other result goes out under `data`.
 */
import { Hono } from 'hono';
import type { DepositProfile } from '@/agent/core/data/records/payments';
import type { Signed } from '../session';
import { accountStatusOf, kycStatusOf, onboard, openAccount } from '../state/depositAccount';

/** The routes of the bank account that people in the United States get for their deposits. */
export const depositAccount = new Hono<Signed>();

depositAccount.get('/payments/onramp/kyc-status', (c) => c.json({ data: kycStatusOf(c.get('person')) }));

depositAccount.get('/payments/onramp/deposit-account/status', (c) =>
  c.json({ data: accountStatusOf(c.get('person')) }),
);

depositAccount.post('/payments/onramp/deposit-account/onboarding', async (c) => {
  // The leading slash replaces the whole path of the request, so the partner's pages lie on the
  // host that was called.
  const pages = new URL('/partner/deposit-account', c.req.url).href;
  const answer = onboard(c.get('person'), await c.req.json<DepositProfile>(), pages);
  return 'problem' in answer ? c.json({ message: answer.problem }, 422) : c.json({ data: answer });
});

depositAccount.post('/payments/onramp/deposit-account', (c) => {
  const answer = openAccount(c.get('person'));
  // The reason goes out under `error` here, but under `message` in the onboarding route.
  return 'problem' in answer ? c.json({ error: answer.problem }, 422) : c.json({ data: answer });
});
