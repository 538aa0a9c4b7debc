import { Hono } from 'hono';
import type { AgentQuote, AgentQuoteRequest } from '@/agent/core/data/records/agents';
import type { Signed } from '../session';
import { priceOfName } from '../state/agentNames';
import { localOffer } from '../state/agentRails';
import { followedPurchases } from '../state/fiatCheckouts';
import { mainWalletOf, spendable } from '../state/ledger';
import { isNameTaken } from '../state/purchases';
import { tokenBySymbol } from '../state/tokens';

const USDC_FEE = 0.1;

/** Agents that are bought. */
export const agentPurchases = new Hono<Signed>();

agentPurchases.get('/genesis/checkouts', (c) => c.json({ data: followedPurchases(c.get('person')) }));

agentPurchases.post('/genesis/quote', async (c) => {
  const { vanityName, fiatCurrency, country } = await c.req.json<AgentQuoteRequest>();
  const person = c.get('person');
  if (isNameTaken(vanityName, person)) return c.json({ error: 'name_unavailable' }, 409);
  const wallet = mainWalletOf(person);
  const usdqBalance = wallet ? spendable(wallet, tokenBySymbol('USDq')!.tokenId) : 0;
  const priceUsd = priceOfName(vanityName);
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
