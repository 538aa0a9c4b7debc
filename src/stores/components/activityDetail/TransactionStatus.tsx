/*
 * Picks one colour from the status and uses it for the dot, the text and, thinned, the background.
 */
import { Text, View } from 'react-native';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { useTheme } from '@/core/theme/ThemeContext';
import { useStoreActivityDetailStyles } from './useStoreActivityDetailStyles';

/** How far a transfer has come, as a badge. */
export const TransactionStatus = ({ status }: { status: string | undefined }) => {
  const styles = useStoreActivityDetailStyles();
  const { colors } = useTheme();
  // Keys are in lower case to match the lookup: "Completed" finds the success colour, and an
  // unknown or missing status falls back to the secondary one.
  const known = new Map<string | undefined, string>([
    ['completed', STATUS_COLORS.success],
    ['pending', STATUS_COLORS.pending],
    ['failed', STATUS_COLORS.failed],
  ]);
  const color = known.get(status?.toLowerCase()) ?? colors.secondary;
  // The appended `15` is a hex alpha of 21/255, about 8%, so the colour must be written as six hex
  // digits.
  return (
    <View style={[styles.status, { backgroundColor: `${color}15` }]}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text style={[styles.statusText, { color }]}>{status?.toUpperCase()}</Text>
    </View>
  );
};
