import { Animated, Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { hp, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { PrimaryButton } from './PrimaryButton';
import { SecondaryButton } from './SecondaryButton';
import { useEntrance } from './useEntrance';

interface ErrorStateProps {
  title?: string;
  message?: string;
  onRetry?: () => void;
  onBack?: () => void;
  /** The margins, for a page that has none of its own. */
  style?: StyleProp<ViewStyle>;
}

/** Shown instead of what could not be loaded. */
export const ErrorState = ({
  title = 'Something went wrong',
  message = "We're having trouble loading this right now. Please try again.",
  onRetry,
  onBack,
  style,
}: ErrorStateProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const entrance = useEntrance(15, 500);
  return (
    <Animated.View role="alert" style={[styles.block, style, entrance]}>
      <View style={styles.tile}>
        <Ionicons name="alert-circle-outline" size={56} color={colors.error} />
      </View>
      <Text style={styles.title}>{title}</Text>
      <Text style={styles.message}>{message}</Text>
      {onRetry ? (
        <PrimaryButton title="Retry" activeOpacity={0.8} buttonStyle={styles.button} onPress={onRetry} />
      ) : null}
      {onBack ? <SecondaryButton title="Go Back" buttonStyle={styles.second} onPress={onBack} /> : null}
    </Animated.View>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  block: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: panelHeight(40),
  },
  tile: {
    marginBottom: spacing.lg,
    padding: hp(2),
    borderRadius: 16,
    backgroundColor: `${colors.error}15`,
  },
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
  second: { alignSelf: 'stretch', marginTop: -spacing.sm },
}));
