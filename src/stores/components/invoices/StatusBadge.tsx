/*
 * Draws a status as a pill in the colour that the caller chose, or nothing when the status is
 * missing or empty.
 */
import { View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Capitals } from '@/platform/Capitals';

interface StatusBadgeProps {
  status?: string;
  color: string;
}

/** A state in capitals on its colour. */
export const StatusBadge = ({ status, color }: StatusBadgeProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  if (!status) return null;
  // Compares colour values as they are written, so dark text appears only if the caller passes the
  // theme's own success or warning value.
  const isLight = color === colors.success || color === colors.warning;
  return (
    <View style={[styles.badge, { backgroundColor: color }]}>
      <Capitals style={[styles.text, isLight && styles.dark]}>{status}</Capitals>
    </View>
  );
};

/**
 * May stand below the component, which reads it only when rendering.
 */
const createStyles = themed(({ colors, typography, borderRadius }) => ({
  badge: { paddingHorizontal: 10, paddingVertical: 4, borderRadius: borderRadius.full },
  text: {
    color: colors.white,
    fontSize: typography.sizes.xs,
    fontWeight: typography.weights.bold,
    letterSpacing: 0.5,
  },
  dark: { color: colors.dark },
}));
