import { StyleSheet, View } from 'react-native';
import { SkeletonBone } from '@/ui/SkeletonBone';

const ROWS = [0, 1, 2, 3, 4, 5];

/** Grey rows that stand in for a list of choices while its sheet opens. */
export const ListSkeleton = () => (
  <View aria-hidden style={styles.rows}>
    {ROWS.map((row) => (
      <SkeletonBone key={row} width="100%" height={40} borderRadius={8} />
    ))}
  </View>
);

const styles = StyleSheet.create({ rows: { gap: 12, padding: 16 } });
