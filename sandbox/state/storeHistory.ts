import type { StorePayment } from '@/agent/stores/data/records';
import { round6 } from './ledger';

const HOUR_MS = 3_600_000;

let lastPayment = 90_000;

export const newPaymentId = () => `pay-${++lastPayment}`;

type Story = Partial<StorePayment> & { amount: string };

/** Earlier payments to stores; when a store needs more, they begin again. */
const STORIES: Story[] = [
  { amount: '24.5', payerName: 'Kofi Mensah', payerAccount: '0.0.810021', memo: 'Two paperbacks' },
  { amount: '120', payerName: 'Agent-Nova', payerAccount: '0.0.810044', memo: 'Order 5512' },
  { amount: '8.9', payerName: 'Lena Fischer', payerAccount: '0.0.810077', status: 'otp_sent' },
  {
    amount: '64',
    payerName: 'Yaa Asantewaa',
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

const wasPaid = ({ status }: StorePayment) => status === 'settled' || status === 'refunded';

/** The payments that a store has got before the start, newest first. */
export const pastPayments = (given: number | Partial<StorePayment>[], currency: string): StorePayment[] => {
  const stories: Partial<StorePayment>[] =
    typeof given === 'number'
      ? Array.from({ length: given }, (_, place) => STORIES[place % STORIES.length]!)
      : given;
  return stories.map((story, place) => {
    const createdAt = new Date(Date.now() - (place + 1) * 7 * HOUR_MS).toISOString();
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
    earned[payCurrency] = round6((earned[payCurrency] ?? 0) + Number(amount) - Number(refundedUsd));
  }
  return earned;
};

/** Stores for the people whom everybody finds at the start. */
export const sampleStores = () => [
  { name: 'Harbour Books', storeUsername: 'harbourbooks', payments: 86 },
  {
    name: 'Volta Coffee',
    storeUsername: 'voltacoffee',
    role: 'manager',
    payments: 12,
    holdings: { USDq: 410.25, KESq: 18_500 },
  },
  { name: 'Pop-up Stall', storeUsername: 'popupstall', status: 'inactive' },
];
