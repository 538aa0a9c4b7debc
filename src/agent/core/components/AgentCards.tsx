import { ScrollView, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { TextBone } from '@/ui/SkeletonBone';
import { shortAddress } from '../rules/shortAddress';
import type { WalletOption } from '../rules/walletTransfer';
import { useTabNavigation } from '../tabs';

const SketchedCard = () => {
  const styles = useStyles(createStyles);
  return (
    <View aria-hidden style={styles.card}>
      <View style={styles.sign} />
      <TextBone textStyle={styles.label} width="70%" />
      <TextBone textStyle={styles.muted} width="90%" />
    </View>
  );
};

/** The user's agents, and the way to buy another one. */
export const AgentCards = ({ agents, isLoading }: { agents: WalletOption[]; isLoading: boolean }) => {
  const navigation = useTabNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.scroller}
      contentContainerStyle={styles.row}
    >
      {isLoading ? <SketchedCard /> : null}
      {agents.map(({ walletId, label, address, vanityName }) => (
        <TouchableOpacity
          key={walletId}
          role="button"
          aria-label={`${label}, agent wallet`}
          style={styles.card}
          onPress={() => navigation.navigate('AgentWalletDetail', { name: vanityName ?? label })}
        >
          <Ionicons name="sparkles" size={hp(2.4)} color={colors.primary} />
          <Text numberOfLines={1} style={styles.label}>
            {label}
          </Text>
          <Text style={styles.muted}>{shortAddress(address)}</Text>
        </TouchableOpacity>
      ))}
      <TouchableOpacity
        role="button"
        aria-label="Get a new agent wallet"
        style={[styles.card, styles.dashed]}
        onPress={() => navigation.navigate('AgentCheckout')}
      >
        <Ionicons name="add" size={hp(2.4)} color={colors.primary} />
        <Text style={styles.label}>New agent</Text>
        <Text style={styles.muted}>Get an agent wallet</Text>
      </TouchableOpacity>
    </ScrollView>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  scroller: { marginHorizontal: -wp(5) },
  row: { paddingHorizontal: wp(5), gap: wp(3) },
  card: {
    width: wp(40),
    padding: wp(4),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: 16,
    backgroundColor: colors.surface,
  },
  sign: { height: hp(2.4) },
  dashed: { borderStyle: 'dashed', borderColor: colors.lightGray },
  label: { marginTop: hp(1.2), color: colors.text, fontSize: typography.sizes.md, fontWeight: '700' },
  muted: { marginTop: 2, color: colors.textMuted, fontSize: typography.sizes.sm },
}));
