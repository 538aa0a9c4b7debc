import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { logger } from '@/core/logging/logger';

/** Amounts come as numbers or as numeric text. */
export type Amount = number | string;
type ByCurrency<Value> = Record<string, Value | undefined>;

/** The wallet summary of legacy mode. */
export interface DashboardRecord {
  wallet_id?: number | string;
  wallet_addresses?: { currency: string; address: string }[];
  wallet_deposit_addresses?: ByCurrency<string> | string;
  wallet_balances?: { balances?: ByCurrency<Amount>; available_balances?: ByCurrency<Amount> };
  escrow_balances?: ByCurrency<Amount>;
  crypto_exchange_rates?: ByCurrency<{ USDT?: Amount }>;
  alternate_currency?: string;
  rate_alternate_currency_usd?: Amount;
  referral_link?: string;
  settings?: { quimbelsarnix_trading_fees?: { amount?: Amount } };
}

export class DashboardRepository {
  constructor(private readonly client: ApiClient = apiClientV2) {}

  async getDashboard(): Promise<DashboardRecord> {
    const dashboard = await reported('Failed to fetch dashboard', () =>
      this.client.get<DashboardRecord>('/v1/dashboard'),
    );
    logger.debug('Retrieved dashboard data');
    return dashboard;
  }
}

export const dashboardRepository = new DashboardRepository();
