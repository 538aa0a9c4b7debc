import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

const createStyles = themed(({ colors, typography: { sizes } }) => ({
  /** The title of a step or of a result. */
  heading: { color: colors.text, fontFamily: 'MontserratBold', fontSize: sizes.xxl },
  /** The title of a page with a way back, or of a step within a card. */
  subheading: { color: colors.text, fontFamily: 'MontserratBold', fontSize: sizes.xl },
  /** Stands over a group of cards. */
  section: { color: colors.text, fontFamily: 'MontserratBold', fontSize: sizes.lg },
  /** The title of a card. */
  title: { color: colors.text, fontSize: sizes.lg, fontWeight: '700' },
  strong: { color: colors.text, fontSize: sizes.md, fontWeight: '700' },
  /** One of several things to choose from or to open. */
  item: { color: colors.text, fontSize: sizes.md, fontWeight: '600' },
  /** What a step or a result has to say. */
  lead: { color: colors.textMuted, fontSize: sizes.md, lineHeight: hp(2.5) },
  /** What people should read before they go on. */
  body: { color: colors.text, fontSize: sizes.base, lineHeight: hp(2.3) },
  /** What there is to say of a card or row. */
  note: { color: colors.textMuted, fontSize: sizes.base, lineHeight: hp(2.3) },
  small: { color: colors.textMuted, fontSize: sizes.sm },
  /** The name of a field or of a group. */
  label: { color: colors.textMuted, fontSize: sizes.base, fontWeight: '600' },
  link: { color: colors.primary, fontSize: sizes.md, fontWeight: '700' },
  /** A link within a row or card. */
  smallLink: { color: colors.primary, fontSize: sizes.base, fontWeight: '700' },
  error: { color: colors.error, fontSize: sizes.base, lineHeight: hp(2.1) },
}));

/** The texts of agent mode, by what they are for. */
export const useTexts = () => useStyles(createStyles);
