/*
 * Draws shimmering blocks in the shape of the hub: a panel, its dots, a button and a card of rows.
 * The hub's own styles give the layout, and the local ones the sizes.
 */
import { StyleSheet, View } from 'react-native';
import { wp } from '@/core/theme/size';
import { Shimmer, ShimmerBone } from '@/ui/Shimmer';
import { useBusinessStoreStyles } from './useBusinessStoreStyles';

const ROWS = [0, 1, 2, 3];
/**
 * As many as the carousel has cards.
 */
const DOTS = [0, 1, 2];

/** Stands in for the hub until the list of stores has been read. */
export const StoreScreenSkeleton = () => {
  const hub = useBusinessStoreStyles();
  return (
    <Shimmer>
      <ShimmerBone style={[hub.panel, styles.panel]} />
      <View style={hub.dots}>
        {DOTS.map((dot) => (
          <ShimmerBone key={dot} style={hub.dot} />
        ))}
      </View>
      <ShimmerBone style={[hub.register, styles.button]} />
      <View style={hub.card}>
        <ShimmerBone style={styles.title} />
        {ROWS.map((row) => (
          <View key={row} style={hub.row}>
            <ShimmerBone style={styles.disc} />
            <ShimmerBone style={styles.text} />
          </View>
        ))}
      </View>
    </Shimmer>
  );
};

/**
 * Listed after the hub's styles, so these win: `flexGrow: 0` undoes the panel's growth and lets
 * the fixed height hold.
 */
const styles = StyleSheet.create({
  panel: { flexGrow: 0, height: 280 },
  button: { height: 56, borderRadius: 12 },
  title: { width: wp(35), height: 18, marginBottom: 12 },
  disc: { width: 40, height: 40, borderRadius: 20 },
  text: { width: wp(45), height: 14 },
});
