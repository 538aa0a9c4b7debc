/** These keys begin like all of agent mode, so that the reads are repeated after each movement of money. */
export const withdrawKeys = {
  available: (walletAddress?: string) =>
    ['agents', 'offramp-available', walletAddress ?? '__none__'] as const,
  coverage: () => ['agents', 'offramp-coverage'] as const,
  recipients: (country: string, currency: string, method: string) =>
    ['agents', 'recipients', country, currency, method] as const,
  plan: (walletAddress: string | undefined, amount: string) =>
    ['agents', 'withdrawal-plan', walletAddress, amount] as const,
  quote: (country: string, currency: string, amount: string) =>
    ['agents', 'offramp-quote', country, currency, amount] as const,
  requirements: (quoteId = '') => ['agents', 'offramp-requirements', quoteId] as const,
  linkedCards: (userId?: string | null) => ['agents', 'linked-cards', userId ?? '__anon__'] as const,
  fxRates: () => ['agents', 'fx-rates'] as const,
  swapFees: () => ['agents', 'swap-fees'] as const,
};
