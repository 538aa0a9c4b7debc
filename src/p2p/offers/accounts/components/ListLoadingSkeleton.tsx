import { View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { SkeletonBone } from '@/ui/SkeletonBone';

const ROWS = [0, 1, 2, 3, 4, 5, 6, 7];

/** Stands in for a list of choices until it has been read. */
export const ListLoadingSkeleton = () => {
  const styles = useStyles(createStyles);
  return (
    <View role="progressbar" aria-label="Loading" style={styles.page}>
      <View style={styles.row}>
        <SkeletonBone width="100%" height={46} borderRadius={12} />
      </View>
      {ROWS.map((row) => (
        <View key={row} style={styles.row}>
          <SkeletonBone width="70%" height={18} />
        </View>
      ))}
    </View>
  );
};

const createStyles = themed(({ colors, spacing }) => ({
  page: { flex: 1, paddingHorizontal: spacing.px.xl },
  row: { paddingVertical: 17, borderBottomWidth: 1, borderBottomColor: colors.divider },
}));
