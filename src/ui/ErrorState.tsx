/*
 * Draws an alert block with an icon, a title, a message and up to two buttons, for a whole page or
 * a part of one. A button appears only when its handler is given, so the caller decides which ways
 * on there are. The outer view carries the alert props, the entrance style and the ref through
 * which a needed part can be scrolled to.
 */
import { Animated, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { hp, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ALERT } from '@/platform/toldAtOnce';
import { useNeededPart } from './FormScrollView';
import { PAGE_MARGIN } from './pageFrame';
import { PrimaryButton } from './PrimaryButton';
import { SecondaryButton } from './SecondaryButton';
import { useEntrance } from './useEntrance';

const MARK = 56;
/**
 * Grows with the window's height: where `hp(2)` is 16, the tile is 56 + 2 * 16 = 88 points on each
 * side.
 */
const TILE = MARK + 2 * hp(2);
const SMALL_MARK = 28;
const SMALL_TILE = 52;

interface ErrorStateProps {
  title?: string;
  message?: string;
  onRetry?: () => void;
  retryTitle?: string;
  /**
   * Undefined leaves the button out; `ErrorBoundary` relies on this when there is no screen to go
   * back to.
   */
  onBack?: () => void;
  /** Whether only a part of the page could not be loaded: then it takes no more room than it needs. */
  isPart?: boolean;
  /** Whether the person can't go on without what is missing: then the page scrolls to it. */
  isNeeded?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** Shown instead of what could not be loaded. */
export const ErrorState = ({
  title = 'Something went wrong',
  message = "We're having trouble loading this right now. Please try again.",
  onRetry,
  retryTitle = 'Retry',
  onBack,
  isPart = false,
  isNeeded = false,
  style,
}: ErrorStateProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const entrance = useEntrance(15, 500);
  // The hook is called whether or not the part is needed, since hooks must run in the same order
  // on each render; the flag is handed to it instead.
  const whole = useNeededPart(isNeeded);
  return (
    <Animated.View
      ref={whole}
      {...ALERT}
      style={[styles.block, isPart ? styles.part : styles.whole, style, entrance]}
    >
      <View style={[styles.tile, isPart && styles.smallTile]}>
        <Ionicons name="alert-circle-outline" size={isPart ? SMALL_MARK : MARK} color={colors.error} />
      </View>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.message}>{message}</Text>
      {onRetry ? (
        <PrimaryButton
          title={retryTitle}
          activeOpacity={0.8}
          buttonStyle={[styles.button, isPart && styles.lastButton]}
          onPress={onRetry}
        />
      ) : null}
      {onBack ? <SecondaryButton title="Go Back" buttonStyle={styles.second} onPress={onBack} /> : null}
    </Animated.View>
  );
};

/**
 * `smallTile` and `lastButton` stand after the styles they alter in their lists, so they win. The
 * negative top margin of `second` draws Go Back closer to the retry button. A part brings its own
 * side padding of `PAGE_MARGIN`, whereas a whole page gets its distance from the edges through the
 * block's greatest width.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  // As wide as what a page holds, also where nothing around it has margins.
  block: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: '100%',
    maxWidth: wp(100) - 2 * PAGE_MARGIN,
  },
  whole: { flex: 1, minHeight: panelHeight(40) },
  part: { paddingHorizontal: PAGE_MARGIN, paddingVertical: spacing.xxl },
  tile: {
    width: TILE,
    height: TILE,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: spacing.lg,
    borderRadius: 16,
    backgroundColor: `${colors.error}15`,
  },
  smallTile: { width: SMALL_TILE, height: SMALL_TILE, marginBottom: spacing.md },
  title: {
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    textAlign: 'center',
  },
  message: {
    maxWidth: wp(80),
    marginTop: spacing.sm,
    color: colors.text,
    fontSize: typography.sizes.md,
    lineHeight: hp(2.6),
    opacity: 0.6,
    textAlign: 'center',
  },
  button: { alignSelf: 'stretch' },
  lastButton: { marginBottom: 0 },
  second: { alignSelf: 'stretch', marginTop: -spacing.sm },
}));
