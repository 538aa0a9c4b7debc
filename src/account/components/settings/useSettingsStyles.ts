import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors, borderRadius }) => ({
  page: { flex: 1, paddingHorizontal: wp(5), paddingBottom: hp(4) },
  avatar: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: hp(11),
    height: hp(11),
    marginTop: hp(1),
    borderRadius: hp(5.5),
    backgroundColor: colors.primaryLight,
  },
  sectionTitle: {
    marginTop: hp(3),
    marginBottom: 10,
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: 15,
  },
  panel: {
    overflow: 'hidden',
    borderRadius: borderRadius.xl,
    backgroundColor: colors.surfaceAlt,
  },
  pair: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 48,
    paddingHorizontal: 16,
    paddingVertical: 8,
  },
  label: { flexShrink: 0, color: colors.textMuted, fontFamily: 'MontserratMedium', fontSize: 14 },
  value: {
    flexShrink: 1,
    minWidth: 0,
    color: colors.text,
    fontFamily: 'MontserratSemiBold',
    fontSize: 14,
    textAlign: 'right',
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    minHeight: 56,
    paddingHorizontal: 16,
    paddingVertical: 10,
  },
  line: { borderTopWidth: 1, borderTopColor: colors.border },
  rowText: {
    flex: 1,
    minWidth: 0,
    color: colors.text,
    fontFamily: 'MontserratMedium',
    fontSize: 14,
    lineHeight: 20,
  },
  rowValue: { color: colors.textMuted, fontFamily: 'MontserratSemiBold', fontSize: 14 },
  modalText: {
    marginBottom: 8,
    color: colors.textMuted,
    fontFamily: 'MontserratRegular',
    fontSize: 14,
    lineHeight: 21,
  },
  modalButton: { alignSelf: 'center', marginTop: 16 },
}));

/** The looks of the account settings and of their modals. */
export const useSettingsStyles = () => useStyles(createStyles);
