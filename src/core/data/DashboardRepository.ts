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
  wallet_id?: read.Id;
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

/** What is absent, or null, counts as empty; what is there and cannot be read stays unknown. */
const orEmpty =
  <Value>(reader: (value: unknown) => Value) =>
  (value: unknown) =>
    reader(read.isGiven(value) ? value : {});

const amounts = read.byCode((value) => (read.isGiven(value) ? read.amount(value) : 0));

/** What there is of a currency: 0 where it is not named, and undefined while it is unknown. */
export const balanceOf = (balances: ByCurrency<Amount> | undefined, code = 'USDT'): Amount | undefined =>
  balances && (code in balances ? balances[code] : 0);

/** Nothing else may become a code that others pay to. */
const address = (value: unknown) => (typeof value === 'string' ? value : undefined);

const members: Parameters<typeof read.record<DashboardRecord>>[0] = {
  wallet_id: read.id,
  wallet_addresses: read.list(
    read.record<WalletAddress>({ currency: read.requiredText, address: (value) => address(value) ?? '' }),
  ),
  wallet_deposit_addresses: (value) => read.byCode(address)(value) ?? address(value),
  wallet_balances: orEmpty(
    read.part(read.record<Balances>({ balances: orEmpty(amounts), available_balances: orEmpty(amounts) })),
  ),
  escrow_balances: orEmpty(amounts),
  crypto_exchange_rates: read.byCode(read.part(read.record<{ USDT?: Amount }>({ USDT: read.amount }))),
  alternate_currency: read.text,
  rate_alternate_currency_usd: read.amount,
  referral_link: read.text,
  settings: read.part(
    read.record<Fees>({
      quimbelsarnix_trading_fees: read.part(read.record<{ amount?: Amount }>({ amount: read.amount })),
    }),
  ),
};
const readDashboard = read.record<DashboardRecord>(members);

export class DashboardRepository {
  constructor(private readonly client: ApiClient = apiClientV2) {}

  async getDashboard(): Promise<DashboardRecord> {
    const dashboard = await reported('Failed to fetch dashboard', async () => {
      const answer = await this.client.get('/v1/dashboard');
      // A new person's wallet may lack most members. An answer with none of them would make a full one look empty.
      if (!Object.keys(members).some((member) => member in Object(answer))) throw read.noAnswer();
      return read.asTold(answer, readDashboard);
    });
    logger.debug('Retrieved dashboard data');
    return dashboard;
  }
}

export const dashboardRepository = new DashboardRepository();
