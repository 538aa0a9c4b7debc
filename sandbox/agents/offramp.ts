/*
 * Tells what can be paid out: the countries with their currencies and limits, and what a wallet of
 * the caller could withdraw. The coverage is worked out once, when the module loads, while the
 * balance is read anew for each call. Amounts of the balance go out as strings.
 */
import { Hono } from 'hono';
import type { OfframpAvailableBalance, OfframpCoverage } from '@/agent/core/data/records/payments';
import type { Signed } from '../session';
import { corridors } from '../state/corridors';
import { round6 } from '../state/ledger';
import { withdrawableOf } from '../state/withdrawable';
import { ownWallet } from './ownWallet';

/**
 * The Set leaves each country once, in the order of its first corridor; two corridors of one
 * country become one entry with two currencies. A corridor without a maximum shows 0.
 */
const coverage: OfframpCoverage[] = [...new Set(corridors.map(({ country }) => country))].map((country) => ({
  country,
  currencies: corridors
    .filter((corridor) => corridor.country === country)
    .map(({ currency, min, max }) => ({ currency, minAmount: min, maxAmount: max ?? 0 })),
}));

/** The countries, currencies and prices of payouts. */
export const offramp = new Hono<Signed>();

offramp.get('/payments/offramp/coverage', (c) => c.json({ data: { countries: coverage } }));

offramp.get('/payments/offramp/available-balance', (c) => {
  // `ownWallet` throws a 403 for a wallet that is not the caller's, so the lines below need no
  // check.
  const wallet = ownWallet(c, c.req.query('walletAddress'));
  const holdings = withdrawableOf(wallet);
  const data: OfframpAvailableBalance = {
    usdqAvailable: String(holdings.find(({ symbol }) => symbol === 'USDq')?.balance ?? 0),
    totalWithdrawableUsd: String(round6(holdings.reduce((sum, { usd }) => sum + usd, 0))),
    holdings: holdings.map(({ tokenId, symbol, balance, usd }) => ({
      tokenId,
      symbol,
      balance: String(balance),
      realizableUsdq: String(usd),
      isUsdq: symbol === 'USDq',
    })),
  };
  return c.json({ data });
});
