import { randomUUID } from 'node:crypto';
import type { PaymentOrder } from '@/agent/core/data/records/payments';

const HOUR_MS = 3_600_000;

const deposit = (
  hoursAgo: number,
  { hasPage, ...fields }: Partial<PaymentOrder> & { hasPage?: boolean },
): Partial<PaymentOrder> => {
  const id = randomUUID();
  return {
    id,
    redirectUrl: hasPage ? `/partner/orders/${id}` : undefined,
    fiatAmount: '15000',
    fiatCurrency: 'NGN',
    cryptoAmount: '9.69',
    cryptoToken: 'USDC',
    partnerKey: 'yellowcard',
    createdAt: new Date(Date.now() - hoursAgo * HOUR_MS).toISOString(),
    ...fields,
  };
};

/** One deposit for each state that a deposit can have. The partner's page of the second one is gone by now. */
export const pastDeposits = () => [
  deposit(1, { status: 'awaiting_payment', hasPage: true }),
  deposit(30, { status: 'awaiting_user', hasPage: true }),
  deposit(31, { status: 'awaiting_payment', partnerKey: 'owlpay' }),
  deposit(50, { status: 'initiated' }),
  deposit(51, { status: 'processing' }),
  deposit(75, { status: 'settled' }),
  deposit(100, {
    status: 'settled',
    partnerKey: 'usdc_stellar',
    paymentInstructions: {
      receivedUsdc: '25',
      creditedUsdq: '24.87',
      transactionHashes: ['5f1c0a7e93b2', 'd04be6728c1f'],
    },
  }),
  deposit(120, { status: 'settled', partnerKey: 'usdc_polygon', cryptoAmount: '40' }),
  deposit(150, { status: 'failed' }),
  deposit(151, { status: 'cancelled' }),
  deposit(170, { status: 'expired' }),
];
