import type { DashboardRecord } from '@/core/data/DashboardRepository';

/**
 * The address on which a coin of the legacy wallet is received, or an empty text. All coins may share one
 * address.
 */
export const depositAddressOf = (dashboard: DashboardRecord | undefined, code: string): string => {
  const addresses = dashboard?.wallet_deposit_addresses;
  return (typeof addresses === 'string' ? addresses : addresses?.[code]) ?? '';
};

/** A coin that others can send to the user. */
export interface DepositCoin {
  title: string;
  abb: string;
  blockchain: string;
  address: string;
}

export const depositCoins = (dashboard: DashboardRecord | undefined): DepositCoin[] => [
  {
    title: 'Veltrane (VLTRN)',
    abb: 'VLTRN',
    blockchain: 'Polygon',
    address: depositAddressOf(dashboard, 'VLTRN'),
  },
];
