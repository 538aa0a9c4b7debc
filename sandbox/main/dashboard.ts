/*
 * Builds the wallet summary from a person's wallet and preferences. Amounts are sent as texts,
 * while the exchange rate and the trading fee go out as their sources give them.
 */
import { Hono } from 'hono';
import type { DashboardRecord } from '@/core/data/DashboardRepository';
import type { Signed } from '../session';
import type { Person } from '../state/person';
import { preferencesOf } from '../state/profile';
import { TOKEN_PRICES, unitsPerDollar, walletOf } from '../state/wallet';

const TRADING_FEE_PERCENT = 1;

/** Balances as texts, so that the app cannot count on numbers. */
const asText = (amounts: Record<string, number>) =>
  Object.fromEntries(Object.entries(amounts).map(([code, amount]) => [code, String(amount)]));

/**
 * The full balances merge the available amounts with the tokens; a code found in both would show
 * the token amount, since that is spread last. Escrow is reported apart and is not added to either
 * balance. The addresses turn from a map into a list of pairs, so POL gives an entry with that
 * currency and its address.
 */
const dashboardOf = (person: Person, origin: string): DashboardRecord => {
  const wallet = walletOf(person);
  const { alternate_currency } = preferencesOf(person);
  return {
    wallet_id: wallet.id,
    wallet_addresses: Object.entries(wallet.addresses).map(([currency, address]) => ({ currency, address })),
    wallet_deposit_addresses: wallet.addresses.POL,
    wallet_balances: {
      balances: asText({ ...wallet.available, ...wallet.tokens }),
      available_balances: asText(wallet.available),
    },
    escrow_balances: asText(wallet.escrow),
    crypto_exchange_rates: TOKEN_PRICES,
    alternate_currency,
    rate_alternate_currency_usd: unitsPerDollar(alternate_currency),
    referral_link: `${origin}/web/register?referral=${person.referralCode}`,
    settings: { quimbelsarnix_trading_fees: { amount: TRADING_FEE_PERCENT } },
  };
};

/** The wallet summary of legacy mode. */
export const dashboard = new Hono<Signed>();

// The origin comes from the request, so the referral link points to the host that was called.
dashboard.get('/dashboard', (c) => c.json({ data: dashboardOf(c.get('person'), new URL(c.req.url).origin) }));
