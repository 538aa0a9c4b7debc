import { ActivityIndicator, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { BalanceEye } from '@/ui/BalanceEye';
import { ON_PRIMARY_PATTERN, ON_PRIMARY_TINT } from '@/ui/cardTokens';
import { LargeSum } from '@/ui/LargeSum';
import type { useAgentAssets } from '../data/hooks';
import { escrowed } from '../rules/escrow';
import { formatAmount, formatTotal, HIDDEN_BALANCE, SOME_UNREAD } from '../rules/formats';
import { HeroCard } from './HeroCard';

const TOTAL_SIZE = hp(4.2);
/** As high as any text; a plain blank has no height in a browser. */
const NOTHING = '\u00a0';

interface HomeBalanceProps {
  assets: ReturnType<typeof useAgentAssets>;
  showBalance: boolean;
  onToggle: () => void;
  onViewAssets: () => void;
}

const subline = ({ usdq, lockedFunds, ownedAssets, isPartial }: HomeBalanceProps['assets']): string => {
  if (isPartial) return SOME_UNREAD;
  const escrow = escrowed(usdq, lockedFunds);
  if (escrow > 0) return `${formatAmount(escrow)} USDq in escrow`;
  const count = ownedAssets.length;
  if (count === 0) return 'Fund your wallet to get started';
  return `Across ${count} ${count === 1 ? 'token' : 'tokens'}`;
};

/** What the user owns, in one figure. */
export const HomeBalance = ({ assets, showBalance, onToggle, onViewAssets }: HomeBalanceProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();

  const total = () => {
    if (assets.isLoading) {
      return (
        <View>
          <LargeSum text={NOTHING} size={TOTAL_SIZE} />
          <Text style={styles.subline}> </Text>
          <ActivityIndicator color={colors.onPrimary} style={styles.spinner} aria-label="Loading balance" />
        </View>
      );
    }
    if (assets.error) {
      return (
        <TouchableOpacity
          role="button"
          aria-label="Retry loading balance"
          onPress={() => void assets.refetch()}
        >
          <LargeSum text="—" size={TOTAL_SIZE} style={styles.total} />
          <Text style={styles.subline}>{"Couldn't load your balance. Tap to retry."}</Text>
        </TouchableOpacity>
      );
    }
    return (
      <>
        <LargeSum
          text={showBalance ? formatTotal(assets) : HIDDEN_BALANCE}
          size={TOTAL_SIZE}
          width={wp(79)}
          style={styles.total}
        />
        <Text style={styles.subline}>{showBalance ? subline(assets) : HIDDEN_BALANCE}</Text>
      </>
    );
  };

  return (
    <HeroCard>
      <View style={styles.circle} />
      <View style={styles.top}>
        <View style={styles.chip}>
          <Ionicons name="sparkles" size={hp(1.7)} color={colors.onPrimary} />
          <Text style={styles.chipText}>Agent Wallet</Text>
        </View>
        <BalanceEye isShown={showBalance} onPress={onToggle} />
      </View>
      <Text style={styles.label}>Total balance</Text>
      {total()}
      <TouchableOpacity role="button" style={styles.all} onPress={onViewAssets}>
        <Text style={styles.allText}>View all assets</Text>
        <Ionicons name="chevron-forward" size={hp(2)} color={colors.onPrimary} />
      </TouchableOpacity>
    </HeroCard>
  );
};

const createStyles = themed(({ colors }) => ({
  circle: {
    position: 'absolute',
    top: wp(31),
    right: wp(4),
    width: wp(9),
    height: wp(9),
    borderRadius: 999,
    backgroundColor: ON_PRIMARY_PATTERN,
  },
  top: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: wp(3),
    paddingVertical: hp(0.7),
    borderRadius: 999,
    backgroundColor: ON_PRIMARY_TINT,
  },
  chipText: { marginLeft: wp(1.5), color: colors.onPrimary, fontSize: hp(1.5), fontWeight: '600' },
  label: { marginTop: hp(2), color: colors.onPrimary, fontSize: hp(1.6), opacity: 0.85 },
  spinner: { position: 'absolute', top: 0, bottom: 0, left: 0 },
  total: { color: colors.onPrimary },
  subline: {
    marginTop: hp(0.2),
    color: colors.onPrimary,
    fontSize: hp(1.6),
    lineHeight: hp(2.2),
    opacity: 0.85,
  },
  all: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 46,
    marginTop: hp(2),
    borderRadius: 14,
    backgroundColor: ON_PRIMARY_TINT,
  },
  allText: { marginRight: wp(1), color: colors.onPrimary, fontSize: hp(1.7), fontWeight: '700' },
}));
