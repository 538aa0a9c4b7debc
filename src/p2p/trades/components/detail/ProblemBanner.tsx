import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ALERT } from '@/platform/toldAtOnce';
import { useFocusFor } from '@/ui/FormScrollView';
import { useTradeDetailStyles } from './tradeDetailStyles';

/**
 * Tells why a step of the trade has failed. The button for the step lies further down, so each new problem is
 * brought into sight.
 */
export const ProblemBanner = ({ problem }: { problem: { text: string } }) => {
  const styles = useTradeDetailStyles();
  const { colors } = useTheme();
  const { whole } = useFocusFor(problem);
  return (
    <View ref={whole} {...ALERT} style={styles.banner}>
      <Ionicons name="alert-circle" size={22} color={colors.error} />
      <Text style={styles.bannerText}>{problem.text}</Text>
    </View>
  );
};
