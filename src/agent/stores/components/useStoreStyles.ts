import { StyleSheet } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors, typography }) => ({
  card: {
    padding: wp(4),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    borderRadius: 16,
    backgroundColor: colors.surface,
  },
  cardTitle: { color: colors.text, fontSize: typography.sizes.lg, fontWeight: '700' },
  /** A heading between cards. */
  section: {
    marginTop: hp(1),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  strong: { color: colors.text, fontSize: typography.sizes.md, fontWeight: '700' },
  muted: { color: colors.textMuted, fontSize: typography.sizes.base, lineHeight: hp(2.4) },
  hint: { color: colors.textMuted, fontSize: typography.sizes.sm },
  label: { color: colors.textMuted, fontSize: typography.sizes.base, fontWeight: '600' },
  link: { color: colors.primary, fontSize: typography.sizes.md, fontWeight: '700' },
  error: { color: colors.error, fontSize: typography.sizes.base, lineHeight: hp(2.1) },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: hp(1.4), backgroundColor: colors.border },
  row: { flexDirection: 'row', alignItems: 'center' },
  notice: {
    flexDirection: 'row',
    gap: wp(3),
    padding: wp(3.5),
    borderRadius: 12,
    backgroundColor: colors.surfaceAlt,
  },
  noticeTitle: { color: colors.text, fontSize: typography.sizes.base, fontWeight: '700' },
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
