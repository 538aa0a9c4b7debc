/*
 * Answers the requests by which a person looks for an agent name, gets its price and pays for it.
 * The handlers take the person from the request context and leave names, checkouts and balances to
 * the state modules, so this router keeps nothing itself. The later calls carry the id of a
 * checkout: a payment from the balance has a plan and is confirmed by code, one in USDC by the
 * hash of its transaction. A fiat payment leaves this router at the checkout.
 */
import { Hono } from 'hono';
import type {
  AgentCheckoutRequest,
  AgentQuote,
  AgentQuoteRequest,
  BalanceConfirmation,
} from '@/agent/core/data/records/agents';
import type { Signed } from '../session';
import {
  checkName,
  confirmByCode,
  confirmByHash,
  dropUnpaid,
  planCheckout,
  startCheckout,
  USDC_FEE,
} from '../state/agentCheckouts';
import { premiumNames, priceOfName } from '../state/agentNames';
import { localOffer } from '../state/agentRails';
import { followedPurchases } from '../state/fiatCheckouts';
import { mainWalletOf, spendable } from '../state/ledger';
import { isNameTaken } from '../state/purchases';
import { tokenBySymbol } from '../state/tokens';

/** The routes by which people buy agents. */
export const agentPurchases = new Hono<Signed>();

agentPurchases.get('/genesis/checkouts', (c) => c.json({ data: followedPurchases(c.get('person')) }));

agentPurchases.get('/hedera/genesis/check-name/:name', (c) =>
  c.json({ data: checkName(c.get('person'), c.req.param('name')) }),
);

/**
 * An empty search is part of every name, so the full list and a search without a name give the
 * same rows. Case is ignored: "GOLD" finds "Goldfish".
 */
const freePremiumNames = (search = '') =>
  premiumNames
    .filter((name) => !isNameTaken(name) && name.toLowerCase().includes(search.toLowerCase()))
    .map((vanityName) => ({ vanityName, type: 'premium' }));

agentPurchases.get('/hedera/genesis/premium-wallets', (c) => c.json({ data: { rows: freePremiumNames() } }));
agentPurchases.get('/hedera/genesis/premium-wallets/search', (c) =>
  c.json({ data: { rows: freePremiumNames(c.req.query('name')) } }),
);

agentPurchases.post('/genesis/quote', async (c) => {
  const { vanityName, fiatCurrency, country } = await c.req.json<AgentQuoteRequest>();
  const person = c.get('person');
  if (isNameTaken(vanityName, person)) return c.json({ error: 'name_unavailable' }, 409);
  const wallet = mainWalletOf(person);
  // Without a main wallet the balance counts as 0 and the option below is marked as not available,
  // but the quote is still given.
  const usdqBalance = wallet ? spendable(wallet, tokenBySymbol('USDq')!.tokenId) : 0;
  const priceUsd = priceOfName(vanityName);
  // At a price of 50, a balance of exactly 50 is sufficient, while USDC costs 50 plus USDC_FEE.
  // The local offer is spread last, so a field of the same name in it would win.
  const quote: AgentQuote = {
    vanityName,
    priceUsd,
    balanceOption: {
      usdqBalance,
      totalUsd: priceUsd,
      sufficient: usdqBalance >= priceUsd,
      available: Boolean(wallet),
    },
    usdcOption: { totalUsd: priceUsd + USDC_FEE, feeUsd: USDC_FEE },
    ...localOffer(priceUsd, fiatCurrency, country),
  };
  return c.json({ data: quote });
});

agentPurchases.post('/genesis/checkout', async (c, next) => {
  const request = await c.req.json<AgentCheckoutRequest | { paymentMethod: 'fiat'; vanityName: string }>();
  const person = c.get('person');
  // Hono hands the request on to the next handler that matches this path. That one can read the
  // body again, because Hono keeps what it has parsed.
  if (request.paymentMethod === 'fiat') {
    dropUnpaid(person, request.vanityName);
    return next();
  }
  const started = startCheckout(person, request);
  return started ? c.json({ data: started }) : c.json({ error: 'name_unavailable' }, 409);
});

agentPurchases.post('/genesis/checkout/:id/balance-plan', (c) => {
  const plan = planCheckout(c.get('person'), c.req.param('id'));
  return plan ? c.json({ data: plan }) : c.json({ message: 'Unknown checkout' }, 404);
});

agentPurchases.post('/genesis/checkout/:id/confirm-balance', async (c) => {
  const request = await c.req.json<BalanceConfirmation>();
  const result = confirmByCode(c.get('person'), c.req.param('id'), request);
  // The result holds either a state or a message with its status, and the key that is present
  // decides which.
  return 'state' in result
    ? c.json({ data: result.state })
    : c.json({ message: result.message }, result.status);
});

agentPurchases.post('/genesis/checkout/:id/confirm-usdc', async (c) => {
  const { transactionHash = '' } = await c.req.json<{ transactionHash?: string }>();
  const result = confirmByHash(c.get('person'), c.req.param('id'), transactionHash);
  return 'state' in result
    ? c.json({ data: result.state })
    : c.json({ message: result.message }, result.status);
});
