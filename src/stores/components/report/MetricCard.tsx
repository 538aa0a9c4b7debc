import { Text, View } from 'react-native';
import type { Amount } from '@/core/data/read';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import type { IconName } from '@/ui/QSTextButton';
import { useStoreReportStyles } from './useStoreReportStyles';

interface MetricCardProps {
  label: string;
  icon: IconName;
  figure: Amount;
}

/** One figure of the report. */
export const MetricCard = ({ label, icon, figure }: MetricCardProps) => {
  const styles = useStoreReportStyles();
  const { colors } = useTheme();
  return (
    <View role="group" aria-label={`${label} ${figure}`} style={styles.metric}>
      <View style={styles.badge}>
        <Ionicons name={icon} size={22} color={colors.primary} />
      </View>
      <Text style={styles.label}>{label}</Text>
      <Text style={styles.figure}>{figure}</Text>
    </View>
  );
};
