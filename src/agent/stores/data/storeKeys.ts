/*
 * Builds the cache keys for store data from plain arguments and without state, so equal arguments
 * give equal keys wherever they are built. The order of the parts is a contract: moving one
 * changes which reads a refresh by a shorter key reaches.
 */
import { agentsKeys } from '@/agent/core/data/keys';

type UserId = string | null | undefined;

const all = [...agentsKeys.all, 'stores'] as const;

/**
 * Every key begins with a shorter one, which stands for all reads that belong together: those of one store, of
 * one store's payments, of all lists, of agent mode.
 */
export const storeKeys = {
  all,
  lists: () => [...all, 'list'] as const,
  // Without a user the list gets a key of its own, apart from any user's list.
  list: (userId: UserId) => [...all, 'list', userId ?? '__anon__'] as const,
  store: (storeId: string) => [...all, 'store', storeId] as const,
  allPayments: (storeId: string) => [...all, 'payments', storeId] as const,
  // For store 's' without filters the key ends in 'payments', 's', 'all', ''; allPayments stops at
  // 's' and so covers each filter.
  payments: (storeId: string, status?: string, q = '') =>
    [...all, 'payments', storeId, status ?? 'all', q] as const,
  newestPayments: (storeId: string, status?: string, q = '') =>
    [...all, 'payments', storeId, status ?? 'all', q, 'newest'] as const,
  payment: (storeId: string, paymentId: string) => [...all, 'payment', storeId, paymentId] as const,
  refunds: (storeId: string, paymentId: string) => [...all, 'refunds', storeId, paymentId] as const,
  // Lies beneath refunds, so a prefix match on a payment's refunds takes it in too.
  refundConfirmation: (storeId: string, paymentId: string) =>
    [...all, 'refunds', storeId, paymentId, 'confirmation'] as const,
  payouts: (storeId: string) => [...all, 'payouts', storeId] as const,
  payoutConfirmation: (storeId: string) => [...all, 'payouts', storeId, 'confirmation'] as const,
  invoices: (storeId: string) => [...all, 'invoices', storeId] as const,
  integrations: (storeId: string) => [...all, 'integrations', storeId] as const,
  members: (storeId: string) => [...all, 'members', storeId] as const,
  sales: (storeId: string, range?: string) => [...all, 'sales', storeId, range ?? 'all'] as const,
  setupCounts: (storeId: string) => [...all, 'setup-counts', storeId] as const,
};
