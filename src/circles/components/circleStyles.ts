/*
 * Gives the circle screens one set of styles for cards and text, built from the theme's font sizes
 * and the colours in tovik. Components put these first in a style array and their own after them,
 * so the local values win where both set the same key.
 */
import { StyleSheet } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { tovik } from './kit/tovik';

const { typography } = theme;

/** What the cards of all circle screens have in common. */
export const shared = StyleSheet.create({
  card: { padding: 16, borderRadius: 20, backgroundColor: tovik.ink2 },
  pressed: { opacity: 0.85 },
  section: {
    marginTop: hp(0.8),
    color: tovik.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  title: {
    color: tovik.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  name: { color: tovik.text, fontSize: typography.sizes.md, fontWeight: '700' },
  body: { color: tovik.mute, fontSize: typography.sizes.md, lineHeight: hp(2.4) },
  small: { color: tovik.mute, fontSize: typography.sizes.base },
  centered: { textAlign: 'center' },
});
