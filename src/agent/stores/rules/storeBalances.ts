import type { AgentStore, StoreBalanceRow, StorePayout, StoreWithdrawStart } from '../data/records';
import { positive } from './refunds';

/** The balances from which money can be withdrawn. */
export const withdrawable = (store: AgentStore | undefined): StoreBalanceRow[] =>
  (store?.balances ?? []).filter(({ balance }) => positive(balance) !== undefined);

/** The currency that is chosen when a withdrawal begins. */
export const firstCurrency = (rows: StoreBalanceRow[]) =>
  (rows.find(({ isPrimary }) => isPrimary) ?? rows[0])?.symbol;

/** The currency that payments in any other are converted to. */
export const mainCurrency = ({ balances, primaryCurrency }: AgentStore) =>
  balances?.find(({ isPrimary }) => isPrimary)?.symbol || primaryCurrency || 'USDq';

/** Whether a withdrawal has failed for good. */
export const hasFailed = (
  payouts: StorePayout[] | undefined,
  { payoutId }: Pick<StoreWithdrawStart, 'payoutId'>,
) => payouts?.some(({ id, status }) => id === payoutId && status === 'failed') === true;

/** Whether the money of a withdrawal has left the store. */
export const isPaidOut = (
  payouts: StorePayout[] | undefined,
  { payoutId }: Pick<StoreWithdrawStart, 'payoutId'>,
) => payouts?.some(({ id, status }) => id === payoutId && status === 'completed') === true;
