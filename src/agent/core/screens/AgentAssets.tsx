/*
 * Lists the tokens a user holds below a summary of what they are worth. One reading from
 * useAgentAssets feeds the whole screen and picks its page: skeletons while it loads, an error
 * with a retry, or the list. The summary and the rows share one showBalance flag, which the
 * summary toggles.
 */
import { useState } from 'react';
import { FlatList, RefreshControl, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { AssetRow } from '../components/AssetRow';
import { AssetsOverview, AssetsOverviewSkeleton } from '../components/AssetsOverview';
import { placeOnCard } from '../components/cardStyle';
import { RowSkeletons } from '../components/RowSkeletons';
import { TabPage } from '../components/TabPage';
import { useAgentAssets } from '../data/hooks';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { useTexts } from '../components/texts';

const TITLE = 'My Stablecoins';

/** All tokens that the user holds, and what they are worth. */
export const AgentAssets = () => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // Local to this mount: it starts as shown and is separate from the flag of the same name in
  // AgentHome.
  const [showBalance, setShowBalance] = useState(true);
  const assets = useAgentAssets();
  const pull = usePullToRefresh(assets.refetch);

  // Built once, because both the skeleton page and the list header place it; that way the heading
  // looks the same before and after loading.
  const heading = (
    <Text role="heading" style={[texts.section, styles.section]}>
      Assets
    </Text>
  );

  // The early returns come after the last hook, since React needs the same hooks to run on each
  // render.
  if (assets.isLoading) {
    return (
      <TabPage title={TITLE}>
        <View style={styles.content}>
          <AssetsOverviewSkeleton />
          {heading}
          <RowSkeletons count={3} />
        </View>
      </TabPage>
    );
  }
  // This page has no list to pull, so the button is the way to read again.
  if (assets.error) {
    return (
      <TabPage title={TITLE}>
        <View style={styles.content}>
          <ErrorState
            title="Couldn't load your assets"
            message="Check your connection and try again."
            onRetry={() => void assets.refetch()}
          />
        </View>
      </TabPage>
    );
  }
  // Summary and heading are the list's header, so they scroll with the rows and stay in place
  // above the empty state. With three assets, placeOnCard gets (0, 3), (1, 3) and (2, 3).
  return (
    <TabPage title={TITLE} readings={[assets]}>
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
            <AssetsOverview
              assets={assets}
              showBalance={showBalance}
              onToggle={() => setShowBalance(!showBalance)}
            />
            {heading}
          </>
        }
        ListEmptyComponent={
          <EmptyState
            isPart
            icon="wallet-outline"
            title="No assets yet"
            subtitle="Fund your account to get started."
          />
        }
        renderItem={({ item, index }) => (
          <AssetRow
            asset={item}
            showBalance={showBalance}
            {...placeOnCard(index, assets.ownedAssets.length)}
          />
        )}
      />
    </TabPage>
  );
};

/**
 * flexGrow lets short content fill the page without capping a long list.
 */
const createStyles = themed(() => ({
  content: { flexGrow: 1, paddingHorizontal: wp(5), paddingBottom: hp(4) },
  section: { marginTop: hp(3), marginBottom: hp(1.2) },
}));
