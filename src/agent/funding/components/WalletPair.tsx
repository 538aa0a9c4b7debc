/*
 * Shows the source and the destination of a transfer as two rows with a round swap button laid
 * over them. It holds no choice itself: a tap on a row asks the caller to pick that wallet, a tap
 * on the button asks it to swap, and the new pair comes back through the props. A side with no
 * wallet yet shows a prompt instead.
 */
import { Text, View } from 'react-native';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { Group } from '@/agent/core/components/transfer/Group';
import { shortAddress } from '@/agent/core/rules/shortAddress';
import type { WalletOption } from '@/agent/core/rules/walletTransfer';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { raised } from '@/ui/cardTokens';
import { WalletIcon } from './WalletIcon';

interface WalletRowProps {
  caption: string;
  /**
   * Undefined until a wallet is chosen. The row then reads "Choose wallet", has no address line
   * and borrows the icon of the 'main' kind.
   */
  wallet?: WalletOption;
  onPress: () => void;
}

const WalletRow = ({ caption, wallet, onPress }: WalletRowProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // The aria-label joins caption and wallet, as in "From: Savings", or "From: choose wallet" while
  // none is set. The address is drawn in its short form only.
  return (
    <TouchableOpacity
      role="button"
      aria-label={`${caption}: ${wallet?.label ?? 'choose wallet'}`}
      style={styles.row}
      onPress={onPress}
    >
      <WalletIcon kind={wallet?.kind ?? 'main'} />
      <View style={styles.texts}>
        <View style={styles.captionLine}>
          <Text style={texts.small}>{caption}</Text>
          {wallet?.isGenesis ? <StatusBadge label="Agent Wallet" tone="info" /> : null}
        </View>
        <Text numberOfLines={1} style={[texts.strong, styles.label]}>
          {wallet?.label ?? 'Choose wallet'}
        </Text>
        {wallet ? <Text style={texts.small}>{shortAddress(wallet.address)}</Text> : null}
      </View>
      <Ionicons name="chevron-forward" size={hp(2.2)} color={colors.lightGray} />
    </TouchableOpacity>
  );
};

interface WalletPairProps {
  source?: WalletOption;
  destination?: WalletOption;
  onPickSource: () => void;
  onPickDestination: () => void;
  /**
   * Both wallets belong to the caller, so the exchange has to happen there.
   */
  onSwap: () => void;
}

/** The wallet that the money leaves, and the one that gets it. */
export const WalletPair = ({
  source,
  destination,
  onPickSource,
  onPickDestination,
  onSwap,
}: WalletPairProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The swap layer comes after the group so that it lies on top. It spans the full height, and
  // "box-none" lets taps beside the button fall through to the rows; without it the strip would
  // block them.
  return (
    <View>
      <Group>
        <WalletRow caption="From" wallet={source} onPress={onPickSource} />
        <WalletRow caption="To" wallet={destination} onPress={onPickDestination} />
      </Group>
      <View pointerEvents="box-none" style={styles.swapLayer}>
        <TouchableOpacity role="button" aria-label="Swap wallets" style={styles.swap} onPress={onSwap}>
          <Ionicons name="swap-vertical" size={hp(2.4)} color={colors.primary} />
        </TouchableOpacity>
      </View>
    </View>
  );
};

/**
 * The right margin of the texts keeps long labels clear of the swap button, so it has to be
 * adjusted together with the layer's right offset and the button's width. With top and bottom at
 * 0, centring puts the button on the line between two rows of equal height.
 */
const createStyles = themed(({ colors }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: hp(10.5),
    paddingVertical: hp(1),
    paddingHorizontal: wp(4),
  },
  texts: { flex: 1, marginLeft: wp(3), marginRight: wp(13) },
  captionLine: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: wp(2) },
  label: { marginVertical: 1 },
  swapLayer: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: wp(11),
    justifyContent: 'center',
  },
  swap: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: colors.surface,
    ...raised(colors.dark),
  },
}));
