/*
 * Shows agent wallets as a sideways row of cards that ends with a card for buying another. A tap
 * on an agent opens its detail screen by name, and a tap on the last card opens the checkout.
 * While the agents load, a sketched card stands at the front, and the buying card can already be
 * used. The sketch and the real cards share one style sheet, so they keep the same width and
 * padding.
 */
import { ScrollView, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { TextBone } from '@/ui/SkeletonBone';
import { shortAddress } from '../rules/shortAddress';
import type { WalletOption } from '../rules/walletTransfer';
import { useTabNavigation } from '../tabs';
import { useTexts } from './texts';

/**
 * Repeats the parts of an agent's card: a blank as high as the icon, then bones set in the text
 * styles of the label and the address. Change it together with the card, or the row jumps once
 * loading ends.
 */
const SketchedCard = () => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <View aria-hidden style={styles.card}>
      <View style={styles.sign} />
      <TextBone textStyle={texts.strong} width="70%" />
      <TextBone textStyle={texts.small} width="90%" />
    </View>
  );
};

/** The user's agents, and the way to buy another one. */
export const AgentCards = ({ agents, isLoading }: { agents: WalletOption[]; isLoading: boolean }) => {
  // The detail screen is handed a name, not the `walletId`: the vanity name where there is one,
  // else the label that the card shows.
  const navigation = useTabNavigation();
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // An empty list counts as "no agents" only after loading. Without that check the buying card
  // would stretch to the full width first and shrink when agents arrive.
  const isAlone = agents.length === 0 && !isLoading;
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
          <Text numberOfLines={1} style={[texts.strong, styles.name]}>
            {label}
          </Text>
          <Text style={texts.small}>{shortAddress(address)}</Text>
        </TouchableOpacity>
      ))}
      <TouchableOpacity
        role="button"
        aria-label="Get a new agent wallet"
        style={[styles.card, styles.dashed, isAlone && styles.whole]}
        onPress={() => navigation.navigate('AgentCheckout')}
      >
        <Ionicons name="add" size={hp(2.4)} color={colors.primary} />
        <Text style={[texts.strong, styles.name]}>New agent</Text>
        <Text style={texts.small}>Get an agent wallet</Text>
      </TouchableOpacity>
    </ScrollView>
  );
};

/**
 * The negative margin lets the row run through a side padding of `wp(5)` around it, and the
 * content's own padding puts the first card back in line. `flexGrow` on the row gives the lone
 * buying card free room to grow into.
 */
const createStyles = themed(({ colors }) => ({
  scroller: { marginHorizontal: -wp(5) },
  row: { flexGrow: 1, paddingHorizontal: wp(5), gap: wp(3) },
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
  whole: { flexGrow: 1 },
  name: { marginTop: hp(1.2), marginBottom: 2 },
}));
