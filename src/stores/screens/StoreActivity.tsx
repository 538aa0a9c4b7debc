/*
 * Lists the crypto transfers of a store page by page, with a search and a sheet of filters over
 * them. Rows flow from the paged read through visibleTransfers into the list, so search and
 * filters see only what has been loaded so far. Reaching the end asks for the next page until
 * loading has stopped on a failure; from then on the footer's retry carries on. The first load
 * replaces the page, while later loads and failures show around the rows already there.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, RefreshControl, Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import type { CryptoTransfer } from '@/transfers/data/cryptoTransferRecords';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { pageBody } from '@/ui/pageFrame';
import { PrimaryInput } from '@/ui/PrimaryInput';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { useNextPages } from '@/ui/useNextPages';
import { StoreActivityFilters } from '../components/activity/StoreActivityFilters';
import { StoreTransferCard } from '../components/activity/StoreTransferCard';
import { useStoreActivityStyles } from '../components/activity/useStoreActivityStyles';
import { useStoreCryptoTransfersInfinite } from '../data/storeHooks';
import { NO_CHOICE, visibleTransfers } from '../rules/activityFilter';

const UNREAD = {
  title: "Couldn't load the transactions",
  message: 'Check your connection and try again.',
};

/**
 * A transfer without an id is keyed by its place, for example "row 3", so that several of them
 * don't share one key.
 */
const keyOf = ({ id }: CryptoTransfer, place: number) => id ?? `row ${place}`;

/** Everything that moved through a store's wallet, loaded as one scrolls through it. */
export const StoreActivity = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'StoreActivity'>();
  const styles = useStoreActivityStyles();
  const { colors } = useTheme();
  const [search, setSearch] = useState('');
  // Starts from the shared empty choice, the same object that clearing puts back.
  const [choice, setChoice] = useState(NO_CHOICE);
  const filterSheet = useRef<FixedSheetHandle>(null);
  // Null while the loading view is shown, as there is no list yet. The effect below therefore uses
  // an optional call and does nothing on its first run in that case.
  const list = useRef<FlatList>(null);
  const activity = useStoreCryptoTransfersInfinite(storeId);
  const shown = visibleTransfers(activity.rows, search, choice);
  // The count handed over is that of the visible rows, not of the loaded ones. With a narrow
  // filter, 20 loaded rows may leave 2 on the screen, and the paging has to know of the 2.
  const loadNext = useNextPages({ ...activity, shown: shown.length });
  // Stays the same function for as long as navigation does, so the cards aren't given a new
  // onPress with each letter of a search.
  const open = useCallback(
    (transaction: CryptoTransfer) => navigation.navigate('StoreActivityDetail', { transaction }),
    [navigation],
  );

  // The results of a new search or filter are shown from the top.
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: false }), [search, choice]);

  // This return must stay below all the hooks, since React needs them called in the same order on
  // every render.
  if (activity.isLoading) {
    return (
      <Container title="Store Activity" navigation={navigation} disableScroll>
        <View style={styles.loading}>
          <ActivityIndicator size="large" color={colors.primary} />
          <Text style={styles.loadingText}>Loading transactions...</Text>
        </View>
      </Container>
    );
  }

  // Each part of the choice has a length, and one that isn't empty is enough to fill the funnel.
  // The search text doesn't count, as it is visible in its field.
  const isFiltered = Object.values(choice).some(({ length }) => length > 0);
  // What stands in place of the rows when none is visible. The error needs an empty activity.rows,
  // not an empty shown: if rows were loaded but the filter hides them all, the read did succeed,
  // and the footer tells of a page that failed.
  const nothing = () => {
    if (activity.error && activity.rows.length === 0) {
      return <ErrorState {...UNREAD} onRetry={() => void activity.refetch()} />;
    }
    // A match may lie on a later page.
    if (activity.hasMore) return null;
    // Reached only when the last page is in, so the claim that nothing was found covers the whole
    // activity.
    return <EmptyState icon="wallet" title="No transactions found" subtitle="" />;
  };

  return (
    <Container title="Store Activity" navigation={navigation} disableScroll>
      <PrimaryInput
        placeholder="Search transactions"
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        value={search}
        onChangeText={setSearch}
        containerStyle={styles.search}
        rightIcon={
          <Ionicons
            name={isFiltered ? 'funnel' : 'funnel-outline'}
            size={22}
            color={isFiltered ? colors.primary : colors.textMuted}
          />
        }
        rightIconLabel="Filters"
        onRightIconPress={() => filterSheet.current?.open()}
      />
      <FlatList
        ref={list}
        data={shown}
        keyExtractor={keyOf}
        initialNumToRender={6}
        windowSize={7}
        keyboardShouldPersistTaps="handled"
        keyboardDismissMode="on-drag"
        contentContainerStyle={[pageBody, shown.length > 0 && styles.rows]}
        onEndReached={() => {
          // Without this test, each scroll to the end would ask again for the page that just
          // failed. The retry in the footer calls loadMore directly and so isn't held back by it.
          if (!activity.hasStopped) loadNext();
        }}
        onEndReachedThreshold={0.5}
        refreshControl={
          <RefreshControl
            refreshing={activity.isReloading}
            onRefresh={() => void activity.refetch()}
            colors={[colors.primary]}
            tintColor={colors.primary}
          />
        }
        ListHeaderComponent={<RefreshNotice isOnPage readings={activity.readings} />}
        ListEmptyComponent={nothing()}
        ListFooterComponent={
          activity.hasStopped && !activity.isLoadingMore ? (
            <ErrorState isPart {...UNREAD} onRetry={activity.loadMore} />
          ) : (
            <View style={styles.end}>
              {activity.isLoadingMore ? (
                <ActivityIndicator size="small" color={colors.primary} aria-label="Loading more" />
              ) : null}
            </View>
          )
        }
        renderItem={({ item }) => <StoreTransferCard transfer={item} onPress={open} />}
      />
      <StoreActivityFilters
        ref={filterSheet}
        choice={choice}
        onChange={setChoice}
        onClear={() => {
          // Clearing in the sheet also empties the search field outside it. React batches both
          // updates into one render, so the list is scrolled to the top once.
          setChoice(NO_CHOICE);
          setSearch('');
        }}
        onClose={() => filterSheet.current?.close()}
      />
    </Container>
  );
};
