import type { BadgeTone } from '@/agent/core/components/StatusBadge';
import { toAmount } from '@/agent/core/rules/numbers';
import {
  AGENTS_API_URL,
  AGENTS_CHAIN_ID,
  AGENTS_WEB_URL,
  HEDERA_EXPLORER_URL,
} from '@/core/config/appConfig';
import type { AgentStore, AgentStoreRole, StorePayment, StorePaymentPage } from '../data/records';
import { DASH, formatStoreMoney } from './storeMoney';

export interface Badge {
  label: string;
  tone: BadgeTone;
}

export const ACTIVITY_PAGE_SIZE = 25;

export const PAYMENT_FILTERS: { label: string; value: string | undefined }[] = [
  { label: 'All', value: undefined },
  { label: 'Settled', value: 'settled' },
  { label: 'Pending', value: 'otp_sent' },
  { label: 'Refunded', value: 'refunded' },
  { label: 'Failed', value: 'failed' },
  { label: 'Created', value: 'created' },
];

export const isOwner = (role?: AgentStoreRole) => role === 'owner';

/** Whether a role may issue invoices, change Pay Buttons and the team, and see payouts. */
export const canWrite = (role?: AgentStoreRole) => role === 'owner' || role === 'manager';

export const isInactive = (store?: AgentStore): boolean => store?.status?.toLowerCase() === 'inactive';

const capitalised = (status = '') => {
  const words = status.replace(/_/g, ' ');
  return words.charAt(0).toUpperCase() + words.slice(1);
};

/**
 * Makes a function that finds the badge of a state; a state that is not in the list is shown in its own words.
 */
const badges =
  (known: Record<string, [label: string, tone: BadgeTone]>, otherTone: BadgeTone) =>
  (status = ''): Badge => {
    const [label, tone] = (Object.hasOwn(known, status) && known[status]) || [capitalised(status), otherTone];
    return { label, tone };
  };

export const storeStatusBadge = badges(
  { active: ['Active', 'success'], inactive: ['Inactive', 'neutral'], '': ['Pending', 'warning'] },
  'warning',
);

const ROLES: Record<AgentStoreRole, Badge> = {
  owner: { label: 'Owner', tone: 'info' },
  manager: { label: 'Manager', tone: 'success' },
  staff: { label: 'Staff', tone: 'neutral' },
};

export const roleBadge = (role: AgentStoreRole = 'staff'): Badge => ROLES[role];

const paymentBadge = badges(
  {
    settled: ['Settled', 'success'],
    otp_sent: ['Pending', 'warning'],
    refunded: ['Refunded', 'info'],
    failed: ['Failed', 'danger'],
    expired: ['Expired', 'neutral'],
    created: ['Created', 'neutral'],
  },
  'neutral',
);

export const paymentStatus = ({ status, refundedUsd }: StorePayment): Badge =>
  status !== 'refunded' && toAmount(refundedUsd) > 0
    ? { label: 'Partly refunded', tone: 'info' }
    : paymentBadge(status);

export const invoiceStatus = badges(
  { paid: ['Paid', 'success'], open: ['Open', 'warning'], void: ['Canceled', 'neutral'] },
  'neutral',
);

/** A refund in a state that is not in the list has not failed: told so, it would be paid a second time. */
export const refundStatus = badges(
  {
    completed: ['Refunded', 'success'],
    pending: ['In progress', 'warning'],
    failed: ['Failed', 'danger'],
    '': ['Unknown', 'neutral'],
  },
  'neutral',
);

export const payoutStatus = badges(
  { completed: ['Completed', 'success'], pending: ['Pending', 'warning'], failed: ['Failed', 'danger'] },
  'neutral',
);

/** The name of the payer. */
export const payerLabel = ({ payerName, payerAccount, payerUserExtId }: StorePayment): string =>
  payerName && payerAccount
    ? `${payerName} (${payerAccount})`
    : payerName || payerAccount || payerUserExtId || 'Unknown payer';

/** The number of payments to skip for the next page; nothing if there is none. */
export const nextOffset = (pages: StorePaymentPage[]): number | undefined => {
  const last = pages.at(-1);
  if (!last || last.payments.length === 0) return undefined;
  const loaded = pages.reduce((count, { payments }) => count + payments.length, 0);
  // When the server does not tell the total, a full page is taken to have another one behind it.
  const hasMore = last.total ? loaded < last.total : last.payments.length >= ACTIVITY_PAGE_SIZE;
  return hasMore ? loaded : undefined;
};

/** The page of a transaction on the public explorer; nothing in a build without an explorer. */
export const hashscanTx = (txId?: string): string | undefined => {
  if (!txId || !HEDERA_EXPLORER_URL) return undefined;
  const network = AGENTS_CHAIN_ID === 296 ? 'testnet' : 'mainnet';
  return `${HEDERA_EXPLORER_URL}/${network}/transaction/${encodeURIComponent(txId)}`;
};

/** The address of a page on the site of the agents back end. */
export const agentsWebUrl = (path: string): string =>
  (/^https?:\/\/[^/]+/i.exec(AGENTS_API_URL)?.[0] ?? AGENTS_WEB_URL) + path;

/** The address of a logo, if it is safe: none is loaded over plain http. */
export const safeLogo = (url?: string): string | undefined =>
  url && /^https:\/\//i.test(url) ? url : undefined;

/** Whether the total balance is an estimate: several currencies are added up at the rates of the day. */
export const balanceIsEstimate = ({ balances }: AgentStore): boolean =>
  balances.filter(({ balance }) => Number(balance) > 0).length > 1;

const UNAVAILABLE = 'Unavailable';

export const storeBalanceLabel = (store: AgentStore): string => {
  const { totalBalance, totalBalanceCurrency, primaryCurrency, balanceUsd } = store;
  if (totalBalance === null) return UNAVAILABLE;
  const total = formatStoreMoney(totalBalance, totalBalanceCurrency || primaryCurrency || 'USDq');
  if (total) return balanceIsEstimate(store) ? `≈ ${total}` : total;
  if (balanceUsd === null) return UNAVAILABLE;
  return formatStoreMoney(balanceUsd, 'USDq') ?? DASH;
};

const NOTHING_SOLD = /^0([.,]0+)?\s/;

/**
 * The sales of the last 30 days. Since they are added up at the rates of the day they are an estimate, except
 * for a zero.
 */
export const storeSalesLabel = ({ sales30d, sales30dCurrency, primaryCurrency }: AgentStore): string => {
  const sales = formatStoreMoney(sales30d, sales30dCurrency || primaryCurrency || 'USDq');
  if (!sales) return DASH;
  return NOTHING_SOLD.test(sales) ? sales : `≈ ${sales}`;
};

/** The part of a typed text that an order id can have. */
export const sanitizeOrderId = (text: string): string =>
  text
    .replace(/\s+/g, '-')
    .replace(/[^A-Za-z0-9\-_#/]/g, '')
    .slice(0, 40);

export const isPersonsEmail = (text: string): boolean => /^[^\s@]+@[^\s@]+\.[^\s@]{2,}$/.test(text.trim());
