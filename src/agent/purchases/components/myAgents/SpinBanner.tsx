/*
 * Draws a banner that tells how many bonus spins are left and opens the spin page on a tap. The
 * count comes from the caller and is only put into words here.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { CK } from '../kit/colors';

/**
 * Taken from the fixed theme object and not from the theme context, because the styles below are
 * built once when the module loads, outside any component.
 */
const { typography } = theme;

/** Leads to the spins that the user has not used yet. */
export const SpinBanner = ({ count }: { count: number }) => {
  const navigation = useAppNavigation();
  // Used in both the spoken label and the title, so they agree: 1 gives "1 bonus spin", 3 gives "3
  // bonus spins". The banner does not hide itself at 0; the caller has to leave it out.
  const spins = `${count} bonus spin${count === 1 ? '' : 's'}`;
  return (
    <TouchableOpacity
      role="button"
      aria-label={`You have ${spins}. Spin for a free wallet`}
      style={styles.banner}
      onPress={() => navigation.navigate('AgentBonusSpin')}
    >
      <Ionicons name="gift" size={hp(3)} color={CK.onAccent} />
      <View style={styles.texts}>
        <Text style={styles.title}>{`${spins} waiting`}</Text>
        <Text style={styles.text}>Spin for a free agent wallet.</Text>
      </View>
      <Text style={styles.action}>Spin</Text>
      <Ionicons name="chevron-forward" size={hp(2)} color={CK.onAccent} />
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 64,
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.5),
    borderRadius: 16,
    backgroundColor: CK.accent,
  },
  texts: { flex: 1, marginHorizontal: wp(3) },
  title: { color: CK.onAccent, fontSize: typography.sizes.md, fontWeight: '700' },
  text: { marginTop: 2, color: CK.onAccent, fontSize: typography.sizes.base },
  action: { marginRight: wp(0.5), color: CK.onAccent, fontSize: typography.sizes.md, fontWeight: '700' },
});
