/*
 * Holds the styles that several store components have in common, such as the card around a payment
 * link, and hands them out through one hook. The colours come from the current theme.
 */
import { StyleSheet } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

/**
 * `search` has the same border, corners and background as `card`, but pads only its sides. A
 * change to the look of one usually belongs in the other too.
 */
const createStyles = themed(({ colors }) => ({
  card: {
    padding: wp(4),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    borderRadius: 16,
    backgroundColor: colors.surface,
  },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: hp(1.4), backgroundColor: colors.border },
  row: { flexDirection: 'row', alignItems: 'center' },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: wp(4),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    borderRadius: 16,
    backgroundColor: colors.surface,
  },
  /** The button below a list that loads more rows. */
  more: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
}));

/** The looks that the screens of stores share. */
export const useStoreStyles = () => useStyles(createStyles);
