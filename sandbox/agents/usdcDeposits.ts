/*
 * Gives a person deposit addresses for USDC, opens a deposit and confirms it by transaction hash.
 * The state module decides whether a deposit is acceptable; the routes turn its results into
 * answers.
 */
import { Hono } from 'hono';
import type { UsdcChain } from '@/agent/core/data/records/payments';
import type { Signed } from '../session';
import { confirmDeposit, openDeposit, ownAddressOf } from '../state/usdcDeposits';

const CHAINS: UsdcChain[] = ['polygon', 'stellar'];

/** Deposits of USDC from outside wallets. */
export const usdcDeposits = new Hono<Signed>();

// Each pass registers a route with its own chain, which gives the paths usdc-polygon and
// usdc-stellar.
for (const chain of CHAINS) {
  usdcDeposits.get(`/payments/onramp/usdc-${chain}/address`, (c) => {
    const address = ownAddressOf(c.get('person'), chain);
    return address ? c.json({ data: address }) : c.json({ message: 'Not available' }, 503);
  });
}

usdcDeposits.post('/payments/onramp/usdc', async (c) => {
  const { chain, amount } = await c.req.json<{ chain: UsdcChain; amount: string }>();
  // The type of the body is not checked at run time, so this keeps other chain names from
  // openDeposit.
  if (!CHAINS.includes(chain)) return c.json({ message: 'Unknown network' }, 422);
  const deposit = openDeposit(c.get('person'), chain, amount);
  return deposit
    ? c.json({ data: deposit })
    : c.json({ message: 'The amount must be between 1 and 100,000 USDC' }, 422);
});

usdcDeposits.post('/payments/onramp/usdc/:id/confirm', async (c) => {
  const { transactionHash = '' } = await c.req.json<{ transactionHash?: string }>();
  const result = confirmDeposit(c.get('person'), c.req.param('id'), transactionHash);
  // A result without a deposit carries its own message and HTTP status.
  return 'deposit' in result
    ? c.json({ data: result.deposit })
    : c.json({ message: result.message }, result.status);
});
