/*
 * Draws a warning icon beside a text in a coloured box.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { useTradeDetailStyles } from './tradeDetailStyles';

/**
 * Takes a plain string as its only child, since the child is placed directly inside a `Text`.
 */
export const WarningBox = ({ children }: { children: string }) => {
  const styles = useTradeDetailStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.warning}>
      <Ionicons name="warning" size={24} color={colors.white} />
      <Text style={styles.warningText}>{children}</Text>
    </View>
  );
};
