/** The columns of the payments, shared by their header. A long amount takes its room from the details. */
export const COLUMNS = {
  date: { width: '22%' },
  details: { flex: 1 },
  amount: { minWidth: '16%', textAlign: 'right' },
} as const;
