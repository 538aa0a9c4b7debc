import type { OfframpOrder, OfframpQuoteOption } from '@/agent/core/data/records/payments';
import { toAmount, parseAmount } from '@/agent/core/rules/numbers';
import { flag, isRow } from '@/core/data/read';
import { failureBody, messageText } from '@/core/errors/errorPipeline';
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { stateOf } from '@/core/flow/settling';
import { randomId } from '@/platform/randomId';

const HOURS_PER_DAY = 24;

const unitOf = ({ settlementTimeUnit }: OfframpQuoteOption) => (settlementTimeUnit || 'hours').toLowerCase();

/** The hours that an option takes, for ranking; one that does not tell its time comes last. */
const settlementHours = (option: OfframpQuoteOption): number => {
  const time = parseAmount(option.settlementTimeMax) ?? parseAmount(option.settlementTimeMin);
  if (time === undefined) return Infinity;
  const unit = unitOf(option);
  if (unit.startsWith('min')) return time / 60;
  return unit.startsWith('day') ? time * HOURS_PER_DAY : time;
};

const byNumber = (a: number, b: number) => (a === b ? 0 : a - b);

/** The options with the highest payout first, then the faster and the cheaper ones. */
export const rankQuoteOptions = (options: readonly OfframpQuoteOption[]): OfframpQuoteOption[] =>
  [...options].sort(
    (a, b) =>
      byNumber(toAmount(b.netPayout), toAmount(a.netPayout)) ||
      byNumber(settlementHours(a), settlementHours(b)) ||
      byNumber(toAmount(a.withdrawFee), toAmount(b.withdrawFee)),
  );

export const settlementLabel = (option: OfframpQuoteOption): string | undefined => {
  const [min, max] = [parseAmount(option.settlementTimeMin), parseAmount(option.settlementTimeMax)];
  const latest = max ?? min;
  if (latest === undefined) return undefined;
  const isRange = min !== undefined && min !== latest;
  return isRange ? `${min}-${latest} ${unitOf(option)}` : `Within ${latest} ${unitOf(option)}`;
};

/** The sum of all fees of a payout. */
export const totalFeeUsdq = (
  usd: number,
  { netPayout, withdrawFee }: OfframpQuoteOption,
  oneTimeFee: number,
  currency: string,
): number =>
  currency === 'USD' ? Math.max(0, usd - toAmount(netPayout)) : toAmount(withdrawFee) + oneTimeFee;

/** Whether fees push an amount below what the partner pays out. */
export const belowMinAfterFees = (
  usd: number,
  { withdrawFee }: OfframpQuoteOption,
  oneTimeFee: number,
  minUsd: number,
): boolean => minUsd > 0 && usd - toAmount(withdrawFee) - oneTimeFee < minUsd;

/**
 * The idempotency key of a payout order: a new one for each order that a person confirms, the same one
 * however often that order is sent.
 */
export const offrampIdempotencyKey = (userId: string) => `offramp-${userId}-${randomId()}`;

export const bankDestinationRef = (userId: string) => `bank-${userId}`;

/** What the person is told of a payout that failed, and what they can do about it. */
export interface OfframpFailure {
  message: string;
  /** The partner's page where the person sets right what stopped the payout. */
  link?: string;
  /** Whether the saved recipient lacks details that the bank asks for by now. */
  staleRecipient?: true;
  /** Whether the e-mailed code can no longer be used, and a new one has to be asked for. */
  newCode?: boolean;
}

export const needsNewOfframpCode = (message: string) =>
  /locked|expired|required|do not match|no longer valid|request a new/i.test(message);

const linkIn = (value: unknown) => (typeof value === 'string' && value ? value : undefined);

export const offrampFailure = (failure: unknown): OfframpFailure => {
  const body = failureBody(failure) ?? {};
  const message = messageText(body.message) || messageOf(failure) || 'Withdrawal failed';
  switch (statusOf(failure)) {
    case 428: {
      const [kyc, agreement] = [linkIn(body.kycLink), linkIn(body.agreementLink)];
      const isAgreement = body.code === 'AGREEMENT_REQUIRED' || (!kyc && agreement);
      return {
        message: isAgreement
          ? "Accept the payout partner's terms to continue."
          : 'Verify your identity with the payout partner to continue.',
        link: kyc ?? agreement,
      };
    }
    case 400:
      if (!Array.isArray(body.missingFields) || body.missingFields.length === 0) return { message };
      return {
        message: 'This saved recipient is missing details the bank now needs. Remove it and add it again.',
        staleRecipient: true,
      };
    case 403:
      return {
        message,
        newCode: needsNewOfframpCode(message) || mayBeCarriedOut(failure, { withCode: true }),
      };
    case 429:
      return { message: 'Too many code requests. Please wait a minute and try again.' };
    default:
      return { message };
  }
};

/** What an answer to an order can say beside its reference. */
interface OrderAnswer extends OfframpOrder {
  status?: unknown;
  success?: unknown;
  error?: unknown;
  message?: unknown;
}

/**
 * Whether the partner took an order. Its status may name the step before the failure, as in
 * "processing_failed". An answer with neither a reference nor a known state leaves it unknown.
 */
export const payoutOutcome = (answer: OrderAnswer): 'placed' | 'failed' | 'unknown' => {
  const { status, success, error, externalRef, referenceCode } = answer;
  const state = stateOf(status);
  const hasFailed = state === 'failed' || /fail|reject|declin/i.test(String(status));
  if (hasFailed || flag(success) === false || error) return 'failed';
  return state || externalRef || referenceCode ? 'placed' : 'unknown';
};

/** Why an order that was answered with 200 failed all the same. */
export const refusedPayout = (answer: OrderAnswer): OfframpFailure => {
  const { error, message } = answer;
  const told = messageText(isRow(error) ? error.message : error) ?? messageText(message);
  return offrampFailure({ ...answer, message: told });
};
