import type {
  OfframpOrderRequest,
  OfframpQuoteOption,
  OfframpQuoteRequest,
} from '@/agent/core/data/records/payments';
import { dialCode } from '@/agent/core/rules/countries';
import { toAmount } from '@/agent/core/rules/numbers';
import { recipientLabel, type BankDetails } from './bankDetails';
import { bankDestination } from './bankDestination';
import { ceil2 } from './cents';
import type { CorridorFields } from './corridorFields';
import { bankDestinationRef, belowMinAfterFees } from './offramp';
import { EATEN_UP } from './withdrawAmount';

/** The amount that the person wants to withdraw, and the country and currency it goes to. */
export interface Payout {
  /** The amount in dollars. */
  amount: string;
  country: string;
  currency: string;
  /** The least that the corridor pays out, in dollars; 0 for none. */
  min: number;
  /** The token that pays, if that is not USDq. */
  sourceTokenId?: string;
  /** The sum of this token, as the person chose it. */
  sourceLabel?: string;
}

/** The fields of a code request and of an order that a confirmation adds. */
export type PayoutOrder = Omit<OfframpOrderRequest, 'otpCode' | 'transactionRef'>;

export const payoutQuoteRequest = ({ amount, country, currency }: Payout): OfframpQuoteRequest => ({
  direction: 'off_ramp',
  fiatCurrency: currency,
  cryptoToken: 'USDC',
  cryptoChain: 'polygon',
  sourceAmount: amount,
  sourceCountry: 'US',
  destinationCountry: country,
  preferredPartner: 'owlpay',
});

/** The option for a payout method, or else the best one. */
export const optionFor = (options: readonly OfframpQuoteOption[], method: string | undefined) =>
  (method ? options.find(({ paymentMethod }) => paymentMethod === method) : undefined) ?? options[0];

/** The least amount, in whole cents, that is still enough after fees. */
const enoughAfterFees = (option: OfframpQuoteOption, oneTimeFee: number, min: number): number => {
  const needed = ceil2(min + toAmount(option.withdrawFee) + oneTimeFee);
  // Because of rounding, this amount less its fees may still end just below the minimum.
  return belowMinAfterFees(needed, option, oneTimeFee, min) ? ceil2(needed + 0.01) : needed;
};

/** Why an amount cannot be paid out by an option, if it cannot. */
export const payoutBlocked = (
  { amount, currency, min }: Payout,
  option: OfframpQuoteOption | undefined,
  oneTimeFee: number,
): string | undefined => {
  if (!option) return 'No payout option for this destination right now.';
  if (toAmount(option.netPayout) <= 0) return EATEN_UP;
  if (!belowMinAfterFees(toAmount(amount), option, oneTimeFee, min)) return undefined;
  const needed = enoughAfterFees(option, oneTimeFee, min).toFixed(2);
  return `After fees this is under the ${currency} minimum. Increase the amount to at least $${needed}.`;
};

/** The receiver of a payout: a saved recipient, or the details of a new one. */
export type PayoutReceiver =
  { recipientId: string } | { details: BankDetails; corridor: CorridorFields; save: boolean };

interface OrderFacts {
  userId: string;
  walletAddress: string;
  payout: Payout;
  option: OfframpQuoteOption;
  /** Whether other tokens are turned into USDq first. */
  converts: boolean;
  receiver: PayoutReceiver;
  user?: { first_name?: string | null; last_name?: string | null } | null;
  idempotencyKey: string;
}

const receiverFields = (receiver: PayoutReceiver): Partial<PayoutOrder> => {
  if ('recipientId' in receiver) return { recipientId: receiver.recipientId };
  return receiver.save ? { saveRecipient: true, recipientLabel: recipientLabel(receiver.details) } : {};
};

const destinationOf = (receiver: PayoutReceiver, country: string, profileName: string) => {
  if ('recipientId' in receiver) return {};
  const { details, corridor } = receiver;
  return bankDestination(details, corridor, { dialCode: dialCode(details.country || country), profileName });
};

const conversionFields = ({ payout: { sourceTokenId }, converts }: OrderFacts): Partial<PayoutOrder> => {
  if (sourceTokenId) return { autoSwap: true, sourceTokenId };
  return converts ? { autoSwap: true } : {};
};

export const payoutOrder = (facts: OrderFacts): PayoutOrder => {
  const { userId, payout, option, receiver, user } = facts;
  const typed = 'details' in receiver ? receiver.details : undefined;
  const [first, last] = [user?.first_name ?? '', user?.last_name ?? ''];
  return {
    userId,
    partnerKey: 'owlpay',
    externalQuoteId: option.externalQuoteId,
    paymentMethod: option.paymentMethod,
    fiatCurrency: payout.currency,
    fiatAmount: String(option.destinationAmount ?? toAmount(payout.amount)),
    cryptoToken: 'USDC',
    cryptoAmount: payout.amount,
    cryptoChain: 'hedera',
    sourceWalletAddress: facts.walletAddress,
    destinationAccountRef: bankDestinationRef(userId),
    ...conversionFields(facts),
    ...receiverFields(receiver),
    partnerMetadata: {
      userProfile: {
        firstName: typed?.firstName.trim() || first,
        lastName: typed?.lastName.trim() || last,
      },
      destination: {
        transfer_purpose: 'TRANSFER_TO_OWN_ACCOUNT',
        is_self_transfer: true,
        ...destinationOf(receiver, payout.country, `${first} ${last}`),
      },
    },
    idempotencyKey: facts.idempotencyKey,
  };
};
