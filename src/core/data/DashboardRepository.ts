import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { logger } from '@/core/logging/logger';
import * as read from './read';

type Amount = read.Amount;
type ByCurrency<Value> = Record<string, Value | undefined>;

interface WalletAddress {
  currency: string;
  address: string;
}

interface Balances {
  balances?: ByCurrency<Amount>;
  available_balances?: ByCurrency<Amount>;
}

interface Fees {
  quimbelsarnix_trading_fees?: { amount?: Amount };
}

/** The wallet summary of legacy mode. */
export interface DashboardRecord {
  wallet_id?: number | string;
  wallet_addresses?: WalletAddress[];
  wallet_deposit_addresses?: ByCurrency<string> | string;
  wallet_balances?: Balances;
  escrow_balances?: ByCurrency<Amount>;
  crypto_exchange_rates?: ByCurrency<{ USDT?: Amount }>;
  alternate_currency?: string;
  rate_alternate_currency_usd?: Amount;
  referral_link?: string;
  settings?: Fees;
}

const amounts = read.byCode(read.amount);

/** Nothing else may become a code that others pay to. */
const address = (value: unknown) => (typeof value === 'string' ? value : undefined);

const readDashboard = read.record<DashboardRecord>({
  wallet_id: read.id,
  wallet_addresses: read.list(
    read.record<WalletAddress>({ currency: read.requiredText, address: (value) => address(value) ?? '' }),
  ),
  wallet_deposit_addresses: (value) => read.byCode(address)(value) ?? address(value),
  wallet_balances: read.part(read.record<Balances>({ balances: amounts, available_balances: amounts })),
  escrow_balances: amounts,
  crypto_exchange_rates: read.byCode(read.part(read.record<{ USDT?: Amount }>({ USDT: read.amount }))),
  alternate_currency: read.text,
  rate_alternate_currency_usd: read.amount,
  referral_link: read.text,
  settings: read.part(
    read.record<Fees>({
      quimbelsarnix_trading_fees: read.part(read.record<{ amount?: Amount }>({ amount: read.amount })),
    }),
  ),
});

export class DashboardRepository {
  constructor(private readonly client: ApiClient = apiClientV2) {}

  async getDashboard(): Promise<DashboardRecord> {
    const dashboard = await reported('Failed to fetch dashboard', async () => {
      const answer = await this.client.get('/v1/dashboard');
      // An answer that says nothing of the balances would make a wallet look empty.
      if (read.isRow(answer) && !('wallet_balances' in answer)) throw read.noAnswer();
      return read.answered(answer, readDashboard);
    });
    logger.debug('Retrieved dashboard data');
    return dashboard;
  }
}

export const dashboardRepository = new DashboardRepository();
