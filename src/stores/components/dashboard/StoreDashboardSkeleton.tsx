/*
 * Draws shimmering blocks where the dashboard's picker, balance card, chart and tiles will stand.
 * The page, card, action and tile-row styles come from the dashboard's own sheet, so the spacing
 * follows the real page, and the local sheet adds the sizes of the blocks. It holds no state and
 * takes no props.
 */
import { View } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { CHART_HEIGHT } from '@/ui/LineChart';
import { Shimmer, ShimmerBone } from '@/ui/Shimmer';
import { useStoreDashboardStyles } from './useStoreDashboardStyles';

/**
 * Two tiles of 48% fit on a line, so eight make four lines.
 */
const TILES = 8;

/** The dashboard's shape while the stores are loading. */
export const StoreDashboardSkeleton = () => {
  const page = useStoreDashboardStyles();
  const styles = useStyles(createStyles);
  return (
    <Shimmer>
      <View style={page.page}>
        <ShimmerBone style={styles.picker} />
        <View style={[page.card, page.balance, styles.balance]}>
          <ShimmerBone style={styles.badge} />
          <ShimmerBone style={styles.line} />
          <ShimmerBone style={styles.sum} />
          <ShimmerBone style={styles.line} />
          <View style={page.actions}>
            <ShimmerBone style={[page.action, styles.action]} />
            <ShimmerBone style={[page.action, styles.action]} />
          </View>
        </View>
        <ShimmerBone style={styles.chart} />
        <View style={page.tiles}>
          {Array.from({ length: TILES }, (_, place) => (
            <ShimmerBone key={place} style={styles.tile} />
          ))}
        </View>
      </View>
    </Shimmer>
  );
};

/**
 * Declared below the component, which works because it is first read at render time. The chart
 * block is sized from `CHART_HEIGHT`, so it grows along with the real chart.
 */
const createStyles = themed(({ borderRadius }) => ({
  picker: { height: 52, borderRadius: borderRadius.lg },
  balance: { gap: 12 },
  badge: { width: 56, height: 56, borderRadius: 28 },
  line: { width: wp(30), height: 14 },
  sum: { width: wp(45), height: 28 },
  action: { height: 46, borderRadius: 14 },
  chart: { height: CHART_HEIGHT + 56, borderRadius: borderRadius.xl },
  tile: { width: '48%', height: 112, borderRadius: borderRadius.xl },
}));
