/*
 * Holds the theme-dependent styles of the dashboard's cards and page, which the loading
 * placeholder uses too. `CARD_SIDE` is exported beside the hook because the chart's width is
 * worked out in numbers and has to take off the same padding that `volume` applies.
 */
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

/** The margins at the sides of the chart's card. */
export const CARD_SIDE = 8;

/**
 * Two actions with a basis of 40% share a line and grow to fill it. `sumLine` has the same least
 * height whether it holds the placeholder or the sum, which limits the jump when the balance
 * arrives. `noChart` leaves its size to the component.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  page: { gap: spacing.lg },
  card: whiteCard,

  balance: { alignItems: 'center', padding: spacing.px.xl },
  badge: {
    width: 56,
    height: 56,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 28,
    backgroundColor: colors.primaryLight,
  },
  label: { marginTop: spacing.md, color: colors.textMuted, fontSize: typography.sizes.base },
  sumLine: { minHeight: hp(5.2), justifyContent: 'center' },
  local: { color: colors.textMuted, fontSize: typography.sizes.md, fontVariant: ['tabular-nums'] },
  actions: { alignSelf: 'stretch', flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginTop: spacing.lg },
  action: { flexGrow: 1, flexBasis: '40%' },

  volume: { paddingHorizontal: CARD_SIDE, paddingTop: spacing.lg, paddingBottom: CARD_SIDE },
  heading: {
    marginBottom: spacing.md,
    marginLeft: CARD_SIDE,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  noChart: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surfaceAlt,
  },
  noChartText: { color: colors.textMuted, fontSize: typography.sizes.base },

  tiles: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: spacing.md },
}));

/** The looks of the store dashboard. */
export const useStoreDashboardStyles = () => useStyles(createStyles);
