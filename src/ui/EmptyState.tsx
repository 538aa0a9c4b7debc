/*
 * Draws a centred icon tile with a title, a subtitle and optional children, and fades the looks
 * between two sizes: one that fills a page and one for a part of it. The entrance style is applied
 * to the outer view, so the whole block moves as one.
 */
import type { ReactNode } from 'react';
import { Animated, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { hp, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { useEntrance } from './useEntrance';

const MARK = 64;
/**
 * The icon plus the same room on either side: where `hp(2)` is 16, the tile is 64 + 2 * 16 = 96
 * wide and high.
 */
const TILE = MARK + 2 * hp(2);
const SMALL_MARK = 28;
/**
 * Leaves (52 - 28) / 2 = 12 points around the small icon, whatever the window's height.
 */
const SMALL_TILE = 52;

interface EmptyStateProps {
  /**
   * Left out, this and the subtitle fall back on the default texts; an empty string drops the line
   * altogether.
   */
  title?: string;
  subtitle?: string;
  icon?: IconName;
  /**
   * Takes the place of `icon`, which then has no effect. Its size is the caller's matter, as
   * `isPart` shrinks only the tile around it.
   */
  iconComponent?: ReactNode;
  /** Whether only a part of the page is empty: then it takes no more room than it needs. */
  isPart?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  animationDelay?: number;
  children?: ReactNode;
}

/** Shown instead of a list that has nothing in it. */
export const EmptyState = ({
  title = 'Nothing here yet',
  subtitle = 'Get started by creating something new',
  icon = 'folder',
  iconComponent,
  isPart = false,
  containerStyle,
  animationDelay = 0,
  children,
}: EmptyStateProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // Comes last in the style list, so what it sets wins over `containerStyle`.
  const entrance = useEntrance(20, 600, animationDelay);
  return (
    <Animated.View style={[styles.block, isPart ? styles.part : styles.whole, containerStyle, entrance]}>
      <View style={styles.column}>
        <View style={[styles.tile, isPart && styles.smallTile]}>
          {iconComponent ?? <Ionicons name={icon} size={isPart ? SMALL_MARK : MARK} color={colors.primary} />}
        </View>
        {title ? <Text style={styles.title}>{title}</Text> : null}
        {subtitle ? <Text style={styles.subtitle}>{subtitle}</Text> : null}
        {children ? <View style={styles.children}>{children}</View> : null}
      </View>
    </Animated.View>
  );
};

/**
 * The tile's tint appends two hex digits of alpha to the primary colour, which works only while
 * the theme writes that colour with six hex digits.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  block: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: wp(4),
  },
  whole: { flex: 1, minHeight: panelHeight(50), paddingVertical: hp(2.2) },
  part: { paddingVertical: spacing.xxl },
  column: { alignItems: 'center', width: '100%', maxWidth: wp(85) },
  tile: {
    width: TILE,
    height: TILE,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: spacing.lg,
    borderRadius: 16,
    backgroundColor: `${colors.primary}15`,
  },
  smallTile: { width: SMALL_TILE, height: SMALL_TILE, marginBottom: spacing.md },
  title: {
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    letterSpacing: -0.3,
    textAlign: 'center',
  },
  subtitle: {
    marginTop: spacing.sm,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.medium,
    lineHeight: hp(2.8),
    opacity: 0.7,
    textAlign: 'center',
  },
  children: { width: '100%', marginTop: spacing.lg },
}));
