/** The cache keys of the legacy transfer history. */
export const transactionQueryKeys = {
  all: ['transactions'] as const,
  /** Every page of it. */
  activity: () => ['transactions', 'activity'] as const,
  list: (page: number) => ['transactions', 'activity', 'list', { page }] as const,
};
