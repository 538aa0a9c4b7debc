import { hp, panelHeight } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { whiteCard } from '@/ui/pageFrame';

const createStyles = themed(({ colors, borderRadius }) => ({
  avatar: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: panelHeight(11),
    height: panelHeight(11),
    borderRadius: panelHeight(5.5),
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
    paddingHorizontal: 16,
    ...whiteCard,
  },
  // A value that does not fit beside its label gets a line of its own, and begins at the left there.
  pair: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignContent: 'center',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: 16,
    minHeight: 48,
    paddingVertical: 8,
  },
  label: { color: colors.textMuted, fontSize: 15 },
  value: {
    maxWidth: '100%',
    color: colors.text,
    fontSize: 15,
    fontWeight: '600',
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 14,
    minHeight: 56,
    paddingVertical: 10,
  },
  line: { borderTopWidth: 1, borderTopColor: colors.divider },
  // The value goes below the title where it would leave less room than a long word needs.
  rowTexts: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 14 },
  rowText: {
    flexGrow: 1,
    flexShrink: 1,
    color: colors.text,
    fontSize: 15,
    fontWeight: '500',
    lineHeight: 21,
  },
  rowValue: { flexShrink: 1, color: colors.textMuted, fontSize: 15 },
  modalText: {
    marginBottom: 8,
    color: colors.textMuted,
    fontSize: 15,
    lineHeight: 22,
  },
  modalButton: { alignSelf: 'center', marginTop: 16, borderRadius: borderRadius.md },
}));

/** The looks of the account settings and of their modals. */
export const useSettingsStyles = () => useStyles(createStyles);
