/*
 * Shows a failed load as a centred block of icon, message and Try Again button. It keeps no state:
 * the caller supplies the text, does the loading and tells when a new try is running.
 */
import { Text, View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { PrimaryButton } from '@/ui/PrimaryButton';

interface LoadFailureProps {
  message: string;
  /**
   * Goes to the button as its loading state; left out, the button gets undefined and counts as
   * idle.
   */
  isTrying?: boolean;
  onRetry: () => void;
}

/** Stands in the place of transfers that could not be loaded. */
export const LoadFailure = ({ message, isTrying, onRetry }: LoadFailureProps) => {
  const styles = useStyles(createStyles);
  return (
    <View role="alert" style={styles.block}>
      <Ionicons name="alert-circle-outline" size={48} color="#F87171" />
      <Text style={styles.message}>{message}</Text>
      <PrimaryButton title="Try Again" loading={isTrying} buttonStyle={styles.button} onPress={onRetry} />
    </View>
  );
};

/**
 * Defined below the component that uses it, which works because the component first runs after the
 * whole module has been evaluated.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  block: { alignItems: 'center', padding: spacing.px.xl },
  message: {
    marginVertical: spacing.md,
    color: colors.error,
    fontSize: typography.sizes.md,
    textAlign: 'center',
  },
  button: { alignSelf: 'stretch', marginVertical: spacing.xs },
}));
