/*
 * Holds the look that several checkout views have in common: the white panel, the text sizes, rows
 * and links. Views put their own styles after these in a style array to override single values, so
 * a change here reaches each of them except where they do so. Links are at least 44 high to stay
 * easy to tap.
 */
import { StyleSheet } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { CK } from '../kit/colors';

const { typography } = theme;

/** The styles that the steps of the checkout share. */
export const checkoutStyles = StyleSheet.create({
  step: { gap: hp(1.8) },
  panel: {
    gap: hp(1.4),
    padding: wp(4),
    borderWidth: 1,
    borderColor: CK.border,
    borderRadius: 18,
    backgroundColor: '#FFFFFF',
  },
  label: { color: CK.text, fontSize: typography.sizes.md, fontWeight: '700' },
  text: { color: CK.textMuted, fontSize: typography.sizes.base, lineHeight: hp(2.3) },
  small: { color: CK.textMuted, fontSize: typography.sizes.sm },
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: wp(2.5) },
  link: { justifyContent: 'center', minHeight: 44 },
  linkText: { fontSize: typography.sizes.md, fontWeight: '700' },
  avatar: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderRadius: 22,
  },
  overline: {
    flexShrink: 1,
    color: 'rgba(255,255,255,0.85)',
    fontSize: typography.sizes.sm,
    fontWeight: '700',
    letterSpacing: 0.8,
  },
});
