import { possessionsIn } from '@/core/data/lists';
import * as read from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { path } from '@/core/http/path';
import { logger } from '@/core/logging/logger';
import { readCryptoTransfer, type CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';

const MONEY = [
  'net_amount',
  'gross_amount',
  'destination_amount',
  'fees',
  'first_time_withdrawal_fee',
  'total_external_fees',
] as const;

/** A transfer as the history lists it: its amounts are numbers, and NaN where they could not be read. */
export type ListedTransfer = CryptoTransfer &
  Record<(typeof MONEY)[number], number> & {
    /** The day on which it was created, as the server wrote it, in whatever zone. */
    created_on?: string;
  };

const moneyIn = (value: unknown): number => (value ? (read.number(value) ?? NaN) : 0);

const readListedTransfer = (row: read.Row) => {
  const transfer = readCryptoTransfer(row);
  const created = typeof row.created_at === 'string' ? row.created_at : transfer.created_at;
  return {
    ...transfer,
    created_on: created?.slice(0, '2024-05-01'.length),
    ...Object.fromEntries(MONEY.map((name) => [name, moneyIn(row[name])])),
  } as ListedTransfer;
};

/** The history of the user's legacy wallet. */
export class TransactionRepository {
  constructor(private readonly client: ApiClient = apiClientV2) {}

  async getAccountActivity(page = 1): Promise<ListedTransfer[]> {
    const rows = await reported('TransactionRepository: getAccountActivity failed', async () =>
      possessionsIn(await this.client.get(path`/v1/crypto_transfers?page=${page}`)),
    );
    logger.debug('Account activity retrieved successfully');
    return rows.map(readListedTransfer);
  }
}

export const transactionRepository = new TransactionRepository();
