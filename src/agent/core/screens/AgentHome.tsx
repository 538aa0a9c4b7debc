/*
 * Builds the home screen from three readings: assets, history and wallets. AgentHome makes them
 * once and hands them down, so the balance and the top assets show the same data and a pull
 * refreshes both. Each section deals with its own loading or failure instead of the page waiting
 * for all of them. The showBalance flag set at the balance also governs the asset and movement
 * rows.
 */
import { useState } from 'react';
import { RefreshControl, ScrollView, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { greetUser } from '@/ui/format';
import { AgentCards } from '../components/AgentCards';
import { AssetRow } from '../components/AssetRow';
import { placeOnCard } from '../components/cardStyle';
import { HomeBalance } from '../components/HomeBalance';
import { HomeSection } from '../components/HomeSection';
import { QuickActions } from '../components/QuickActions';
import { RowSkeletons } from '../components/RowSkeletons';
import { TabPage } from '../components/TabPage';
import { TransactionRow } from '../components/TransactionRow';
import { useAgentAssets } from '../data/hooks';
import type { AgentTransaction } from '../data/records/history';
import { useAgentHistory } from '../hooks/useAgentHistory';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { useStoredUser } from '../hooks/useStoredUser';
import { useWalletOptions } from '../hooks/useWalletOptions';
import { homeInitials } from '../rules/people';
import { useTabNavigation } from '../tabs';
import { useTexts } from '../components/texts';

/**
 * Caps the list and also decides on its "see all" action: four assets show in full without it,
 * while five show four rows and offer it.
 */
const MOST_ASSETS = 4;
/**
 * Unlike the assets, the movements offer "see all" as soon as there is one row.
 */
const MOST_MOVEMENTS = 3;

const Greeting = () => {
  const navigation = useTabNavigation();
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const user = useStoredUser();
  // With || an empty first name also gives way to the username. If neither has text, the greeting
  // stands without a heading.
  const name = user?.first_name || user?.username;
  return (
    <View style={styles.greeting}>
      <View style={styles.fill}>
        <Text style={texts.note}>{greetUser()}</Text>
        {name ? (
          <Text role="heading" numberOfLines={1} style={texts.subheading}>
            {name}
          </Text>
        ) : null}
      </View>
      <TouchableOpacity
        role="button"
        aria-label="Profile"
        style={styles.avatar}
        onPress={() => navigation.navigate('AgentProfile')}
      >
        <Text allowFontScaling={false} style={styles.initials}>
          {homeInitials(user)}
        </Text>
      </TouchableOpacity>
    </View>
  );
};

/**
 * The order of the checks matters: the list may be empty while loading or after a failure, and "No
 * assets yet" would then be a false statement about the user's money. The empty state is therefore
 * tested last.
 */
const TopAssets = ({
  assets,
  showBalance,
}: {
  /**
   * The whole reading is passed, not just its list, because the loading flag, the error and
   * refetch are needed here as well.
   */
  assets: ReturnType<typeof useAgentAssets>;
  showBalance: boolean;
}) => {
  if (assets.isLoading) return <RowSkeletons count={3} />;
  if (assets.error) {
    return (
      <ErrorState
        isPart
        title="Couldn't load your assets"
        message="Check your connection and try again."
        onRetry={() => void assets.refetch()}
      />
    );
  }
  if (assets.ownedAssets.length === 0) {
    return (
      <EmptyState
        isPart
        icon="wallet-outline"
        title=""
        subtitle="No assets yet. Fund your wallet with USDC to get started."
      />
    );
  }
  // Rows are placed by the length of the cut list. With six assets the last visible row gets (3,
  // 4), the end of the card; the full count would give (3, 6), a row in the middle.
  const top = assets.ownedAssets.slice(0, MOST_ASSETS);
  return top.map((asset, index) => (
    <AssetRow
      key={asset.tokenId}
      asset={asset}
      showBalance={showBalance}
      {...placeOnCard(index, top.length)}
    />
  ));
};

/** The home of agent mode: the balance, what can be done with it, and the latest movements. */
export const AgentHome = () => {
  const navigation = useTabNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const [showBalance, setShowBalance] = useState(true);
  const assets = useAgentAssets();
  const history = useAgentHistory();
  const wallets = useWalletOptions();
  // Also empty while the wallets have no data yet, so AgentCards gets isLoading beside it to tell
  // waiting from having no agents. The kind 'agent' is what buildWalletOptions gives a wallet that
  // matches an agent's name.
  const agents = wallets.data?.filter(({ kind }) => kind === 'agent') ?? [];
  // Takes the first rows in the order the history gives them; nothing is sorted here, so "recent"
  // relies on the newest coming first.
  const latest = history.transactions.slice(0, MOST_MOVEMENTS);
  // Both refetches start at once, and the joint promise resolves when the slower one is done.
  const pull = usePullToRefresh(() => Promise.all([assets.refetch(), history.refetch()]));
  const { symbolFor } = history;

  // Made anew on each render, which matters little for at most three rows. The empty string stands
  // in for a missing tokenId, since the lookup is called with a string.
  const openMovement = (transaction: AgentTransaction) =>
    navigation.navigate('AgentTransactionDetail', {
      transaction,
      symbol: symbolFor(transaction.tokenId ?? ''),
    });

  // "Recent activity" appears only once there is a row, so a history that is loading or empty
  // leaves no gap or placeholder. The "see all" of the assets is undefined, not a function that
  // does nothing, when there is no more to see.
  return (
    // Assets that were never read tell of it themselves.
    <TabPage readings={assets.error ? [wallets, history] : [assets, wallets, history]}>
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.content}
        refreshControl={
          <RefreshControl
            refreshing={pull.refreshing}
            onRefresh={() => void pull.onRefresh()}
            colors={[colors.primary]}
          />
        }
      >
        <Greeting />
        <HomeBalance
          assets={assets}
          showBalance={showBalance}
          onToggle={() => setShowBalance(!showBalance)}
          onViewAssets={() => navigation.navigate('AgentAssetsTab')}
        />
        <QuickActions />
        <HomeSection title="Your agents" onSeeAll={() => navigation.navigate('AgentMyAgents')}>
          <AgentCards agents={agents} isLoading={wallets.isLoading} />
        </HomeSection>
        <HomeSection
          title="Your assets"
          onSeeAll={
            assets.ownedAssets.length > MOST_ASSETS ? () => navigation.navigate('AgentAssetsTab') : undefined
          }
        >
          <TopAssets assets={assets} showBalance={showBalance} />
        </HomeSection>
        {latest.length > 0 ? (
          <HomeSection title="Recent activity" onSeeAll={() => navigation.navigate('AgentHistoryTab')}>
            {latest.map((transaction, index) => (
              <TransactionRow
                key={transaction.id}
                transaction={transaction}
                symbol={symbolFor(transaction.tokenId ?? '')}
                showBalance={showBalance}
                onPress={openMovement}
                {...placeOnCard(index, latest.length)}
              />
            ))}
          </HomeSection>
        ) : null}
      </ScrollView>
    </TabPage>
  );
};

/**
 * Greeting reads these styles too. The avatar's radius is half its side, 23 of 46, which makes it
 * a circle; change them together.
 */
const createStyles = themed(({ colors, typography }) => ({
  fill: { flex: 1 },
  content: { paddingHorizontal: wp(5), paddingBottom: hp(4) },
  greeting: { flexDirection: 'row', alignItems: 'center', paddingVertical: hp(1.8) },
  avatar: {
    width: 46,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 23,
    backgroundColor: colors.primaryLight,
  },
  initials: { color: colors.primary, fontSize: typography.sizes.md, fontWeight: '800' },
}));
