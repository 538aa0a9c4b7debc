import { MASTER_WALLET_ID } from '@/core/config/appConfig';
import type { AgentTransaction } from '../data/records/history';
import { detailTime } from './formats';
import { formatSwapSpent, swapLegs, transactionTitle, via, type SymbolFor } from './history';
import { formatMoney } from './money';

const RATE = /1 ([\d.]+) = ([\d.]+) ([\d.]+)/;

/** The exchange rate with the names of its tokens; a text of another form stays as it came. */
export const readableRate = (text: string, symbolFor: SymbolFor): string => {
  const [, from, rate, to] = RATE.exec(text) ?? [];
  if (!from || !rate || !to) return text;
  return `1 ${symbolFor(from)} = ${formatMoney(rate, { decimals: 5 })} ${symbolFor(to)}`;
};

const party = (side: { fullName?: string } | undefined, accountId: string | undefined) =>
  side?.fullName || (accountId && accountId === MASTER_WALLET_ID ? 'QuimbelSarnix' : accountId);

/** The lines on a movement's card; a fact that is missing has no line. */
export const transactionLines = (
  row: AgentTransaction,
  symbol: string,
  symbolFor: SymbolFor,
): [label: string, value: string][] => {
  const title = transactionTitle(row);
  const paid = swapLegs(row)?.from;
  const inMoney = (amount: string | number | undefined, unit = '') =>
    amount && `${formatMoney(amount)} ${unit}`.trim();
  const lines: [string, string | number | null | undefined][] = [
    ['Type', row.isPaymentOrder ? via(row.category, row.partnerKey) : title],
    ['You paid', formatSwapSpent(row, symbolFor)],
    ['Date', detailTime(row.createdAt)],
    ['Token', symbol],
    ['From', party(row.sender, row.fromAccountId)],
    ['To', party(row.receiver, row.toAccountId)],
    ['Fiat amount', inMoney(row.fiatAmount, row.fiatCurrency)],
    // A swap takes its fee from the token that was paid.
    ['Fee', inMoney(row.fee, paid ? symbolFor(paid.tokenId) : symbol)],
    ['Exchange rate', row.exchangeRate && readableRate(row.exchangeRate, symbolFor)],
    ['Reference', row.referenceCode],
    ['Memo', row.memo],
  ];
  return lines.filter((line): line is [string, string] => Boolean(line[1]));
};
