/*
 * Draws a shimmering outline of the settings page: a round picture, a panel of four label and
 * value pairs, and then two groups of rows. It takes no props and reads no data, so its shape is
 * fixed here and has to be changed by hand when the real page changes.
 */
import { StyleSheet, View } from 'react-native';
import { wp } from '@/core/theme/size';
import { Shimmer, ShimmerBone } from '@/ui/Shimmer';

/**
 * The number of rows in each group below the panel. The numbers also serve as React keys, so they
 * must differ from one another: [2, 2] would give two groups the same key.
 */
const SECTIONS_OF_ROWS = [2, 3];

const Row = () => (
  <View style={styles.row}>
    <ShimmerBone style={styles.icon} />
    <ShimmerBone style={styles.text} />
    <ShimmerBone style={styles.chevron} />
  </View>
);

/** Stands in for the settings until the profile has been read. */
export const SettingsSkeleton = () => (
  <Shimmer>
    <View>
      <View style={styles.section}>
        <ShimmerBone style={styles.avatar} />
      </View>
      <View style={styles.section}>
        <ShimmerBone style={styles.title} />
        <View style={styles.panel}>
          {[0, 1, 2, 3].map((pair) => (
            <View key={pair} style={styles.pair}>
              <ShimmerBone style={styles.label} />
              <ShimmerBone style={styles.value} />
            </View>
          ))}
        </View>
      </View>
      {SECTIONS_OF_ROWS.map((rows) => (
        <View key={rows} style={styles.section}>
          <ShimmerBone style={styles.title} />
          {Array.from({ length: rows }, (_, row) => (
            <Row key={row} />
          ))}
        </View>
      ))}
    </View>
  </Shimmer>
);

/**
 * The avatar's radius is half its width, 11 to 22, which makes it a circle. The chevron's
 * automatic left margin takes up the free space of the row and pushes it to the right edge.
 */
const styles = StyleSheet.create({
  section: { paddingBottom: 16, marginBottom: 16, borderBottomWidth: 1, borderBottomColor: '#eee' },
  avatar: { alignSelf: 'center', width: wp(22), height: wp(22), borderRadius: wp(11) },
  title: { width: wp(40), height: 16, marginBottom: 14 },
  panel: { gap: 14, padding: 16, borderRadius: 16, backgroundColor: '#F8FAFC' },
  pair: { gap: 8 },
  label: { width: wp(30), height: 10 },
  value: { width: wp(60), height: 14 },
  row: { flexDirection: 'row', alignItems: 'center', height: 48 },
  icon: { width: 24, height: 24, borderRadius: 12 },
  text: { width: wp(50), height: 14, marginLeft: 14 },
  chevron: { width: 14, height: 14, marginLeft: 'auto' },
});
