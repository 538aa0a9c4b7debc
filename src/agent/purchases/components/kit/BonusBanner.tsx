/*
 * Draws a fixed banner with a gift icon and two lines about the free wallet and the spins. It
 * takes no props and holds no state, so its words have to be changed here if the offer changes.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { CK } from './colors';

const { typography } = theme;

/** Tells about the bonus that comes with each name. */
export const BonusBanner = () => (
  <View style={styles.banner}>
    <View style={styles.tile}>
      <Ionicons name="gift" size={20} color={CK.onAccent} />
    </View>
    <View style={styles.texts}>
      <Text style={styles.title}>Free wallet + 3 spins included</Text>
      <Text style={styles.text}>Spin after you pay. Some wallets hold a cash bounty.</Text>
    </View>
  </View>
);

/**
 * The icon's tile keeps its 40 by 40, and texts takes the width that is left, so long lines wrap
 * inside the banner instead of running past its edge.
 */
const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    padding: wp(3.5),
    borderWidth: 1,
    borderColor: CK.accentBorder,
    borderRadius: 16,
    backgroundColor: CK.accentTint,
  },
  tile: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: 12,
    backgroundColor: CK.accent,
  },
  texts: { flex: 1, gap: 2 },
  title: { color: CK.accentText, fontSize: typography.sizes.md, fontWeight: '700' },
  text: { color: CK.accentBody, fontSize: typography.sizes.base, lineHeight: hp(2.2) },
});
