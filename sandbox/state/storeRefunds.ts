/*
 * Quotes, opens and carries out refunds of store payments. openRefund records a pending refund
 * without moving money; payBack later checks it again, sends the money and updates the payment.
 * Both checks rest on summaryOf, which works out what is left from the payment's price and its
 * list of refunds. Limits are counted in the currency that the store received, while the payment
 * itself keeps its refunded total in dollars.
 */
import type {
  PaymentRefund,
  PaymentRefundSummary,
  RefundQuote,
  StorePayment,
} from '@/agent/stores/data/records';
import { balanceOf, round6, transfer, walletByAddress } from './ledger';
import { sendMail } from './mails';
import { shareOfStore, type Store } from './stores';
import { tokenBySymbol, worthIn } from './tokens';
import { withdraw } from './withdrawals';

/**
 * The part held back when the payer is refunded in another currency than the store holds: 0.5 %.
 */
const EXCHANGE_RATE = 0.005;

/** A payment may reach the store in another currency than that of its price. */
type SettledPayment = StorePayment & { settledCurrency?: string };

let lastRefund = 700;
const newRefundId = () => `refund-${++lastRefund}`;

const currenciesOf = (payment: SettledPayment) => {
  const paidIn = payment.payCurrency ?? 'USDq';
  // Without a separate settled currency, the store received what the payer paid in.
  return { paidIn, settledIn: payment.settledCurrency ?? paidIn };
};

const refundsByPayment = shareOfStore(() => new Map<string, PaymentRefund[]>());

/**
 * The refunds of a payment, newest first. A payment that was made as partly refunded has one from the start.
 */
export const refundsOf = (store: Store, payment: StorePayment): PaymentRefund[] => {
  const all = refundsByPayment(store);
  const { settledIn } = currenciesOf(payment);
  const before = Number(payment.refundedUsd ?? 0);
  // The first call decides the list: a payment that already has a refunded amount gets one
  // completed refund for it, so that summaryOf subtracts it. Later calls find the stored list and
  // ignore `before`.
  const refunds =
    all.get(payment.id) ??
    (before > 0
      ? [
          {
            id: newRefundId(),
            status: 'completed',
            amountPay: String(round6(worthIn(settledIn, before, 'USDq'))),
            amountUsd: String(before),
            currency: settledIn,
            createdAt: payment.createdAt,
            description: 'Damaged on the way',
          },
        ]
      : []);
  // Even an empty list is stored, because openRefund adds to the array it gets. It also stops a
  // later rise of `refundedUsd` from being turned into a second, made-up refund.
  all.set(payment.id, refunds);
  return refunds;
};

export const summaryOf = (store: Store, payment: StorePayment): PaymentRefundSummary => {
  const { paidIn, settledIn } = currenciesOf(payment);
  const refunds = refundsOf(store, payment);
  const isPaid = payment.status === 'settled' || payment.status === 'refunded';
  const priced = payment.displayCurrency ?? paidIn;
  // The price may be in a third currency, so it is converted first. An unpaid payment counts as 0,
  // which leaves nothing to refund.
  const settled = isPaid ? round6(worthIn(settledIn, Number(payment.amount), priced)) : 0;
  // Pending refunds are left out on purpose: payBack checks a refund while it is still pending,
  // and would otherwise count it against itself.
  const refunded = refunds
    .filter(({ status }) => status === 'completed')
    .reduce((sum, { amountPay }) => sum + Number(amountPay), 0);
  const left = Math.max(0, round6(settled - refunded));
  return {
    refunds,
    refundablePay: String(left),
    refundedPay: String(round6(refunded)),
    settledPay: String(settled),
    settledCurrency: settledIn,
    refundableUsd: String(round6(worthIn('USDq', left, settledIn))),
    payCurrency: paidIn,
    paymentReference: payment.id,
  };
};

/**
 * The amount that the payer gets. The request names it in the settled currency, in dollars, or as what has to
 * arrive.
 */
export const quoteRefund = (payment: StorePayment, asked: Record<string, string>): RefundQuote => {
  const { paidIn, settledIn } = currenciesOf(payment);
  const isSame = paidIn === settledIn;
  const share = isSame ? 1 : 1 - EXCHANGE_RATE;
  // The wish for what has to arrive comes first, then dollars, then the settled currency. Between
  // two currencies of equal worth, 199 to arrive gives 199 / 0.995 = 200 taken from the store,
  // with a fee of 1.
  const amount = asked.amountReceive
    ? worthIn(settledIn, Number(asked.amountReceive) / share, paidIn)
    : asked.amountUsd
      ? worthIn(settledIn, Number(asked.amountUsd), 'USDq')
      : Number(asked.amount);
  const amountUsd = worthIn('USDq', amount, settledIn);
  return {
    theyReceive: { amount: String(round6(worthIn(paidIn, amount * share, settledIn))), currency: paidIn },
    feeUsd: String(round6(amountUsd * (1 - share))),
    sameCurrency: isSame,
    amountUsd: String(round6(amountUsd)),
  };
};

const problemOf = (store: Store, payment: StorePayment, amount: number) => {
  const { refundablePay, settledCurrency = '' } = summaryOf(store, payment);
  // Written as a negation so that NaN, from a missing or unreadable amount, is refused too.
  if (!(amount > 0)) return 'The amount must be above 0.';
  if (amount > Number(refundablePay))
    return `Only ${refundablePay} ${settledCurrency} can still be refunded.`;
  // The store may hold less than can be refunded, for instance after a withdrawal.
  const held = balanceOf(store.wallet, tokenBySymbol(settledCurrency)?.tokenId ?? '');
  return amount > held ? "The store's balance does not cover this refund." : undefined;
};

/** Begins a refund that waits for its code, or answers the one that waits already. */
export const openRefund = (
  store: Store,
  payment: StorePayment,
  asked: Record<string, string>,
): PaymentRefund | { message: string; status: 400 | 409 } => {
  const { settledIn } = currenciesOf(payment);
  // Rounded like the stored amount, so that a repeated request compares equal to the refund that
  // waits.
  const amount = round6(
    asked.amountUsd ? worthIn(settledIn, Number(asked.amountUsd), 'USDq') : Number(asked.amount),
  );
  const refunds = refundsOf(store, payment);
  const waiting = refunds.find(({ status }) => status === 'pending');
  // Comes before the check of the reason, so repeating a request answers the same refund and makes
  // no second one. Another amount is a conflict until the first is no longer pending.
  if (waiting) {
    return Number(waiting.amountPay) === amount
      ? waiting
      : { message: 'A refund is under way.', status: 409 };
  }
  const problem = asked.description?.trim() ? problemOf(store, payment, amount) : 'Give a reason.';
  if (problem) return { message: problem, status: 400 };
  const refund: PaymentRefund = {
    id: newRefundId(),
    status: 'pending',
    amountPay: String(amount),
    amountUsd: String(round6(worthIn('USDq', amount, settledIn))),
    currency: settledIn,
    createdAt: new Date().toISOString(),
    reference: asked.reference,
    description: asked.description,
  };
  refunds.unshift(refund);
  return refund;
};

/** Sends the money of a refund to the payer, with an e-mail that tells the reason. */
export const payBack = (store: Store, payment: StorePayment, refund: PaymentRefund): void => {
  const amount = Number(refund.amountPay);
  // Checked again, since the store's balance may have dropped while the refund waited.
  const problem = problemOf(store, payment, amount);
  if (problem) {
    // The failed refund stays in the list but is neither counted nor pending, so a new one can be
    // opened.
    Object.assign(refund, { status: 'failed', failureReason: problem });
    return;
  }
  const from = store.wallet;
  const tokenId = tokenBySymbol(refund.currency ?? '')!.tokenId;
  const to = walletByAddress(payment.payerAccount ?? '');
  const memo = `Refund from ${store.profile.name}`;
  // A payer with a wallet here gets a transfer; for other accounts the money leaves by a
  // withdrawal.
  refund.refundTxId = to
    ? transfer({ from, to, tokenId, amount, fee: 0, memo })
    : withdraw({ from, account: payment.payerAccount ?? '', tokenId, amount, fee: 0, memo });
  // Has to be set before summaryOf is asked below, which counts completed refunds only.
  refund.status = 'completed';
  payment.refundedUsd = String(round6(Number(payment.refundedUsd ?? 0) + Number(refund.amountUsd)));
  // A payment of 15 USDq with 5 already returned and 10 now has nothing left and becomes
  // `refunded`; with less returned it keeps its status.
  if (Number(summaryOf(store, payment).refundablePay) === 0) payment.status = 'refunded';
  // The mail address comes from the wallet's owner, so without a wallet no mail is sent.
  if (to) {
    const text = `${store.profile.name} sent ${refund.amountPay} ${refund.currency} back to you: ${refund.description}`;
    sendMail({ to: to.owner.email, subject: 'Your refund', text });
  }
};
