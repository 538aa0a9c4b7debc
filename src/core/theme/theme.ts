/*
 * Works out the design tokens once, when the module is loaded, and gathers them in one object. The
 * order of the constants matters: colours feed the shadows, and colours, shadows and radii feed
 * the component styles at the end. Sizes go through hp and wp, which use the window measured at
 * start, so the tokens are plain numbers that do not follow a later resize.
 */
import { monospace } from '@/platform/monospace';
import { Colors } from './Colors';
import { hp, legible, wp } from './size';

const colors = {
  primary: Colors.purple,
  primaryLight: '#E0E7FF',
  primaryDark: '#4F46E5',
  onPrimary: '#FFFFFF',
  secondary: '#6366F1',
  secondaryLight: '#EDE9FE',
  accent: '#EC4899',
  success: '#10B981',
  successLight: '#D1FAE5',
  warning: '#F59E0B',
  warnignTextDark: '#92400E',
  warningLight: '#FEF3C7',
  error: '#EF4444',
  errorLight: '#FEF2F2',
  dark: '#1F2937',
  darkGray: '#374151',
  gray: '#6B7280',
  lightGray: '#9CA3AF',
  border: '#E2E8F0',
  divider: '#F1F5F9',
  text: '#1E293B',
  textMuted: '#64748B',
  textInverse: '#FFFFFF',
  white: '#FFFFFF',
  background: '#FFF',
  surface: '#FFFFFF',
  surfaceAlt: '#F1F5F9',
  overlay: 'rgba(15, 23, 42, 0.6)',
  focusBg: '#F0F4FF',
  hoverBg: '#F8FAFC',
  disabledBg: '#F3F4F6',
} as const;

/**
 * hp counts from a height of at least 800, where xs would be 10.4 and sm 11.2; legible lifts both
 * to 12. From base on, 12.8 at that height, no floor is needed. The weights stay literal types
 * through `as const`, as React Native's fontWeight does not take any string.
 */
const typography = {
  fontFamilyDisplay: 'System',
  fontFamilyBody: 'System',
  fontFamilyMono: monospace,
  sizes: {
    xs: legible(hp(1.3)),
    sm: legible(hp(1.4)),
    base: hp(1.6),
    md: hp(1.7),
    lg: hp(1.9),
    xl: hp(2.2),
    xxl: hp(2.8),
  },
  weights: {
    light: '300',
    normal: '400',
    medium: '500',
    semibold: '600',
    bold: '700',
    extrabold: '800',
  },
  lineHeights: { tight: hp(1.8), normal: hp(2.4), relaxed: hp(3), loose: hp(3.6) },
  letterSpacing: { tighter: -0.5, tight: -0.3, normal: 0, wide: 0.3, wider: 0.5 },
} as const;

/**
 * The named steps follow the window's height, while unit and px follow its width. In a window 400
 * wide px.lg is 16; from 600 on, wp counts from 360 and gives about 14.4.
 */
const spacing = {
  unit: wp(1),
  xs: hp(0.5),
  sm: hp(1),
  md: hp(1.5),
  lg: hp(2),
  xl: hp(2.2),
  xxl: hp(2.5),
  xxxl: hp(3),
  px: { xs: wp(2), sm: wp(2.5), md: wp(3), lg: wp(4), xl: wp(5) },
} as const;

/**
 * iOS draws from the colour, offset, opacity and radius, Android from the elevation, so each level
 * sets both. A positive height moves the shadow down.
 */
const shadow = (height: number, shadowOpacity: number, shadowRadius: number, elevation: number) => ({
  shadowColor: colors.primary as string,
  shadowOffset: { width: 0, height },
  shadowOpacity,
  shadowRadius,
  elevation,
});

/**
 * `none` carries the same keys as the other levels, so spreading it over a style also switches off
 * a shadow set earlier. Its transparent colour has to come after the spread to win.
 */
const shadows = {
  subtle: shadow(2, 0.08, 6, 2),
  medium: shadow(4, 0.12, 8, 4),
  strong: shadow(8, 0.25, 12, 8),
  none: { ...shadow(0, 0, 0, 0), shadowColor: 'transparent' },
};

const borderRadius = { xs: 4, sm: 6, md: 8, lg: 12, xl: 16, xxl: 20, round: 24, full: 999 } as const;

const animations = {
  durations: { fast: 100, normal: 150, slow: 300, slower: 500 },
  easing: { ease: 'ease', easeIn: 'ease-in', easeOut: 'ease-out', easeInOut: 'ease-in-out' },
} as const;

/**
 * The four input states share this border width and padding, so a field keeps its size when it
 * gains focus or shows an error. The states spread it first and then override colours.
 */
const idleInput = {
  borderWidth: 1.5,
  borderColor: colors.border,
  backgroundColor: colors.white,
  paddingHorizontal: wp(4),
  paddingVertical: hp(1.6),
} as const;

/**
 * Gives the enabled and the disabled button the same box, so that switching between them moves
 * nothing.
 */
const buttonBox = {
  paddingVertical: hp(2),
  paddingHorizontal: wp(4),
  borderRadius: borderRadius.lg,
} as const;

const components = {
  input: {
    idle: idleInput,
    focused: {
      ...idleInput,
      borderColor: colors.primary,
      backgroundColor: colors.focusBg,
      ...shadows.subtle,
    },
    error: { ...idleInput, borderColor: colors.error, backgroundColor: colors.errorLight },
    disabled: { ...idleInput, backgroundColor: colors.disabledBg, opacity: 0.6 },
  },
  button: {
    primary: { ...buttonBox, backgroundColor: colors.primary, ...shadows.strong },
    primaryDisabled: { ...buttonBox, backgroundColor: colors.lightGray, opacity: 0.5 },
  },
  card: {
    elevated: {
      backgroundColor: colors.white,
      borderRadius: borderRadius.xl,
      borderWidth: 1.5,
      borderColor: colors.primaryLight,
      padding: wp(4.5),
      ...shadows.subtle,
    },
    flat: {
      backgroundColor: colors.white,
      borderRadius: borderRadius.lg,
      padding: wp(4),
      ...shadows.none,
    },
  },
} as const;

/** The app's one set of design tokens. Percentages became points when the app started. */
export const theme = {
  colors,
  typography,
  spacing,
  shadows,
  borderRadius,
  animations,
  components,
};

/**
 * Derived from the value, so a token added above is known to useTheme and the lookups at once.
 */
export type Theme = typeof theme;
