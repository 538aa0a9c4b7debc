import { isRow, type Row } from '@/core/data/read';
import { failureBody, messageText, refusalWords } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';
import type { IconName } from '@/platform/Ionicons';
import { webAddress } from '@/platform/webAddress';
import type { AgentQuote, CheckoutRail } from '../data/records/agents';
import type { LinkedBankAccount, LinkedCard, PaymentInstructions } from '../data/records/payments';
import { formatMoney, formatUsdAmount } from './money';
import { parseAmount } from './numbers';
import { instructionRows, type InstructionRow } from './depositOrders';

export type RailKind = 'yellowcard' | 'card' | 'bank_pull' | 'push';

export const RAIL_ICON: Record<RailKind, IconName> = {
  card: 'card-outline',
  bank_pull: 'business-outline',
  push: 'swap-horizontal',
  yellowcard: 'phone-portrait-outline',
};

const methodOf = ({ paymentMethod }: CheckoutRail) => (paymentMethod ?? '').toUpperCase();

/** The ways to pay in local currency, one for each method, the recommended ones first. Wires take too long. */
export const checkoutRails = (quote: AgentQuote | undefined): CheckoutRail[] => {
  const byMethod = new Map<string, CheckoutRail>();
  for (const rail of quote?.options ?? []) {
    const method = methodOf(rail);
    if (method && !method.includes('WIRE') && !byMethod.has(method)) byMethod.set(method, rail);
  }
  const rails = [...byMethod.values()];
  const isFirst = ({ recommended }: CheckoutRail) => recommended === true;
  return [...rails.filter(isFirst), ...rails.filter((rail) => !isFirst(rail))];
};

export const isYellowCardRail = (rail: CheckoutRail | undefined, partnerKey: string | undefined): boolean => {
  if (!rail) return false;
  const names = `${rail.paymentMethod ?? ''} ${rail.paymentMethodLabel ?? ''}`;
  return /yellow\s*card/i.test(names) || partnerKey?.toLowerCase() === 'yellowcard';
};

export const railKind = (rail: CheckoutRail, partnerKey: string | undefined): RailKind => {
  if (isYellowCardRail(rail, partnerKey)) return 'yellowcard';
  const method = methodOf(rail);
  if (method.includes('CARD')) return 'card';
  return method.includes('PULL') ? 'bank_pull' : 'push';
};

const toWords = (code: string | undefined) => (code ?? '').toLowerCase().replace(/_/g, ' ');

export const railLabel = ({ paymentMethod, paymentMethodLabel }: CheckoutRail): string =>
  paymentMethodLabel ||
  toWords(paymentMethod)
    .replace(/^./, (letter) => letter.toUpperCase())
    .replace(/\b(ach|rtp|sepa)\b/gi, (name) => name.toUpperCase());

export const railTotal = (rail: CheckoutRail, quote: AgentQuote): string => {
  const dollars = parseAmount(rail.totalUsd);
  if (dollars !== undefined) return formatUsdAmount(dollars);
  const amount = parseAmount(rail.sourceAmount) ?? parseAmount(quote.priceLocal) ?? 0;
  const currency = rail.sourceCurrency ?? quote.currency ?? '';
  return `${formatMoney(amount, { decimals: 2, minDecimals: 2 })} ${currency}`.trim();
};

export const railFeeUsd = ({ harborFeeUsd, platformFeeUsd }: CheckoutRail): number =>
  (parseAmount(harborFeeUsd) ?? 0) + (parseAmount(platformFeeUsd) ?? 0);

/** How long a payment takes, as in "1-3 business days". */
export const railTiming = (rail: CheckoutRail): string | undefined => {
  const min = parseAmount(rail.settlementTimeMin);
  const max = parseAmount(rail.settlementTimeMax);
  const longest = max ?? min;
  if (longest === undefined) return undefined;
  if (longest === 0) return 'Instant';
  const isOneNumber = min === undefined || max === undefined || min === max;
  const units = toWords(rail.settlementTimeUnit);
  const unit = longest === 1 ? units.replace(/s$/, '') : units;
  return `${isOneNumber ? longest : `${min}-${max}`} ${unit}`.trim();
};

/** The cards that can be charged. */
export const usableCards = (cards: readonly LinkedCard[]): LinkedCard[] =>
  cards.filter((card) => card.pull_enabled === true && card.enabled === true && card.restricted !== true);

const masked = (digits: string) => `•••• ${digits}`;

export const cardLabel = ({ last4_digits, card_company }: LinkedCard): string =>
  [masked(last4_digits ?? '????'), card_company].filter(Boolean).join(' · ');

export const bankLabel = ({ name, mask, connection }: LinkedBankAccount): string => {
  const institution = connection?.institution_name;
  const account = `${name || 'Bank account'}${institution ? ` (${institution})` : ''}`;
  return mask ? `${account} · ${masked(mask)}` : account;
};

/** The card or account to start with: the one chosen before, or the only one there is. */
export const pickInstrument = (ids: readonly string[], preferred: string | undefined): string | undefined => {
  if (preferred && ids.includes(preferred)) return preferred;
  return ids.length === 1 ? ids[0] : undefined;
};

export interface FiatFailure {
  message: string;
  /** The page where the person can set right what stopped the payment. */
  onboardingUrl?: string;
  onboardingLabel?: 'Accept agreement' | 'Complete verification';
  /** Whether the person has to be verified first, and the server did not say where. */
  needsVerification: boolean;
}

type FiatStep = 'checkout' | 'card' | 'bank';

const ACTION: Record<FiatStep, string> = {
  checkout: 'use this payment method',
  card: 'add a card',
  bank: 'add a bank account',
};

const NOT_STARTED: Record<FiatStep, string> = {
  checkout: "Couldn't start the payment. Please try again.",
  card: "Couldn't start adding a card. Try again, or pay from your balance or with USDC.",
  bank: "Couldn't start adding a bank account. Try again, or pay from your balance or with USDC.",
};

/** Whether a refusal means that somebody else has the name, or is about to have it. */
export const isNameTaken = (failure: unknown): boolean =>
  statusOf(failure) === 409 || messageText(failureBody(failure)?.error) === 'name_unavailable';

export const NAME_TAKEN =
  'This name already has a pending order or was just taken. Pick another, or check My agents for a pending order.';

export const PRICE_CHANGED = 'The price has changed. Check it and pay again.';

interface FailureLike {
  response?: { data?: unknown };
  original?: FailureLike;
}

const asRow = (value: unknown): Row => (isRow(value) ? value : {});

/** Why a payment in local currency could not be started, and what the person can do about it. */
export const fiatFailure = (thrown: unknown, step: FiatStep): FiatFailure => {
  const failure = (thrown ?? {}) as FailureLike;
  const response = failure.response ?? failure.original?.response;
  const status = statusOf(thrown);
  const body = asRow(response?.data);
  const detail = (name: string) => body[name] ?? asRow(body.error)[name];
  const told = typeof body.message === 'string' ? body.message.trim() : '';
  const code = detail('code');
  const agreementLink = webAddress(detail('agreementLink'));
  const kycLink = webAddress(detail('kycLink'));

  const needsAgreement = code === 'AGREEMENT_REQUIRED' || /agreement/i.test(told);
  const needsIdentity = code === 'KYC_REQUIRED' || status === 428 || /kyc|identity verif/i.test(told);
  if (!needsAgreement && !needsIdentity) {
    const isTaken = step === 'checkout' && status === 409;
    return {
      message: told || refusalWords(thrown) || (isTaken ? NAME_TAKEN : NOT_STARTED[step]),
      needsVerification: false,
    };
  }
  const request = needsAgreement ? 'Accept the customer agreement' : 'Verify your identity';
  return {
    message: told || `${request} to ${ACTION[step]}.`,
    ...(agreementLink
      ? { onboardingUrl: agreementLink, onboardingLabel: 'Accept agreement' }
      : kycLink && { onboardingUrl: kycLink, onboardingLabel: 'Complete verification' }),
    needsVerification: !agreementLink && !kycLink,
  };
};

/** Some partners send a reference twice in one text. */
export const collapseRepeat = (text: string): string => /^(.+?)\s+\1$/s.exec(text.trim())?.[1] ?? text;

/** The lines that tell how to make the transfer, without its reference, which is shown apart. */
export const checkoutInstructions = (instructions: PaymentInstructions): InstructionRow[] =>
  instructionRows(instructions)
    .filter(({ key }) => key.toLowerCase() !== 'narrative')
    .map((row) => ({ ...row, value: collapseRepeat(row.value) }));

export const paymentReference = (instructions: PaymentInstructions | undefined): string | undefined => {
  const reference = instructions?.narrative || instructions?.Narrative;
  return reference ? String(reference) : undefined;
};

export const CHECKOUT_POLL_MS = 3000;

export type CheckoutProgressStage =
  'completed' | 'failed' | 'provisioning' | 'confirming' | 'waiting' | 'processing';

/** The texts for the stages that last a while; a completed checkout shows that of "provisioning". */
export const PROGRESS_COPY: Record<
  Exclude<CheckoutProgressStage, 'completed' | 'failed'>,
  { title: string; body: string }
> = {
  waiting: {
    title: 'Waiting for your payment',
    body: 'Send the transfer with the details below. A bank transfer can take a few hours; you can leave and come back from Purchase history.',
  },
  confirming: {
    title: 'Confirming your payment',
    body: "We'll update this the moment your transfer lands. You can leave and come back from Purchase history.",
  },
  processing: {
    title: 'Processing your payment',
    body: "Card and bank payments can take a few minutes to settle. You can leave; we'll finish setting up your wallet.",
  },
  provisioning: {
    title: 'Payment received',
    body: 'Almost there. Setting up your agent wallet.',
  },
};

export const checkoutProgress = (
  status: string | undefined,
  { hasInstructions, sent }: { hasInstructions: boolean; sent: boolean },
): CheckoutProgressStage => {
  if (status === 'completed' || status === 'failed') return status;
  if (status === 'paid' || status === 'provisioning') return 'provisioning';
  if (!hasInstructions) return 'processing';
  return sent ? 'confirming' : 'waiting';
};

/** All instructions in one text, for the clipboard. */
export const instructionsText = (
  amount: string | undefined,
  reference: string | undefined,
  rows: readonly InstructionRow[],
): string =>
  [
    ...(amount ? [`Amount: ${amount}`] : []),
    ...(reference ? [`Reference: ${reference}`] : []),
    ...rows.map(({ label, value }) => `${label}: ${value}`),
  ].join('\n');
