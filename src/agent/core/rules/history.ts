import { AGENTS_CHAIN_ID, HEDERA_EXPLORER_URL, MASTER_WALLET_ID } from '@/core/config/appConfig';
import type { AgentTransaction } from '../data/records/history';
import type { PaymentOrder } from '../data/records/payments';
import { UNKNOWN_AMOUNT } from './formats';
import { formatDecimals, parseAmount } from './numbers';
import { isUsdPegged } from './pegging';

export type StatusTone = 'pending' | 'failed' | 'success';
export type SymbolFor = (tokenId: string) => string;

interface SwapLeg {
  tokenId: string;
  amount?: number;
}

const MINUTE_MS = 60_000;
const INTERNAL_MEMO = 'Internal Transfer - ';
/** Memos that begin like this go on with words of the user: such a row is no bookkeeping of the server's. */
const USER_MEMOS = [INTERNAL_MEMO, 'Wallet Transfer - '];
const FEE_MEMOS = ['Platform Fee:', 'Settlement Fee:'];

/** The name of an event, with the partner behind it if there is one. */
export const via = (event: string | undefined, partner: string | undefined) =>
  [event, partner && `via ${partner}`].filter(Boolean).join(' ');

/** A partner's order in the shape of a ledger row. */
export const paymentOrderToTransaction = (order: PaymentOrder): AgentTransaction => {
  const isDeposit = order.direction === 'on_ramp';
  const { cryptoAmount, fiatAmount, fiatCurrency = '' } = order;
  return {
    id: order.id,
    type: 'payment_order',
    transactionId: order.transactionHash || order.id,
    tokenId: order.cryptoToken || 'USDq',
    fromAccountId: isDeposit ? 'Bank Wire' : '',
    toAccountId: isDeposit ? '' : 'Bank Wire',
    amount: cryptoAmount || fiatAmount || '0',
    // A dollar becomes one token; of other money nobody knows yet how much it will bring.
    amountUnit: cryptoAmount || !fiatAmount || isUsdPegged(fiatCurrency) ? undefined : fiatCurrency,
    status: order.status,
    memo: order.referenceCode
      ? `Direct Deposit [Ref: ${order.referenceCode}]`
      : via('Bank transfer', order.partnerKey),
    exchangeRate: '',
    category: isDeposit ? 'Deposit' : 'Withdrawal',
    direction: isDeposit ? 'incoming' : 'outgoing',
    createdAt: order.createdAt,
    updatedAt: order.updatedAt,
    isPaymentOrder: true,
    partnerKey: order.partnerKey,
    referenceCode: order.referenceCode,
    fiatAmount: order.fiatAmount,
    fiatCurrency: order.fiatCurrency,
  };
};

/** Whether a row is the server's own bookkeeping, and no movement of the user's. */
const isInternalRow = ({ category, fromAccountId, type, memo = '' }: AgentTransaction): boolean => {
  if (category === 'Other') return true;
  if (category === 'Deposit' && MASTER_WALLET_ID && fromAccountId === MASTER_WALLET_ID) return true;
  if (USER_MEMOS.some((prefix) => memo.startsWith(prefix))) return false;
  return (type === 'transfer' && memo.includes('Swap ')) || FEE_MEMOS.some((fee) => memo.includes(fee));
};

/**
 * One history out of the ledger's rows and the partners' orders, newest first. The same movement can come
 * twice: rows that agree in all that a person sees, within one minute, are one. A dropped row counts too. Of
 * rows without a time only their id can tell.
 */
export const buildHistory = (ledger: AgentTransaction[], orders: PaymentOrder[]): AgentTransaction[] => {
  const claimed = new Set<string>();
  return [...ledger, ...orders.map(paymentOrderToTransaction)]
    .map((row) => ({ row, time: Date.parse(row.createdAt ?? '') }))
    .sort((a, b) => (b.time || 0) - (a.time || 0))
    .filter(({ row, time }, place) => {
      const when = Number.isNaN(time) ? `id ${row.id || place}` : Math.floor(time / MINUTE_MS);
      const key = [row.category, row.amount, row.tokenId, row.direction, when].join('-');
      if (claimed.has(key)) return false;
      claimed.add(key);
      return !isInternalRow(row);
    })
    .map(({ row }) => row);
};

export const isInternalTransfer = ({ memo }: AgentTransaction) => memo?.startsWith(INTERNAL_MEMO) ?? false;

export const isSettlement = ({ isSettlement: isMarked, type, transactionType }: AgentTransaction) =>
  Boolean(isMarked) || type === 'settlement' || transactionType === 'SETTLEMENT';

export const swapLegs = ({ metadata }: AgentTransaction): { from: SwapLeg; to: SwapLeg } | null => {
  const details = metadata?.swapDetails;
  if (!details?.fromTokenId || !details.toTokenId) return null;
  return {
    from: { tokenId: details.fromTokenId, amount: parseAmount(details.fromAmount) },
    to: { tokenId: details.toTokenId, amount: parseAmount(details.toAmount) },
  };
};

export const transactionTitle = (row: AgentTransaction): string | undefined => {
  const isOutgoing = row.direction === 'outgoing';
  if (isInternalTransfer(row)) return isOutgoing ? 'Sent Transfer' : 'Received Transfer';
  if (!row.isPaymentOrder && !swapLegs(row)) {
    if (isOutgoing && row.receiver) return 'Sent Transfer';
    if (row.direction === 'incoming' && row.sender) return 'Received Transfer';
  }
  if (isSettlement(row)) return row.direction === 'incoming' ? 'Settlement Payout' : 'Settlement Deduction';
  return row.category;
};

const ORDER_STATUSES = new Map([
  ['initiated', 'Pending wire initiation'],
  ['awaiting_user', 'Awaiting deposit'],
  ['awaiting_payment', 'Awaiting deposit'],
  ['processing', 'Pending bank clearing'],
  ['settled', 'Completed'],
]);

export const statusLabel = (row: AgentTransaction): string => {
  const status = (row.status ?? '').toLowerCase();
  const told = row.isPaymentOrder ? ORDER_STATUSES.get(status) : undefined;
  if (told) return told;
  if (status) return status[0]!.toUpperCase() + status.slice(1).replace(/_/g, ' ');
  return isSettlement(row) ? 'Success' : 'Unknown';
};

const PENDING = ['initiated', 'processing', 'pending', 'awaiting_user', 'awaiting_payment'];
const FAILED = ['failed', 'cancelled', 'expired'];

export const statusTone = (status: string | undefined): StatusTone => {
  const text = (status ?? '').toLowerCase();
  if (PENDING.includes(text)) return 'pending';
  return FAILED.includes(text) ? 'failed' : 'success';
};

const SIGNS = new Map([
  ['incoming', '+'],
  ['outgoing', '-'],
]);

/** An amount with the sign of its direction, whatever sign it came with. */
const signed = (sign: string, amount: number | undefined, symbol: string) =>
  amount === undefined
    ? UNKNOWN_AMOUNT
    : `${sign}${formatDecimals(sign ? Math.abs(amount) : amount, 3)} ${symbol}`.trim();

/** The signed amount of a row; for a swap, that of the token which came in. */
export const formatTransactionAmount = (
  row: AgentTransaction,
  symbol: string,
  symbolFor?: SymbolFor,
): string => {
  const legs = symbolFor && swapLegs(row);
  if (legs) return signed('+', legs.to.amount, symbolFor(legs.to.tokenId));
  return signed(SIGNS.get(row.direction ?? '') ?? '', parseAmount(row.amount), row.amountUnit || symbol);
};

/** The amount that a swap has taken from the wallet. */
export const formatSwapSpent = (row: AgentTransaction, symbolFor: SymbolFor): string | null => {
  const legs = swapLegs(row);
  return legs && signed('-', legs.from.amount, symbolFor(legs.from.tokenId));
};

export const explorerUrl = (transactionId: string): string => {
  const network = AGENTS_CHAIN_ID === 295 ? 'mainnet' : 'testnet';
  const id = transactionId.startsWith('0.0.') ? transactionId.replace('@', '-') : transactionId;
  return `${HEDERA_EXPLORER_URL}/${network}/transaction/${encodeURIComponent(id).replace(/%40/g, '@')}`;
};

/** An order without a transaction hash has only its own id, which no explorer knows. */
export const hasExplorerLink = ({ transactionId, id, isPaymentOrder }: AgentTransaction) =>
  Boolean(HEDERA_EXPLORER_URL && transactionId) && !(isPaymentOrder && transactionId === id);
