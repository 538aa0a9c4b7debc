/*
 * Draws grey placeholders in the layout of the account page: a header, a card of rows and a logout
 * button. The containers take their styles from useAccountStyles, which the real menu rows use
 * too, and only the sizes of the bones are set here.
 */
import { StyleSheet, View } from 'react-native';
import { wp } from '@/core/theme/size';
import { Shimmer, ShimmerBone } from '@/ui/Shimmer';
import { useAccountStyles } from './useAccountStyles';

/**
 * The values serve only as keys; the length sets how many placeholder rows are drawn.
 */
const ROWS = [0, 1, 2, 3, 4];

/** The account page until the profile has been read. */
export const AccountPageSkeleton = () => {
  // Named `page` to keep it apart from the local `styles`. In the header the local style comes
  // second, so its background wins.
  const page = useAccountStyles();
  return (
    <Shimmer>
      <View style={[page.header, styles.header]}>
        <ShimmerBone style={styles.avatar} />
        <ShimmerBone style={styles.name} />
        <ShimmerBone style={styles.email} />
        <ShimmerBone style={styles.button} />
      </View>
      <View style={page.card}>
        {ROWS.map((row) => (
          <View key={row} style={page.row}>
            <ShimmerBone style={styles.disc} />
            <ShimmerBone style={styles.text} />
            <ShimmerBone style={styles.chevron} />
          </View>
        ))}
      </View>
      <View style={styles.logout}>
        <ShimmerBone style={styles.logoutIcon} />
        <ShimmerBone style={styles.logoutText} />
      </View>
    </Shimmer>
  );
};

/**
 * A radius of half the side turns a square bone into a circle, as with 88 and 44 or 38 and 19, so
 * the two must change together. The automatic left margin pushes the chevron to the end of its
 * row.
 */
const styles = StyleSheet.create({
  header: { backgroundColor: '#F2F8FC' },
  avatar: { width: 88, height: 88, borderRadius: 44 },
  name: { width: wp(40), height: 18, marginTop: 16 },
  email: { width: wp(55), height: 12, marginTop: 10 },
  button: { width: 140, height: 44, marginTop: 16, borderRadius: 22 },
  disc: { width: 38, height: 38, borderRadius: 19 },
  text: { width: wp(45), height: 14 },
  chevron: { width: 16, height: 16, marginLeft: 'auto', borderRadius: 8 },
  logout: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    height: 52,
    borderRadius: 26,
    backgroundColor: '#F2F8FC',
  },
  logoutIcon: { width: 20, height: 20, borderRadius: 10 },
  logoutText: { width: 70, height: 14 },
});
