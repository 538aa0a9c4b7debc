/*
 * Makes up the payments that a store had before the start, and adds up what such payments brought
 * in. A store is given either a count, which is filled from a fixed set of stories, or its own
 * partial payments; pastPayments completes both in the same way, and earnedIn turns the result
 * into one sum for each currency. The sample stores at the end use both forms. The payment counter
 * is shared with the payments made later through pay pages, so old and new ids never meet.
 */
import type { StorePayment } from '@/agent/stores/data/records';
import { round6 } from './ledger';
import { daysAgo, hoursAgo } from './times';
import { worthIn } from './tokens';

/**
 * Raised before use, so the first id is `pay-90001`.
 */
let lastPayment = 90_000;

export const newPaymentId = () => `pay-${++lastPayment}`;

/** Earlier payments to stores; when a store needs more, they begin again. */
const STORIES: Partial<StorePayment>[] = [
  { amount: '24.5', payerName: 'Joana Prah', payerAccount: '0.0.810021', memo: 'Two paperbacks' },
  { amount: '120', payerName: 'Agent-Pixel', payerAccount: '0.0.810044', memo: 'Order 5512' },
  { amount: '8.9', payerName: 'Lena Fischer', payerAccount: '0.0.810077', status: 'otp_sent' },
  {
    amount: '64',
    payerName: 'Ruth Ansah',
    payerAccount: '0.0.810102',
    integrationProductName: 'Gift card',
  },
  { amount: '36.25', payerName: 'Tom Becker', payerAccount: '0.0.810150', status: 'failed' },
  { amount: '15', payerName: 'Amina Diallo', payerAccount: '0.0.810163', refundedUsd: '5' },
  {
    amount: '42',
    payerName: 'Agent-Scout',
    payerAccount: '0.0.810190',
    integrationProductName: 'Reading club',
  },
  { amount: '18', payerName: 'Ravi Iyer', payerAccount: '0.0.810204', status: 'refunded', refundedUsd: '18' },
  { amount: '9.99', payerName: 'Maria Silva', payerAccount: '0.0.810233', status: 'expired' },
  { amount: '75', payerUserExtId: 'user-4411', status: 'created' },
];

/**
 * A refunded payment counts as paid, since its money did arrive once; what went back is taken off
 * separately.
 */
const wasPaid = ({ status }: StorePayment) => status === 'settled' || status === 'refunded';

/** The payments that a store has got before the start, newest first. */
export const pastPayments = (given: number | Partial<StorePayment>[], currency: string): StorePayment[] => {
  // With 86 payments and ten stories, place 85 takes story 85 % 10 = 5, the one of 15 with 5
  // refunded. Repeated places share a story object, which does no harm because each is copied into
  // a new payment below.
  const stories: Partial<StorePayment>[] =
    typeof given === 'number'
      ? Array.from({ length: given }, (_, place) => STORIES[place % STORIES.length]!)
      : given;
  return stories.map((story, place) => {
    // Steps of seven hours keep the list newest first: place 0 is 7 hours old, place 85 is 602
    // hours old, about 25 days.
    const createdAt = hoursAgo(7 * (place + 1));
    // The story is spread last, so its fields win over these defaults; a story without a status
    // becomes a settled payment.
    const payment: StorePayment = {
      id: newPaymentId(),
      status: 'settled',
      amount: '10',
      displayCurrency: currency,
      payCurrency: currency,
      createdAt,
      ...story,
    };
    const seconds = Math.floor(Date.parse(createdAt) / 1000);
    // Only a paid payment with a known payer account gets a transaction id. The payment is spread
    // after it, so a `txId` given in the story stays.
    return wasPaid(payment) && payment.payerAccount
      ? { txId: `${payment.payerAccount}@${seconds}.000000001`, ...payment }
      : payment;
  });
};

/** The sum of all payments that were not refunded, by symbol. */
export const earnedIn = (payments: StorePayment[]): Record<string, number> => {
  const earned: Record<string, number> = {};
  for (const payment of payments.filter(wasPaid)) {
    const { payCurrency = 'USDq', amount, refundedUsd = 0 } = payment;
    // Refunds are kept in dollars, so they are converted before they are taken off an amount in
    // the payment's own currency.
    const returned = worthIn(payCurrency, Number(refundedUsd), 'USDq');
    // For 15 USDq with 5 refunded this adds 10. A full refund adds 0 but still leaves its currency
    // as a key. Rounding at each step keeps small float errors from piling up.
    earned[payCurrency] = round6((earned[payCurrency] ?? 0) + Number(amount) - returned);
  }
  return earned;
};

const IN_SHILLINGS = { displayCurrency: 'KESq', payCurrency: 'KESq' };

/**
 * In a store whose own currency is USDq, earnedIn makes 4.5 + 12 + (32 - 32) = 16.5 USDq and 18500
 * + 1290 = 19790 KESq of these; the failed 6.2 is left out.
 */
const COFFEE: Partial<StorePayment>[] = [
  { amount: '4.5', payerName: 'Lena Fischer', payerAccount: '0.0.810077', memo: 'Two espressos' },
  { amount: '18500', ...IN_SHILLINGS, payerName: 'Otieno Barasa', memo: 'Beans for the office' },
  { amount: '12', payerName: 'Agent-Scout', integrationProductName: 'Breakfast for two' },
  { amount: '6.2', payerName: 'Tom Becker', status: 'failed' },
  { amount: '32', payerName: 'Maria Silva', memo: 'Coffee grinder', refundedUsd: '32', status: 'refunded' },
  { amount: '1290', ...IN_SHILLINGS, payerName: 'Njeri Maina', integrationProductName: 'Breakfast for two' },
];

/** Stores for the people whom everybody finds at the start. */
export const sampleStores = () => [
  {
    name: 'Lantern Books',
    storeUsername: 'lanternbooks',
    supportEmail: 'help@lantern-books.example',
    payments: 86,
    invoices: [
      { amount: '64', buyerEmail: 'ruth.ansah@example.com', note: 'School readers', createdAt: daysAgo(2) },
      { amount: '18', status: 'void', note: 'Calendar', createdAt: daysAgo(11) },
    ],
  },
  {
    name: 'Volta Coffee',
    storeUsername: 'voltacoffee',
    role: 'manager',
    owner: { first_name: 'Efua', last_name: 'Addo', email: 'efua.addo@example.com' },
    payments: COFFEE,
  },
  { name: 'Pop-up Stall', storeUsername: 'popupstall', status: 'inactive' },
];
