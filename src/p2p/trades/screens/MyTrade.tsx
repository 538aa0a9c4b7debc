/*
 * Lists the trades of the user under tabs and opens the details of the one that is tapped.
 * `MyTrade` holds the active tab and the loaded trades; the tab bar only reports taps back to it.
 * Changing the tab filters the trades at hand and asks for nothing new. The same reading serves
 * the refresh notice above the list and the retry after a failure.
 */
import { useCallback, useState } from 'react';
import { FlatList, ScrollView, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { PAGE_MARGIN } from '@/ui/pageFrame';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { TradeActivitySkeleton } from '../components/activity/TradeActivitySkeleton';
import { TradeItem } from '../components/activity/TradeItem';
import { tradeItemThemedStyles } from '../components/activity/tradeItemStyles';
import { useTradePages } from '../hooks/useTradePages';
import { TRADE_TABS, tradesUnder, type TradeTab } from '../rules/tradeActivity';

interface TabBarProps {
  activeTab: TradeTab;
  onTabChange: (tab: TradeTab) => void;
}

/**
 * Keeps no state of its own: the highlighted tab is the one passed in, so bar and list cannot
 * disagree.
 */
const TabBar = ({ activeTab, onTabChange }: TabBarProps) => {
  // These styles are defined at the end of the module, which works because they are read only when
  // the component renders.
  const styles = useStyles(tradeActivityStyles);
  return (
    <View style={styles.tabs}>
      <ScrollView
        horizontal
        role="tablist"
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.tabRow}
      >
        {TRADE_TABS.map((tab) => {
          const isActive = tab === activeTab;
          return (
            <TouchableOpacity
              key={tab}
              role="tab"
              aria-selected={isActive}
              activeOpacity={0.7}
              style={[styles.tab, isActive && styles.activeTab]}
              onPress={() => onTabChange(tab)}
            >
              <Text style={[styles.tabText, isActive && styles.activeTabText]}>{tab}</Text>
            </TouchableOpacity>
          );
        })}
      </ScrollView>
    </View>
  );
};

/** The user's trades on either side of the market. */
export const MyTrade = () => {
  const navigation = useAppNavigation();
  const { list, notice } = useStyles(tradeItemThemedStyles);
  const [activeTab, setActiveTab] = useState<TradeTab>('All');
  const { trades, isLoading, reading } = useTradePages();
  // Stays the same function for as long as `navigation` does, so a change of the tab does not hand
  // the rows a new `onView`.
  const view = useCallback(
    (tradeId: string) => navigation.navigate('TradeDetail', { tradeId }),
    [navigation],
  );

  // The order matters: missing trades count as a failure only once loading is over. An empty array
  // is not missing; it reaches the list, which shows its empty state and still has the notice on
  // top.
  const content = () => {
    if (isLoading) return <TradeActivitySkeleton />;
    if (!trades) return <ErrorState onRetry={() => void reading.refetch()} />;
    return (
      <FlatList
        data={tradesUnder(activeTab, trades)}
        keyExtractor={({ id }) => id}
        contentContainerStyle={list}
        ListHeaderComponent={<RefreshNotice isOnPage readings={[reading]} />}
        ListHeaderComponentStyle={notice}
        ListEmptyComponent={
          <EmptyState
            icon="swap-horizontal"
            title="No trades yet"
            subtitle={`You do not have any ${activeTab === 'All' ? '' : activeTab} trade`}
          />
        }
        renderItem={({ item }) => <TradeItem trade={item} onView={view} />}
      />
    );
  };

  return (
    <Container title="Trade Activity" disableScroll>
      <TabBar activeTab={activeTab} onTabChange={setActiveTab} />
      {content()}
    </Container>
  );
};

/**
 * Taken off the margin of the row and added back inside each tab, which widens the area to tap
 * without moving the text. With a page margin of 20, the row would begin at 12 and the first text
 * at 20.
 */
const TAB_PADDING = 8;

/**
 * Each tab has a bottom border of the same width, transparent unless active, so the text does not
 * jump when the line appears.
 */
const tradeActivityStyles = themed(({ colors, typography }) => ({
  tabs: { borderBottomWidth: 1, borderBottomColor: colors.divider },
  // The text of the first tab stands where pages begin; all five fit into a small window.
  tabRow: { paddingHorizontal: PAGE_MARGIN - TAB_PADDING },
  tab: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: TAB_PADDING,
    borderBottomWidth: 2,
    borderBottomColor: 'transparent',
  },
  activeTab: { borderBottomColor: colors.primary },
  tabText: { color: colors.textMuted, fontSize: typography.sizes.md, fontWeight: typography.weights.medium },
  activeTabText: { color: colors.primary, fontWeight: typography.weights.bold },
}));
