import type { AgentStore, StoreBalanceRow, StorePayout } from '../data/records';
import { positive } from './refunds';

/** What can be withdrawn. */
export const withdrawable = (store: AgentStore | undefined): StoreBalanceRow[] =>
  (store?.balances ?? []).filter(({ balance }) => positive(balance) !== undefined);

/** The currency that a withdrawal begins with. */
export const firstCurrency = (rows: StoreBalanceRow[]) =>
  (rows.find(({ isPrimary }) => isPrimary) ?? rows[0])?.symbol;

/** The currency that payments in any other are converted to. */
export const mainCurrency = ({ balances, primaryCurrency }: AgentStore) =>
  balances?.find(({ isPrimary }) => isPrimary)?.symbol || primaryCurrency || 'USDq';

/** Whether the money of a withdrawal has gone. */
export const isPaidOut = (payouts: StorePayout[] | undefined, payoutId: string) =>
  payouts?.some(({ id, status }) => id === payoutId && status === 'completed') === true;
