/*
 * Lists the transfers of the account with a search bar, a filter sheet and a volume chart above
 * the rows. The pages come from useActivityPages, and filterActivity picks the shown rows from
 * them at each render; the list, the chart and the texts for an empty or finished list all follow
 * from those. Search and filter work on the loaded rows alone and ask nothing new of the hook, so
 * a match on a later page appears once that page is loaded.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, RefreshControl, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { pageBody } from '@/ui/pageFrame';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { useNextPages } from '@/ui/useNextPages';
import { ActivityFilterSheet } from '../components/activity/ActivityFilterSheet';
import { SearchBar } from '../components/activity/SearchBar';
import { TransactionCard } from '../components/activity/TransactionCard';
import { VolumeChart } from '../components/activity/VolumeChart';
import type { ListedTransfer } from '../data/TransactionRepository';
import { useActivityPages } from '../hooks/useActivityPages';
import { filterActivity, type ActivityFilter } from '../rules/activityFilter';

/**
 * One shared object: resetting a filter that is already NO_FILTER changes no state, so the list
 * does not jump to its top.
 */
const NO_FILTER: ActivityFilter = {};
const FAILED = 'Failed to load transactions. Please try again.';

/**
 * A transfer without an id is keyed by its place among the shown rows, so its key can change with
 * the search.
 */
const keyOf = ({ id }: ListedTransfer, place: number) => id ?? `row ${place}`;

/**
 * Both flags are false while more pages exist but none is being loaded; the foot is then an empty
 * box.
 */
const ListEnd = ({ isLoadingMore, isComplete }: { isLoadingMore: boolean; isComplete: boolean }) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={styles.end}>
      {isLoadingMore ? (
        <ActivityIndicator size="small" color={colors.primary} aria-label="Loading more" />
      ) : null}
      {isComplete ? <Text style={styles.endText}>All transactions loaded</Text> : null}
    </View>
  );
};

/** The whole history of the legacy wallet, loaded as one scrolls through it. */
export const AccountActivity = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState(NO_FILTER);
  const filterSheet = useRef<FixedSheetHandle>(null);
  // Empty while the spinner or the error stands in place of the list, so scrolling has to allow
  // for a missing list.
  const list = useRef<FlatList>(null);
  const activity = useActivityPages();
  const shown = filterActivity(activity.rows, search, filter);
  // An error takes the place of the rows: after it the list begins at its top.
  const loadNext = useNextPages({ ...activity, shown: activity.error ? 0 : shown.length });
  // Keeps its identity while the navigation object stays the same, so typing a search does not
  // give the cards a new handler.
  const open = useCallback(
    (item: ListedTransfer) => navigation.navigate('AccountActivityDetails', { item }),
    [navigation],
  );

  // The results of a new search or filter are shown from the top.
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [search, filter]);

  // The order of the cases matters. A reload after an error shows the large spinner instead of the
  // old error, while a reload without one keeps the rows and shows the pull-down spinner.
  const content = () => {
    if (activity.isLoading || (activity.error && activity.isReloading)) {
      return (
        <ActivityIndicator size="large" color={colors.primary} aria-label="Loading" style={styles.middle} />
      );
    }
    // Covers the failure of a later page too: the rows already loaded give way to the error, and
    // the retry restarts the whole reading.
    if (activity.error) {
      return <ErrorState message={FAILED} retryTitle="Try Again" onRetry={() => void activity.restart()} />;
    }
    return (
      <FlatList
        ref={list}
        data={shown}
        keyExtractor={keyOf}
        initialNumToRender={8}
        windowSize={7}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        contentContainerStyle={[pageBody, shown.length > 0 && styles.rows]}
        onEndReached={() => {
          if (!activity.error) loadNext();
        }}
        onEndReachedThreshold={0.3}
        refreshControl={
          <RefreshControl
            refreshing={activity.isReloading}
            onRefresh={() => void activity.restart()}
            colors={[colors.primary]}
            tintColor={colors.primary}
          />
        }
        ListHeaderComponent={
          <>
            <RefreshNotice isOnPage readings={[activity.newest]} />
            {shown.length > 0 ? <VolumeChart transfers={shown} /> : null}
          </>
        }
        ListEmptyComponent={
          // A match may lie on a later page.
          activity.hasMore ? null : (
            <EmptyState
              icon="wallet"
              title="No transactions found"
              subtitle="Your recent transactions will appear here once they are available."
            />
          )
        }
        ListFooterComponent={
          <ListEnd
            isLoadingMore={activity.isLoadingMore}
            isComplete={!activity.hasMore && shown.length > 0}
          />
        }
        renderItem={({ item }) => <TransactionCard transfer={item} onPress={open} />}
      />
    );
  };

  // The search bar and the filter sheet stand outside the changing content, so they stay mounted,
  // with the text and the chips kept, while the list gives way to a spinner or an error.
  return (
    <Container title="Account Activity" navigation={navigation} disableScroll>
      <SearchBar
        search={search}
        isFiltered={Object.values(filter).some(Boolean)}
        onSearch={setSearch}
        onOpenFilters={() => filterSheet.current?.open()}
      />
      {content()}
      <ActivityFilterSheet
        ref={filterSheet}
        filter={filter}
        onChange={setFilter}
        onReset={() => {
          setFilter(NO_FILTER);
          filterSheet.current?.close();
        }}
      />
    </Container>
  );
};

/**
 * Defined after the components that use it, which works because they read it when they render,
 * after the whole module has run.
 */
const createStyles = themed(({ colors, typography }) => ({
  rows: { flexGrow: 0 },
  middle: { flex: 1, justifyContent: 'center' },
  // As high without its text, so that nothing moves when the text comes.
  end: { minHeight: 56, alignItems: 'center', justifyContent: 'center' },
  endText: { color: colors.textMuted, fontSize: typography.sizes.base },
}));
