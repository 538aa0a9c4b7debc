/*
 * Turns a payment order into the texts that describe a deposit, and tells whether the person can
 * go on with it. An order paid in USDC is described by its credit row, with received and credited
 * amounts; other orders fall back to their fiat and crypto amounts.
 */
import type { PaymentOrder } from '@/agent/core/data/records/payments';
import { orderRedirectUrl } from '@/agent/core/rules/depositOrders';
import { UNKNOWN_AMOUNT } from '@/agent/core/rules/formats';
import { formatMoney } from '@/agent/core/rules/money';
import { formatTime } from '@/core/data/serverTime';
import { usdcCreditRow } from './usdcDepositRules';

const STATUS_LABELS = new Map([
  ['initiated', 'Started'],
  ['awaiting_user', 'Awaiting user'],
  ['awaiting_payment', 'Awaiting payment'],
  ['processing', 'Processing'],
  ['settled', 'Completed'],
  ['failed', 'Failed'],
  ['cancelled', 'Cancelled'],
  ['expired', 'Expired'],
]);

/**
 * Letter case is ignored for the lookup, but an unknown status is returned exactly as it came.
 */
export const depositStatusLabel = (status: string) => STATUS_LABELS.get(status.toLowerCase()) ?? status;

/** Whether a deposit waits for the person, on a page that can be opened again. */
export const canContinue = (order: PaymentOrder): boolean =>
  ['awaiting_user', 'awaiting_payment'].includes(order.status) && orderRedirectUrl(order) !== undefined;

/**
 * A list, so that a missing amount adds nothing and the joined title gets no stray arrow.
 */
const side = (amount: unknown, unit: string | undefined) =>
  amount === undefined ? [] : [`${formatMoney(amount)} ${unit ?? ''}`.trim()];

/**
 * The credit row holds an empty text when neither the payment instructions nor the order has an
 * amount.
 */
const told = (amount: string) => (amount ? formatMoney(amount) : UNKNOWN_AMOUNT);

/** The texts for a deposit: what was paid and what arrived, the day, and its transactions on public ledgers. */
export const describeDeposit = (order: PaymentOrder) => {
  const day = formatTime(order.createdAt, 'D MMM YYYY');
  const credit = usdcCreditRow(order);
  // The row is null when the partner is not one of the USDC chains.
  if (credit) {
    return {
      title: `${told(credit.received)} USDC → ${told(credit.credited)} USDq`,
      detail: `USDC on ${credit.network} · ${day}`,
      hashes: credit.hashes,
    };
  }
  const sides = [
    ...side(order.fiatAmount, order.fiatCurrency),
    ...side(order.cryptoAmount, order.cryptoToken),
  ];
  // The empty list keeps the result in the same shape as for a USDC deposit.
  return { title: sides.join(' → '), detail: day, hashes: [] };
};
