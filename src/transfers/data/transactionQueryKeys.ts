/** The cache keys of the legacy transfer history. */
export const transactionQueryKeys = {
  all: ['transactions'] as const,
  /** The key of all pages. */
  activity: () => ['transactions', 'activity'] as const,
  /** The key of the whole history, as far as a screen has loaded it. */
  history: () => ['transactions', 'activity', 'history'] as const,
  list: (page: number) => ['transactions', 'activity', 'list', { page }] as const,
};
