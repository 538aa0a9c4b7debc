/*
 * Draws grey placeholder shapes in the layout of a transfer row: a circle, two lines of text and
 * an amount.
 */
import { StyleSheet, View } from 'react-native';
import { SkeletonBone } from '@/ui/SkeletonBone';

/** A row in the place of a transfer that is still loading. */
export const ActivitySkeleton = () => (
  <View style={styles.row}>
    <SkeletonBone width={48} height={48} borderRadius={24} />
    <View style={styles.names}>
      <SkeletonBone width="60%" height={16} />
      <SkeletonBone width="30%" height={12} style={styles.second} />
    </View>
    <SkeletonBone width={60} height={16} />
  </View>
);

/**
 * flex: 1 lets the middle column take the remaining width, so the 60% and 30% bones are measured
 * against that column.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 20, paddingVertical: 16 },
  names: { flex: 1, marginLeft: 12 },
  second: { marginTop: 8 },
});
