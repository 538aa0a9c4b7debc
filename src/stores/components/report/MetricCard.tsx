/*
 * Shows one figure of the report under its icon and label. The group's accessible name joins label
 * and figure, so they are read together. The figure's width is worked out once, when the module
 * loads, and doesn't follow later changes of the window.
 */
import { Text, View } from 'react-native';
import type { Amount } from '@/core/data/read';
import { wp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { LargeSum } from '@/ui/LargeSum';
import { useStoreReportStyles } from './useStoreReportStyles';

/** Two cards share a row. */
const FIGURE_WIDTH = wp(35);

interface MetricCardProps {
  label: string;
  icon: IconName;
  /**
   * Turned into text before it is drawn, so 0 shows as "0".
   */
  figure: Amount;
}

/** One figure of the report. */
export const MetricCard = ({ label, icon, figure }: MetricCardProps) => {
  const styles = useStoreReportStyles();
  const { colors, typography } = useTheme();
  return (
    <View role="group" aria-label={`${label} ${figure}`} style={styles.metric}>
      <View style={styles.badge}>
        <Ionicons name={icon} size={22} color={colors.primary} />
      </View>
      <Text style={styles.label}>{label}</Text>
      <LargeSum text={String(figure)} size={typography.sizes.xl} width={FIGURE_WIDTH} />
    </View>
  );
};
