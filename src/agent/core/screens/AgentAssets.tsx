import { useState } from 'react';
import { FlatList, RefreshControl, Text, View } from 'react-native';
import { hp, legible, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { AssetRow } from '../components/AssetRow';
import { BalanceEye } from '../components/BalanceEye';
import { ON_PRIMARY_TINT, raised } from '../components/cardTokens';
import { RowSkeletons } from '../components/RowSkeletons';
import { TabPage } from '../components/TabPage';
import { useAgentAssets } from '../data/hooks';
import { usePullToRefresh } from '../hooks/usePullToRefresh';
import { available, escrowed } from '../rules/escrow';
import { formatAmount, formatUsd, HIDDEN_BALANCE } from '../rules/formats';
import { usdValue } from '../rules/pegging';
import { useTabNavigation } from '../tabs';

type Assets = ReturnType<typeof useAgentAssets>;

const BalanceCard = ({
  assets,
  showBalance,
  onToggle,
}: {
  assets: Assets;
  showBalance: boolean;
  onToggle: () => void;
}) => {
  const navigation = useTabNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { usdq, lockedFunds } = assets;
  const half = (label: string, value: number) => (
    <View style={styles.half}>
      <Text style={styles.onCardMuted}>{label}</Text>
      <Text style={styles.halfValue}>{showBalance ? formatAmount(value) : HIDDEN_BALANCE}</Text>
    </View>
  );
  return (
    <View style={styles.card}>
      <View style={styles.between}>
        <Text style={styles.onCardMuted}>Total balance</Text>
        <BalanceEye isShown={showBalance} onPress={onToggle} />
      </View>
      <View style={[styles.between, styles.totalLine]}>
        <Text adjustsFontSizeToFit numberOfLines={1} style={styles.total}>
          {showBalance ? formatUsd(assets.totalUsd) : HIDDEN_BALANCE}
        </Text>
        <TouchableOpacity
          role="button"
          aria-label="Fund agent wallet"
          style={styles.fund}
          onPress={() => navigation.navigate('AgentFundTab')}
        >
          <Ionicons name="add" size={hp(2.2)} color={colors.onPrimary} />
          <Text style={styles.fundText}>Fund</Text>
        </TouchableOpacity>
      </View>
      {usdq ? (
        <View style={styles.breakdown}>
          {half('USDq available', available(usdq, lockedFunds))}
          {half('In escrow', escrowed(usdq, lockedFunds))}
        </View>
      ) : null}
    </View>
  );
};

const Tile = ({ label, value, line }: { label: string; value: string; line: string }) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.tile}>
      <Text style={styles.muted}>{label}</Text>
      <Text numberOfLines={1} style={styles.tileValue}>
        {value}
      </Text>
      <Text style={styles.muted}>{line}</Text>
    </View>
  );
};

const Tiles = ({ ownedAssets, rates, totalUsd }: Assets) => {
  const styles = useStyles(createStyles);
  const [largest] = ownedAssets;
  const share = largest && totalUsd > 0 ? (usdValue(largest, rates) / totalUsd) * 100 : undefined;
  return (
    <View style={styles.tiles}>
      <Tile label="Total Stablecoins" value={String(ownedAssets.length)} line="Owned tokens" />
      <Tile
        label="Largest Holding"
        value={largest?.symbol ?? '—'}
        line={share === undefined ? 'No holdings yet' : `${share.toFixed(1)}% of portfolio`}
      />
    </View>
  );
};

/** Everything that the user holds, and what it is worth. */
export const AgentAssets = () => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const [showBalance, setShowBalance] = useState(true);
  const assets = useAgentAssets();
  const pull = usePullToRefresh(assets.refetch);

  if (assets.isLoading) {
    return (
      <TabPage title="My Stablecoins">
        <View style={styles.content}>
          <RowSkeletons count={8} />
        </View>
      </TabPage>
    );
  }
  if (assets.error) {
    return (
      <TabPage title="My Stablecoins">
        <ErrorState
          title="Couldn't load your assets"
          message="Check your connection and try again."
          onRetry={() => void assets.refetch()}
        />
      </TabPage>
    );
  }
  return (
    <TabPage title="My Stablecoins">
      <FlatList
        data={assets.ownedAssets}
        keyExtractor={({ tokenId }) => tokenId}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={
          <RefreshControl
            refreshing={pull.refreshing}
            onRefresh={() => void pull.onRefresh()}
            colors={[colors.primary]}
          />
        }
        ListHeaderComponent={
          <>
            <BalanceCard
              assets={assets}
              showBalance={showBalance}
              onToggle={() => setShowBalance(!showBalance)}
            />
            <Tiles {...assets} />
            <Text role="heading" style={styles.section}>
              Assets
            </Text>
          </>
        }
        ListEmptyComponent={
          <EmptyState
            icon="wallet-outline"
            title="No assets yet"
            subtitle="Fund your account to get started."
            containerStyle={styles.empty}
          />
        }
        renderItem={({ item }) => <AssetRow asset={item} showBalance={showBalance} />}
      />
    </TabPage>
  );
};

const createStyles = themed(({ colors }) => ({
  content: { paddingHorizontal: wp(5), paddingBottom: hp(4) },
  between: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  // The button makes room for a long total.
  totalLine: { flexWrap: 'wrap', rowGap: hp(1) },
  card: { padding: wp(5), borderRadius: 24, backgroundColor: colors.primary, ...raised(colors.primary) },
  onCardMuted: { color: colors.onPrimary, fontSize: hp(1.6), opacity: 0.85 },
  total: {
    flexShrink: 1,
    color: colors.onPrimary,
    fontSize: hp(4),
    fontWeight: '800',
    fontVariant: ['tabular-nums'],
  },
  fund: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: wp(4),
    borderRadius: 22,
    backgroundColor: ON_PRIMARY_TINT,
  },
  fundText: { marginLeft: wp(1), color: colors.onPrimary, fontSize: hp(1.7), fontWeight: '700' },
  breakdown: {
    flexDirection: 'row',
    marginTop: hp(2),
    paddingTop: hp(1.6),
    borderTopWidth: 1,
    borderTopColor: ON_PRIMARY_TINT,
  },
  half: { flex: 1 },
  halfValue: {
    marginTop: 2,
    color: colors.onPrimary,
    fontSize: hp(1.9),
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
  },
  tiles: { flexDirection: 'row', gap: wp(3), marginTop: hp(2) },
  tile: { flex: 1, padding: wp(4), borderRadius: 18, backgroundColor: colors.surfaceAlt },
  tileValue: { marginVertical: hp(0.5), color: colors.text, fontSize: hp(2.3), fontWeight: '800' },
  muted: { color: colors.textMuted, fontSize: legible(hp(1.45)) },
  section: { marginTop: hp(3), color: colors.text, fontSize: hp(2), fontWeight: '800' },
  empty: { minHeight: panelHeight(34) },
}));
