/** They lie under the root of agent mode, so that every movement of money refreshes them. */
export const withdrawKeys = {
  available: (walletAddress?: string) =>
    ['agents', 'offramp-available', walletAddress ?? '__none__'] as const,
  coverage: () => ['agents', 'offramp-coverage'] as const,
  recipients: (country: string, currency: string, method: string) =>
    ['agents', 'recipients', country, currency, method] as const,
  fxRates: () => ['agents', 'fx-rates'] as const,
  swapFees: () => ['agents', 'swap-fees'] as const,
};
