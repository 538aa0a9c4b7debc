import { StyleSheet } from 'react-native';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors }) => ({
  card: {
    padding: wp(4),
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: colors.border,
    borderRadius: 16,
    backgroundColor: colors.surface,
  },
  cardTitle: { color: colors.text, fontSize: hp(1.9), fontWeight: '700' },
  /** A heading between cards. */
  section: { marginTop: hp(1), color: colors.text, fontFamily: 'MontserratBold', fontSize: hp(2) },
  strong: { color: colors.text, fontSize: hp(1.75), fontWeight: '700' },
  muted: { color: colors.textMuted, fontSize: hp(1.65), lineHeight: hp(2.4) },
  hint: { color: colors.textMuted, fontSize: legible(hp(1.45)) },
  label: { color: colors.textMuted, fontSize: hp(1.5), fontWeight: '600' },
  link: { color: colors.primary, fontSize: hp(1.7), fontWeight: '700' },
  error: { color: colors.error, fontSize: hp(1.55), lineHeight: hp(2.1) },
  divider: { height: StyleSheet.hairlineWidth, marginVertical: hp(1.4), backgroundColor: colors.border },
  row: { flexDirection: 'row', alignItems: 'center' },
  notice: {
    flexDirection: 'row',
    gap: wp(3),
    padding: wp(3.5),
    borderRadius: 12,
    backgroundColor: colors.surfaceAlt,
  },
  noticeTitle: { color: colors.text, fontSize: hp(1.65), fontWeight: '700' },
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
