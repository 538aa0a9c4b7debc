import { Big } from 'big.js';
import type {
  AgentBalancePlan,
  AgentNameCheck,
  AgentQuote,
  SwapSelection,
} from '@/agent/core/data/records/agents';
import { exact, toAmount } from '@/agent/core/rules/numbers';
import { isNameTaken, NAME_TAKEN } from '@/agent/core/rules/paymentRailRules';
import { failureBody, messageText, refusalWords } from '@/core/errors/errorPipeline';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { hasNotLeft, mayBeCarriedOut } from '@/core/flow/pendingFailure';

export type AgentTier = 'custom' | 'premium';

/** Every name that is for sale begins with this; only the rest is typed. */
export const AGENT_PREFIX = 'Agent-';
export const AGENT_NAME_MAX = 40;
export const NAME_RULES = '1-40 characters: letters, numbers and dashes, no spaces.';
/** The lowest price of a name, in dollars. */
export const PRICE_FROM: Record<AgentTier, number> = { custom: 9.95, premium: 49.95 };

/** The most letters of a typed name that a suggestion takes: it adds an ending. */
const SUGGESTION_BASE = 36;
const LEAST_FEE = 0.005;

export const sanitizeAgentName = (text: string): string =>
  text
    .replace(/^agent-/i, '')
    .replace(/\s/g, '-')
    .replace(/[^A-Za-z0-9-]/g, '')
    .slice(0, AGENT_NAME_MAX);

export const isValidAgentName = (text: string): boolean => /^[A-Za-z0-9-]{1,40}$/.test(text);

/** Told of a taken name whose agent is the buyer's, say after a payment that got no answer. */
export const OWN_NAME = "This name is yours already. You'll find it in My agents.";

/** Why a name cannot be bought; null when it can. */
export const nameCheckProblem = ({ available, heldForCheckout, reason }: AgentNameCheck): string | null => {
  if (available) return null;
  if (heldForCheckout) return 'Someone is buying this name right now. Try again in a few minutes.';
  return reason || 'That name is already taken.';
};

export interface PriceBreakdown {
  price: number;
  fee: number;
  total: number;
}

export const balancePrice = ({ priceUsd, balanceOption }: AgentQuote): PriceBreakdown => {
  const price = toAmount(priceUsd);
  const total = toAmount(balanceOption?.totalUsd) || price;
  return { price, total, fee: Math.max(0, exact(total).minus(price).toNumber()) };
};

export const usdcPrice = ({ priceUsd, usdcOption }: AgentQuote): PriceBreakdown => {
  const price = toAmount(priceUsd);
  return {
    price,
    total: toAmount(usdcOption?.totalUsd) || price,
    fee: toAmount(usdcOption?.feeUsd),
  };
};

export const hasFee = ({ fee }: PriceBreakdown): boolean => fee >= LEAST_FEE;

/** Whether there is too little USDq, so that other tokens have to help out. */
export const usdqShort = ({ balanceOption }: AgentQuote): boolean =>
  balanceOption !== undefined && balanceOption.sufficient !== true;

/** An amount of USDC with all its decimals: a payment from outside is recognised by its exact amount. */
export const exactUsdc = (amount: unknown): string => exact(amount).toFixed(6);

export const planSelections = ({ legs = [] }: AgentBalancePlan): SwapSelection[] =>
  legs.map(({ fromTokenId, toUsdq }) => ({
    tokenId: fromTokenId,
    usdqAmount: exact(toUsdq).toFixed(2, Big.roundHalfUp),
  }));

const bodyOf = (failure: unknown) => {
  const { message, error } = failureBody(failure) ?? {};
  return { message: messageText(message), error: messageText(error) };
};

const serverMessage = (failure: unknown): string | undefined => {
  const { message, error } = bodyOf(failure);
  return message ?? error ?? (messageOf(failure) || undefined);
};

export const quoteError = (failure: unknown): string =>
  isNameTaken(failure)
    ? (bodyOf(failure).message ?? 'This name is reserved or taken. Pick another.')
    : (serverMessage(failure) ?? "Couldn't price this name. Please try again.");

export const startError = (failure: unknown): string =>
  statusOf(failure) === 409
    ? NAME_TAKEN
    : (serverMessage(failure) ?? "Couldn't start the checkout. Please try again.");

const NOT_CONFIRMED = "We couldn't confirm your payment. You can try again, and won't pay twice.";

/** `isRepeat` tells whether an earlier confirmation of the same order may have paid. */
export const confirmBalanceError = (failure: unknown, isRepeat = false): string => {
  if (mayBeCarriedOut(failure)) return NOT_CONFIRMED;
  if (isRepeat && hasNotLeft(failure)) return `${refusalWords(failure) ?? ''} ${NOT_CONFIRMED}`.trim();
  if (statusOf(failure) === 429) return 'Too many attempts. Wait a moment, then request a new code.';
  const { message, error } = bodyOf(failure);
  return (
    error ??
    message ??
    refusalWords(failure) ??
    "That code didn't match. Check it and try again, or request a new code."
  );
};

export const confirmUsdcError = (failure: unknown): string => {
  const { message, error } = bodyOf(failure);
  if (!message && !error && mayBeCarriedOut(failure)) return NOT_CONFIRMED;
  return serverMessage(failure) ?? "Couldn't verify that transaction. Check the hash and try again.";
};

export const polygonUnavailable = (depositAddress?: string, contractAddress?: string): boolean =>
  !/^0x[0-9a-f]{40}$/i.test(depositAddress ?? '') || !contractAddress;

export const nameSuggestions = (text: string): string[] => {
  const base = sanitizeAgentName(text).replace(/-+$/, '').slice(0, SUGGESTION_BASE);
  return base ? [`${base}-ai`, `${base}-bot`, `${base}-01`] : ['shop-bot', 'trader-01', 'studio-ai'];
};
