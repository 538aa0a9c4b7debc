/*
 * Shows the user's money movements as a list that can be filtered. useAgentHistory gives the rows
 * and the symbol lookup, filterHistory narrows them by the filter held in state, and the filter
 * bar writes that state back. A tapped row opens the detail screen with its transaction and
 * symbol. Loading and error each replace the whole list.
 */
import { useCallback, useMemo, useState } from 'react';
import { FlatList, RefreshControl, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { placeOnCard } from '../components/cardStyle';
import { HistoryFilterBar, HistoryFilterBarSkeleton } from '../components/HistoryFilterBar';
import { RowSkeletons } from '../components/RowSkeletons';
import { TabPage } from '../components/TabPage';
import { TransactionRow } from '../components/TransactionRow';
import type { AgentTransaction } from '../data/records/history';
import { useAgentHistory } from '../hooks/useAgentHistory';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { filterHistory, isFiltered, NO_HISTORY_FILTER } from '../rules/historyFilter';
import { useTabNavigation } from '../tabs';

/**
 * An empty id falls back to transactionId. The index keeps keys distinct when two rows share an
 * id: two rows "a" at the top become "a-0" and "a-1". In return, a row's key changes whenever its
 * position does, as after a new filter.
 */
const keyOf = (row: AgentTransaction, index: number) => `${row.id || row.transactionId}-${index}`;

/** All movements of the user's money, with filters. */
export const AgentHistory = () => {
  const navigation = useTabNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const history = useAgentHistory();
  const { transactions, symbolFor, isLoading, error, refetch } = history;
  // Held above the loading and error pages, so a filter that was set outlasts a refetch.
  const [filter, setFilter] = useState(NO_HISTORY_FILTER);
  const pull = usePullToRefresh(refetch);

  // Memoised, because there may be thousands of rows.
  const rows = useMemo(
    () => filterHistory(transactions, filter, symbolFor),
    [transactions, filter, symbolFor],
  );
  // Stays the same function while navigation and symbolFor do, so a change of filter does not hand
  // the rows a new onPress. The symbol is looked up at the tap; the detail screen looks again if
  // it is empty.
  const open = useCallback(
    (transaction: AgentTransaction) =>
      navigation.navigate('AgentTransactionDetail', {
        transaction,
        symbol: symbolFor(transaction.tokenId ?? ''),
      }),
    [navigation, symbolFor],
  );

  if (isLoading) {
    return (
      <TabPage title="Activity">
        <HistoryFilterBarSkeleton />
        <View style={styles.content}>
          <RowSkeletons count={10} />
        </View>
      </TabPage>
    );
  }
  if (error) {
    return (
      <TabPage title="Activity">
        <View style={styles.content}>
          <ErrorState
            title="Couldn't load your activity"
            message="Check your connection and try again."
            onRetry={() => void refetch()}
          />
        </View>
      </TabPage>
    );
  }
  // The bar depends on the unfiltered transactions, not on rows: a filter that matches nothing
  // empties the list, and the bar has to stay so that it can be changed. For the same reason the
  // empty state asks isFiltered which of its two texts fits. A windowSize of 7 keeps about three
  // screens rendered on either side of the visible one.
  return (
    <TabPage title="Activity" readings={[history]}>
      {transactions.length > 0 ? (
        <HistoryFilterBar
          filter={filter}
          transactions={transactions}
          symbolFor={symbolFor}
          onChange={setFilter}
        />
      ) : null}
      <FlatList
        data={rows}
        keyExtractor={keyOf}
        initialNumToRender={12}
        maxToRenderPerBatch={12}
        windowSize={7}
        contentContainerStyle={styles.content}
        refreshControl={
          <RefreshControl
            refreshing={pull.refreshing}
            onRefresh={() => void pull.onRefresh()}
            colors={[colors.primary]}
          />
        }
        ListEmptyComponent={
          isFiltered(filter) ? (
            <EmptyState
              icon="filter-outline"
              title="No matching activity"
              subtitle="Try another type, token or period."
            />
          ) : (
            <EmptyState
              icon="receipt-outline"
              title="No activity yet"
              subtitle="Deposits, transfers and swaps will show up here."
            />
          )
        }
        renderItem={({ item, index }) => (
          <TransactionRow
            {...placeOnCard(index, rows.length)}
            transaction={item}
            symbol={symbolFor(item.tokenId ?? '')}
            showBalance
            onPress={open}
          />
        )}
      />
    </TabPage>
  );
};

/**
 * Shared by the skeleton, the error page and the list, so the side margins do not jump between
 * them.
 */
const createStyles = themed(() => ({
  content: { flexGrow: 1, paddingHorizontal: wp(5), paddingBottom: hp(4) },
}));
