/**
 * The columns of the payments, the same for their header. A long amount takes room from the column of details.
 */
export const COLUMNS = {
  date: { width: '22%' },
  details: { flex: 1 },
  amount: { minWidth: '16%', textAlign: 'right' },
} as const;
