/*
 * Draws grey cards in the shape of the real trade cards while the list is being read. It takes its
 * frame, bands and columns from the same themed styles as TradeItem, so a change there moves both,
 * while the sizes of the bones are set by hand and have to be adjusted separately.
 */
import { ScrollView, View } from 'react-native';
import { useStyles } from '@/core/theme/ThemeContext';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { tradeItemThemedStyles } from './tradeItemStyles';

/**
 * Array.from turns this into the places 0 to 3, which can serve as keys because the cards never
 * change order.
 */
const CARDS = 4;

/** Stands in for a list of trades until it has been read. */
export const TradeActivitySkeleton = () => {
  const styles = useStyles(tradeItemThemedStyles);
  // The inline gap of 6 comes after the shared style and so replaces its gap of 2.
  return (
    <ScrollView
      role="progressbar"
      aria-label="Loading"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.list}
    >
      {Array.from({ length: CARDS }, (_, place) => (
        <View key={place} style={styles.card}>
          <View style={styles.band}>
            <SkeletonBone width={80} height={24} borderRadius={8} />
            <View style={[styles.right, { gap: 6 }]}>
              <SkeletonBone width={100} height={16} />
              <SkeletonBone width={60} height={12} />
            </View>
          </View>
          <View style={[styles.band, styles.price]}>
            <View style={[styles.left, { gap: 6 }]}>
              <SkeletonBone width={100} height={12} />
              <SkeletonBone width={150} height={32} />
              <SkeletonBone width={120} height={14} />
              <SkeletonBone width={100} height={14} />
            </View>
            <SkeletonBone width={80} height={40} borderRadius={12} />
          </View>
          <View style={[styles.band, styles.footer]}>
            <View style={[styles.left, { gap: 6 }]}>
              <SkeletonBone width={90} height={14} />
              <SkeletonBone width={140} height={12} />
            </View>
            <SkeletonBone width={60} height={20} borderRadius={4} />
          </View>
        </View>
      ))}
    </ScrollView>
  );
};
