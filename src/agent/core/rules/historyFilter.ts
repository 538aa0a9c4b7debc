import { serverNow } from '@/core/data/serverTime';
import type { AgentTransaction } from '../data/records/history';
import { transactionTitle, type SymbolFor } from './history';

const DAY_MS = 86_400_000;

export const HISTORY_PERIODS = [
  { key: 'all', label: 'All time', days: null },
  { key: '7d', label: '7 days', days: 7 },
  { key: '30d', label: '30 days', days: 30 },
  { key: '90d', label: '90 days', days: 90 },
] as const;

export type HistoryPeriod = (typeof HISTORY_PERIODS)[number];

export interface HistoryFilter {
  type: string | null;
  symbol: string | null;
  period: HistoryPeriod['key'];
}

export const NO_HISTORY_FILTER: HistoryFilter = { type: null, symbol: null, period: 'all' };

/**
 * Whether the filter hides anything. It is compared by its members: after "All" it is another object than
 * `NO_HISTORY_FILTER`.
 */
export const isFiltered = ({ type, symbol, period }: HistoryFilter) =>
  Boolean(type || symbol) || period !== 'all';

const distinct = (texts: Iterable<string | undefined>) =>
  [...new Set(texts)].filter((text) => Boolean(text)).sort() as string[];

/** The kinds and tokens by which the list of movements can be narrowed. */
export const historyFilterOptions = (rows: AgentTransaction[], symbolFor: SymbolFor) => ({
  types: distinct(rows.map(transactionTitle)),
  symbols: distinct(rows.map(({ tokenId }) => tokenId && symbolFor(tokenId))),
});

export const filterHistory = (
  rows: AgentTransaction[],
  filter: HistoryFilter,
  symbolFor: SymbolFor,
  now = serverNow(),
): AgentTransaction[] => {
  if (!isFiltered(filter)) return rows;
  const { type, symbol, period } = filter;
  const days = HISTORY_PERIODS.find(({ key }) => key === period)?.days ?? null;
  const cutoff = days === null ? undefined : now - days * DAY_MS;
  return rows.filter(
    (row) =>
      (!type || transactionTitle(row) === type) &&
      (!symbol || symbolFor(row.tokenId ?? '') === symbol) &&
      (cutoff === undefined || Date.parse(row.createdAt ?? '') >= cutoff),
  );
};
