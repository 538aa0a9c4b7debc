const userPart = (userId?: string | null) => userId ?? '__anon__';

/**
 * The keys of all reads of agent mode begin with one word, so that all can be repeated at once after money has
 * moved.
 */
export const agentsKeys = {
  all: ['agents'] as const,
  userId: () => ['agents', 'user-id'] as const,
  assets: (userId?: string | null) => ['agents', 'assets', userPart(userId)] as const,
  rates: () => ['agents', 'usd-rates'] as const,
  catalog: () => ['agents', 'token-catalog'] as const,
  locked: (userId?: string | null) => ['agents', 'locked', userPart(userId)] as const,
};

/** The key of the names that are for sale, and of the searches in them. */
export const PREMIUM_NAMES = ['agents', 'premium-names'] as const;

export const fundKeys = {
  wallet: (userId?: string | null) => ['agents', 'wallet', userPart(userId)] as const,
  usdcReady: (walletId?: string) => ['agents', 'usdc-associated', walletId ?? '__none__'] as const,
  fees: () => ['agents', 'fees'] as const,
  deposits: (userId?: string | null) => ['agents', 'deposits', userPart(userId)] as const,
};

export const historyKeys = {
  transactions: (userId?: string | null) => ['agents', 'transactions', userPart(userId)] as const,
  orders: (userId?: string | null) => ['agents', 'payment-orders', userPart(userId)] as const,
};
