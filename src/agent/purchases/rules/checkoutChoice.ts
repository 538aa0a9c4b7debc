import type { AgentCheckoutState, AgentQuote, CheckoutRail } from '@/agent/core/data/records/agents';
import { formatUsdAmount } from '@/agent/core/rules/money';
import { exact, toAmount } from '@/agent/core/rules/numbers';
import { railFeeUsd, railTotal } from '@/agent/core/rules/paymentRailRules';
import { type Outcome, stateOf } from '@/core/flow/settling';
import { isPaid } from './localPayment';
import {
  AGENT_PREFIX,
  type AgentTier,
  balancePrice,
  PRICE_FROM,
  type PriceBreakdown,
  usdcPrice,
} from './agentCheckoutRules';

export type CheckoutMethod = 'balance' | 'usdc' | 'local';
export type UsdcNetwork = 'hedera' | 'polygon';

export const TIER_NAMES: Record<AgentTier, string> = { custom: 'Custom', premium: 'Premium' };
export const NETWORK_NAMES: Record<UsdcNetwork, string> = { hedera: 'Hedera', polygon: 'Polygon' };

/** A smaller difference is no shortfall, only rounding. */
const ROUNDING = 0.004;

export const bareName = (name: string) =>
  name.startsWith(AGENT_PREFIX) ? name.slice(AGENT_PREFIX.length) : name;

interface NameChoice {
  tier: AgentTier;
  nameInput: string;
  /** The name that was picked, with its prefix. */
  name: string | null;
}

/** The name at the head of the checkout while the buyer types or looks for one. */
export const heroName = ({ tier, nameInput, name }: NameChoice) =>
  tier === 'premium'
    ? `@${name ? bareName(name) : 'pick-a-name'}`
    : `@${AGENT_PREFIX}${nameInput || 'yourname'}`;

export const displayName = (choice: NameChoice) =>
  choice.name && choice.tier === 'custom' ? `@${choice.name}` : heroName(choice);

/** The price of the name without fees; until it is known, the lowest price of such names. */
export const namePrice = (tier: AgentTier, quote: AgentQuote | null) =>
  toAmount(quote?.priceUsd) || PRICE_FROM[tier];

export interface PaymentChoice {
  tier: AgentTier;
  quote: AgentQuote | null;
  method: CheckoutMethod;
  /** The choices for a payment in local currency. */
  fiat: { rail?: CheckoutRail; quote?: AgentQuote; ready: boolean };
}

/** The price with the fees of the chosen way to pay. */
export const reviewPrice = ({ tier, quote, method, fiat: { rail } }: PaymentChoice): PriceBreakdown => {
  const price = namePrice(tier, quote);
  if (!quote) return { price, fee: 0, total: price };
  if (method === 'usdc') return usdcPrice(quote);
  if (method !== 'local' || !rail) return balancePrice(quote);
  const fee = railFeeUsd(rail);
  return { price, fee, total: toAmount(rail.totalUsd) || exact(price).plus(fee).toNumber() };
};

export const totalText = (choice: PaymentChoice) => {
  const { method, fiat } = choice;
  return method === 'local' && fiat.rail && fiat.quote
    ? railTotal(fiat.rail, fiat.quote)
    : formatUsdAmount(reviewPrice(choice).total);
};

/** Whether the buyer can pay in the chosen way now. */
export const canPay = ({ quote, method, fiat }: PaymentChoice): boolean => {
  if (!quote) return false;
  if (method === 'local') return fiat.ready;
  return method === 'usdc' ? quote.usdcOption !== undefined : quote.balanceOption?.available === true;
};

/**
 * The part of a total for which the USDq balance is too small, and other tokens have to be used; 0 also where the
 * balance is unknown.
 */
export const missingUsdq = (total: number, { balanceOption }: AgentQuote): number => {
  const missing = exact(total)
    .minus(exact(balanceOption?.usdqBalance ?? total))
    .toNumber();
  return missing > ROUNDING ? missing : 0;
};

/** What the answer to a confirmation says of the purchase; undefined when it tells nothing. */
export const purchaseOutcome = ({
  status,
  vanityName,
  walletAddress,
}: AgentCheckoutState): Outcome | undefined => {
  // An agent that is paid for is bought, also while its wallet is still being set up.
  if (isPaid(status?.toLowerCase())) return 'done';
  if (status) return stateOf(status) ?? 'pending';
  return vanityName || walletAddress ? 'done' : undefined;
};
