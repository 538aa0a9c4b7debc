import { theme } from './theme';

/** A green that is dark enough to read on white. */
export const MONEY_IN = '#047857';

/** The colours of states in texts, where the theme's own green and amber would be hard to read. */
export const STATUS_COLORS = {
  success: MONEY_IN,
  pending: theme.colors.warnignTextDark,
  failed: theme.colors.error,
} as const;
