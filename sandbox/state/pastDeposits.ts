/*
 * Builds a fixed history of deposits in various states, from a fresh one to an expired one. Naira
 * deposits are worked out here from rate and fee, while those in USDC come from `settledOrder`;
 * both are then dated back by a number of hours.
 */
import { randomUUID } from 'node:crypto';
import type { PaymentOrder, UsdcChain } from '@/agent/core/data/records/payments';
import { hoursAgo } from './times';
import { feeSchedule, worthIn } from './tokens';
import { settledOrder } from './usdcDeposits';

const { deposit_fee, usdc_deposit_fee } = feeSchedule.fees!;

const fromNigeria = (
  hours: number,
  naira: number,
  { hasPage, ...fields }: Partial<PaymentOrder> & { hasPage?: boolean },
): Partial<PaymentOrder> => {
  // Made up front because the address of the pay page repeats it.
  const id = randomUUID();
  // The fee is taken off after conversion: naira worth 10 USDC at a rate of 0.01 would give 9.90.
  const bought = worthIn('USDC', naira, 'NGNq') * (1 - deposit_fee!.rate!);
  return {
    id,
    redirectUrl: hasPage ? `/partner/orders/${id}` : undefined,
    fiatAmount: String(naira),
    fiatCurrency: 'NGN',
    cryptoAmount: bought.toFixed(2),
    cryptoToken: 'USDC',
    partnerKey: 'yellowcard',
    createdAt: hoursAgo(hours),
    ...fields,
  };
};

/**
 * Sets `createdAt` after the spread, so it replaces any time the settled order brings.
 */
const inUsdc = (hours: number, chain: UsdcChain, amount: number, hashes: string[] = []) => ({
  ...settledOrder(chain, amount, usdc_deposit_fee!, hashes),
  createdAt: hoursAgo(hours),
});

/** One deposit for each state that a deposit can have. The partner's page of the second one is gone by now. */
export const pastDeposits = (): Partial<PaymentOrder>[] => [
  fromNigeria(1, 15_000, { status: 'awaiting_payment', hasPage: true }),
  fromNigeria(30, 40_000, { status: 'awaiting_user', hasPage: true }),
  fromNigeria(31, 22_500, { status: 'awaiting_payment', partnerKey: 'owlpay' }),
  fromNigeria(50, 8000, { status: 'initiated' }),
  fromNigeria(51, 60_000, { status: 'processing' }),
  fromNigeria(75, 35_000, { status: 'settled' }),
  inUsdc(100, 'stellar', 25, ['5f1c0a7e93b2', 'd04be6728c1f']),
  inUsdc(120, 'polygon', 40),
  fromNigeria(150, 12_000, { status: 'failed' }),
  fromNigeria(151, 18_000, { status: 'cancelled' }),
  fromNigeria(170, 90_000, { status: 'expired' }),
];
