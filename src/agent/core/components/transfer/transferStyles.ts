/*
 * Holds the token pill, card, link area and divider styles for screens that move money, built from
 * the theme and read through one hook. The card margin is exported as well, because page layout
 * has to reckon with it.
 */
import { StyleSheet } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { raised } from '@/ui/cardTokens';

/** Above and below each card. */
export const CARD_MARGIN = hp(0.8);

/**
 * The card must keep CARD_MARGIN as its vertical margin: TransferScreen subtracts the same
 * constant from its top padding when a page begins with a card.
 */
const createStyles = themed(({ colors, typography }) => ({
  tokenPill: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: wp(3.5),
    borderRadius: 999,
    backgroundColor: colors.surface,
    ...raised(colors.dark),
  },
  tokenPillText: { color: colors.text, fontSize: typography.sizes.md, fontWeight: '700' },
  linkArea: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  card: {
    marginVertical: CARD_MARGIN,
    borderRadius: 18,
    backgroundColor: colors.surface,
    ...raised(colors.dark),
  },
  divider: { height: StyleSheet.hairlineWidth, backgroundColor: colors.border },
}));

/** The looks that screens which move money share. */
export const useTransferStyles = () => useStyles(createStyles);
