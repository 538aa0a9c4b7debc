/** The cache keys of the legacy transfer history. */
export const transactionQueryKeys = {
  all: ['transactions'] as const,
  /** The key of all pages. */
  activity: () => ['transactions', 'activity'] as const,
  list: (page: number) => ['transactions', 'activity', 'list', { page }] as const,
};
