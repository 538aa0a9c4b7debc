import type { StoreReportData } from '@/stores/data/storeRecords';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import { shareOfBusinessStore, type BusinessStore } from './businessStores';

const HOUR_MS = 3_600_000;
const DAY_MS = 24 * HOUR_MS;
/** The time between two of the earlier transfers: sixty reach back beyond the four months of a chart. */
const APART_MS = 53 * HOUR_MS;

let lastId = 800_000;

type Story = (store: string) => CryptoTransfer;

const STORIES: Story[] = [
  (store) => ({
    transfer_type: 'payment',
    from_description: 'Lena Fischer',
    to_description: store,
    note: 'Gift voucher',
  }),
  (store) => ({
    transfer_type: 'payment',
    external_status: 'pending',
    source_type: 'card',
    from_description: 'Tom Becker',
    to_description: store,
  }),
  (store) => ({
    transfer_type: 'withdrawal',
    fees: 0.3,
    from_description: store,
    to_description: '0x8ba1...BA72',
    blockchain_tx: { networkTxId: `0x${'5f3a9c'.repeat(10)}d2e1` },
  }),
  (store) => ({
    transfer_type: 'exchange',
    gross_amount: 27.3,
    net_amount: 650,
    source_currency: 'VLTRN',
    exchange_rate: 0.042,
    from_description: store,
    to_description: store,
  }),
  (store) => ({ transfer_type: 'refund', from_description: store, to_description: 'Lena Fischer' }),
  (store) => ({
    transfer_type: 'deposit',
    source_type: 'bank',
    exchange_rate: undefined,
    from_description: 'First Harbour Bank',
    to_description: store,
  }),
];

/** A time with a blank before the hours, as the older services write it. */
const spokenTime = (ms: number) => new Date(ms).toISOString().replace('T', ' ').replace(/\..*/, ' UTC');

/** The record of dollars that went from one wallet to another. */
export const sentDollars = (amount: number | string): CryptoTransfer => ({
  id: String(++lastId),
  external_status: 'completed',
  gross_amount: amount,
  net_amount: amount,
  source_currency: 'USDT',
  destination_currency: 'USDT',
  exchange_rate: 1,
  fees: 0,
  fees_currency: 'USDT',
  source_type: 'wallet',
});

const pastTransfer = ({ profile }: BusinessStore, place: number): CryptoTransfer => {
  const amount = 8 + ((place * 53) % 190) + (place % 5) * 0.2;
  return {
    ...sentDollars(amount),
    created_at: spokenTime(Date.now() - 3 * HOUR_MS - place * APART_MS),
    ...STORIES[place % STORIES.length]!(profile.name ?? ''),
  };
};

/**
 * The transfers of a store's wallet, newest first. The store's field `transfers` sets how many there were
 * before, or some fields of each.
 */
export const activityOfStore = shareOfBusinessStore<CryptoTransfer[]>((store) => {
  const { transfers = 0 } = store.given;
  if (Array.isArray(transfers)) {
    return transfers.map((fields, place) => ({ ...pastTransfer(store, place), ...fields }));
  }
  return Array.from({ length: Number(transfers) }, (_, place) => pastTransfer(store, place));
});

const RANGE_DAYS = new Map([
  ['1D', 1],
  ['1W', 7],
  ['1M', 30],
  ['3M', 91],
  ['1Y', 365],
]);

/** The sales report of a store over a range; nothing if there is no such range. */
export const reportOfStore = (store: BusinessStore, range: string): StoreReportData | undefined => {
  const days = RANGE_DAYS.get(range);
  if (!days) return undefined;
  const since = Date.now() - days * DAY_MS;
  const amountsOf = (type: string) =>
    activityOfStore(store)
      .filter((transfer) => transfer.transfer_type === type && Date.parse(transfer.created_at ?? '') >= since)
      .map(({ gross_amount }) => Number(gross_amount));
  const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0);
  const sales = amountsOf('payment');
  const returns = amountsOf('refund');
  return {
    gross_sales: sum(sales).toFixed(2),
    net_sales: (sum(sales) - sum(returns)).toFixed(2),
    avg_sale: (sum(sales) / (sales.length || 1)).toFixed(2),
    returns: sum(returns).toFixed(2),
    number_of_sales: sales.length,
    number_of_returns: returns.length,
  };
};
