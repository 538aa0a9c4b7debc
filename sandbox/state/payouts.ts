/*
 * Prices payouts to a bank, card or phone and carries them out against a person's sandbox wallet.
 * A quote stores one priced option per method under its own id, and an order must name that id and
 * repeat its figures. Paying out checks the quote, then the receiver, then the funds, and only
 * after that takes tokens from the wallet, writes a ledger record and keeps the order under its
 * idempotency key. Quotes, recipients and orders live in one state object per person.
 */
import { randomUUID } from 'node:crypto';
import type {
  ConversionLeg,
  OfframpOrder,
  OfframpOrderRequest,
  OfframpQuote,
  OfframpQuoteRequest,
  PayoutRecipient,
  RecipientFilter,
} from '@/agent/core/data/records/payments';
import { corridorOf, type PayoutMethod } from './corridors';
import { credit, mainWalletOf, record, round6, transactionId, type LedgerWallet } from './ledger';
import { missingFields } from './payoutFields';
import { partnerAccountOf } from './payoutPartner';
import { shareOfPerson, type Person } from './person';
import { tokenBySymbol } from './tokens';
import { unitsPerDollar } from './wallet';
import { withdrawableOf } from './withdrawable';

const QUOTE_LIVES_MS = 30 * 60_000;
/** Prices fall a little from one quote to the next. */
const STEP = 0.001;

/**
 * The fee is taken off the source amount before the exchange rate is applied, so it is in dollars
 * and not in the currency paid out.
 */
const OFFERS: Record<
  PayoutMethod,
  { label: string; fee: number; time: [min: number, max: number]; unit?: string }
> = {
  ACH: { label: 'Bank transfer (ACH)', fee: 0.5, time: [1, 3], unit: 'days' },
  WIRE: { label: 'Wire transfer', fee: 15, time: [4, 24] },
  BANK_TRANSFER: { label: 'Bank transfer', fee: 1, time: [1, 24] },
  FASTER_PAYMENTS: { label: 'Faster Payments', fee: 0.8, time: [1, 2] },
  MOBILE_MONEY: { label: 'Mobile money', fee: 0.4, time: [5, 30], unit: 'minutes' },
  DEBIT_CARD: { label: 'Debit card', fee: 1.2, time: [30, 30], unit: 'minutes' },
};

/**
 * What was offered under one quote id. The payout amount stays the two-decimal string that was
 * shown, because an order is compared with it as text.
 */
interface PricedPayout {
  method: PayoutMethod;
  country: string;
  currency: string;
  sourceAmount: number;
  destinationAmount: string;
  endsAt: number;
}

interface SavedRecipient extends PayoutRecipient, RecipientFilter {
  /** Fields that the bank asks for by now, but did not when this recipient was saved. */
  missing?: string[];
}

interface Payouts {
  quotes: Map<string, PricedPayout>;
  asked: number;
  recipients: SavedRecipient[];
  /**
   * Finished orders by idempotency key. Paying out writes here but doesn't look here first, so the
   * caller has to find a repeated key before it calls.
   */
  byKey: Map<string, OfframpOrder>;
  oneTimeFee: number;
}

/** A person's payouts and saved recipients; `recipients` and `one_time_fee` may set the start. */
export const payoutsOf = shareOfPerson<Payouts>((_person, given) => ({
  quotes: new Map(),
  asked: 0,
  recipients: ((given.recipients as Partial<SavedRecipient>[] | undefined) ?? []).map((recipient) => ({
    id: randomUUID(),
    country: 'US',
    currency: 'USD',
    method: 'ACH',
    ...recipient,
  })),
  byKey: new Map(),
  oneTimeFee: Number(given.one_time_fee ?? 0),
}));

export const quotePayout = (person: Person, request: OfframpQuoteRequest): OfframpQuote => {
  const payouts = payoutsOf(person);
  const { destinationCountry: country, fiatCurrency: currency } = request;
  const sourceAmount = Number(request.sourceAmount);
  const perDollar = unitsPerDollar(currency);
  // The counter moves only for currencies other than USD. The first quote gets the full rate, the
  // second 0.999 of it, the fifth 0.996, and the sixth the full rate again.
  const exchangeRate = currency === 'USD' ? 1 : round6(perDollar * (1 - STEP * (payouts.asked++ % 5)));
  // A country and currency without a corridor give an empty list of options, not an error.
  const options = (corridorOf(country, currency)?.methods ?? []).map((method) => {
    const { label, fee, time, unit } = OFFERS[method];
    const externalQuoteId = randomUUID();
    // Sending 100 by ACH in USD with a one-time fee of 2 pays (100 - 0.5 - 2) × 1, so "97.50". An
    // amount below the fees, such as 10 by WIRE, pays "0.00" and not a negative sum.
    const paid = Math.max(0, sourceAmount - fee - payouts.oneTimeFee) * exchangeRate;
    const destinationAmount = paid.toFixed(2);
    const endsAt = Date.now() + QUOTE_LIVES_MS;
    payouts.quotes.set(externalQuoteId, {
      method,
      country,
      currency,
      sourceAmount,
      destinationAmount,
      endsAt,
    });
    return {
      externalQuoteId,
      paymentMethod: method,
      paymentMethodLabel: label,
      netPayout: destinationAmount,
      destinationAmount,
      withdrawFee: String(fee),
      exchangeRate: String(exchangeRate),
      settlementTimeMin: time[0],
      settlementTimeMax: time[1],
      settlementTimeUnit: unit,
    };
  });
  return { options, oneTimeFee: { amount: String(payouts.oneTimeFee) } };
};

/**
 * The tokens that have to be converted, one after the other, when a wallet has too little USDq for an amount.
 */
export const planConversion = (wallet: LedgerWallet, amount: number) => {
  // Holdings are used in the order in which they come. For an amount of 100 with 40 USDq, 60 is
  // short: a token worth 30 is converted whole, and of 10 units worth 50 the next leg takes 10 ×
  // 30 / 50 = 6.
  const holdings = withdrawableOf(wallet);
  const dollars = holdings.find(({ symbol }) => symbol === 'USDq')?.balance ?? 0;
  const shortfall = round6(Math.max(0, amount - dollars));
  let missing = shortfall;
  const legs: ConversionLeg[] = [];
  for (const { tokenId, symbol, balance, usd } of holdings) {
    // Skipping holdings without a dollar value also keeps the division below from dividing by
    // zero.
    if (symbol === 'USDq' || missing <= 0 || usd <= 0) continue;
    const part = Math.min(missing, usd);
    legs.push({
      fromTokenId: tokenId,
      fromToken: symbol,
      fromAmount: String(round6((balance * part) / usd)),
      toUsdq: String(part),
    });
    // Rounding stops a tiny floating-point remainder from adding another leg or making the plan
    // look uncoverable.
    missing = round6(missing - part);
  }
  // The legs are returned even when they don't cover the shortfall, so callers must look at
  // coverable first.
  return { coverable: missing <= 0, shortfall: String(shortfall), legs };
};

/** The tokens that pay for an order, with an amount of each; nothing when the balance is too small. */
const paymentsFor = (wallet: LedgerWallet, request: OfframpOrderRequest) => {
  const amount = Number(request.cryptoAmount);
  const holdings = withdrawableOf(wallet);
  const source = request.sourceTokenId ?? tokenBySymbol('USDq')!.tokenId;
  const { balance = 0, usd = 0 } = holdings.find(({ tokenId }) => tokenId === source) ?? {};
  // The source alone is enough: 200 units worth 100 pay an order of 50 with 100 units.
  if (usd >= amount) return [{ tokenId: source, units: (balance * amount) / usd }];
  const { coverable, legs } = planConversion(wallet, amount);
  // Other tokens are drawn on only when the order names no source token and allows swapping.
  if (request.sourceTokenId || !request.autoSwap || !coverable) return undefined;
  // All of the USDq goes first, and the legs make up the rest.
  return [
    { tokenId: source, units: balance },
    ...legs.map(({ fromTokenId, fromAmount }) => ({ tokenId: fromTokenId, units: Number(fromAmount) })),
  ];
};

interface Refusal {
  message: string;
  missingFields?: string[];
}

const receiverProblem = (
  { recipients }: Payouts,
  { method }: PricedPayout,
  { recipientId, partnerMetadata }: OfframpOrderRequest,
): Refusal | undefined => {
  const saved = recipients.find(({ id }) => id === recipientId);
  // An id that matches no saved recipient ends here too, since its method is then undefined.
  if (recipientId && saved?.method !== method) return { message: 'This recipient cannot be paid this way' };
  // A saved recipient is judged by its own list of missing fields; the details of a new one are
  // checked against the method's schema.
  const missing = saved
    ? (saved.missing ?? [])
    : missingFields(method, partnerMetadata?.destination as object);
  return missing.length > 0 ? { message: 'Details are missing', missingFields: missing } : undefined;
};

/** Pays an order out, or answers why it could not. The caller has checked its code and its key. */
export const payOut = (person: Person, request: OfframpOrderRequest): OfframpOrder | Refusal => {
  const payouts = payoutsOf(person);
  const quote = payouts.quotes.get(request.externalQuoteId ?? '');
  if (!quote || quote.endsAt < Date.now()) {
    return { message: 'This price is no longer offered. Go back for a new one.' };
  }
  // The crypto amount is compared as a number, so "100.0" matches 100, but the fiat amount as
  // text, so "97.5" does not match "97.50".
  const isQuoted =
    quote.method === request.paymentMethod &&
    quote.currency === request.fiatCurrency &&
    quote.sourceAmount === Number(request.cryptoAmount) &&
    quote.destinationAmount === request.fiatAmount;
  if (!isQuoted) return { message: 'The order is not what was quoted' };
  const problem = receiverProblem(payouts, quote, request);
  if (problem) return problem;
  const wallet = mainWalletOf(person);
  // This is false when the address is not that of the main wallet and undefined when the funds
  // don't suffice; both get the same answer.
  const paid = wallet?.address === request.sourceWalletAddress && paymentsFor(wallet, request);
  if (!wallet || !paid) return { message: 'Insufficient USDq balance' };

  // Every refusal has been returned by now, so a refused order leaves the balances as they were. A
  // negative credit takes the units out.
  for (const { tokenId, units } of paid) credit(wallet, tokenId, -units);
  // One record in USDq stands for the whole order, even if several tokens paid for it.
  record(person, {
    transactionId: transactionId(wallet.address),
    type: 'transfer',
    category: 'Withdrawal',
    direction: 'outgoing',
    tokenId: tokenBySymbol('USDq')!.tokenId,
    amount: String(request.cryptoAmount),
    status: 'completed',
    memo: 'To bank account',
    fromAccountId: wallet.address,
    toAccountId: '0.0.900',
  });
  if (request.saveRecipient) saveRecipient(person, quote, request);
  const order = { status: 'initiated', externalRef: `OUT-${randomUUID().slice(0, 8).toUpperCase()}` };
  payouts.byKey.set(request.idempotencyKey, order);
  return order;
};

const saveRecipient = (
  person: Person,
  { method, country, currency }: PricedPayout,
  { recipientLabel, partnerMetadata }: OfframpOrderRequest,
) => {
  const { payout_instrument: account = {}, beneficiary_info: holder = {} } = partnerMetadata?.destination as {
    payout_instrument?: Record<string, string>;
    beneficiary_info?: Record<string, string>;
  };
  const card = partnerAccountOf(person).cards.find(({ uuid }) => uuid === account.linked_card_id);
  // The first number present is used: account, then card, then phone, as for MOBILE_MONEY. Only
  // its last four characters are kept.
  const number = account.account_number ?? card?.last4_digits ?? holder.beneficiary_phone_number ?? '';
  payoutsOf(person).recipients.push({
    id: randomUUID(),
    label: recipientLabel,
    beneficiaryName: holder.beneficiary_name,
    maskedAccount: `•••• ${number.slice(-4)}`,
    lastUsedAt: new Date().toISOString(),
    country,
    currency,
    method,
  });
};
