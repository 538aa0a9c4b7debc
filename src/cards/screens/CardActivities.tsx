/*
 * Lists the transactions of one card within a range of dates, and opens a sheet with the details
 * of the one pressed. The card requests give the cards; the chosen card and the range together
 * decide which transactions are read. The notice, the card chips and the date filter sit in the
 * list's header, so they scroll with the rows and remain when there are none. Two sheets, one for
 * the dates and one for a transaction, are opened and closed through refs.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { FlatList, RefreshControl, Text, View } from 'react-native';
import { logger } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Colors } from '@/core/theme/Colors';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { pageBody } from '@/ui/pageFrame';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { COLUMNS } from '../components/activities/columns';
import { DateFilterSheet } from '../components/activities/DateFilterSheet';
import { TransactionRow } from '../components/activities/TransactionRow';
import { TransactionSheet } from '../components/activities/TransactionSheet';
import { CardChips } from '../components/CardChips';
import { useCardActivities, useCardRequests } from '../data/cardHooks';
import type { CardTransaction } from '../data/cardRecords';
import { useChosenCard } from '../hooks/useChosenCard';
import { lastDays, sentDay, shownRange } from '../rules/dateRange';

const NOTICE =
  "Note: Card transactions show 24 - 48 hours after the amount is settled by the merchant's bank and the transaction is cleared. However, your card balance is updated immediately.";

/**
 * The place keeps keys apart when a reference number is repeated: 'A1' at places 0 and 3 gives 'A1
 * 0' and 'A1 3'. In return, a row that moves gets a new key and is built anew.
 */
const keyOf = ({ trn_ref_number }: CardTransaction, place: number) => `${trn_ref_number} ${place}`;

/**
 * Leads to the card details without naming a card, so that screen decides for itself which one to
 * show.
 */
const BalanceNotice = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  return (
    <View style={styles.notice}>
      <Text style={styles.noticeText}>{NOTICE}</Text>
      <TouchableOpacity
        role="button"
        style={styles.balance}
        onPress={() => navigation.navigate('ActiveCardDetails')}
      >
        <Text style={styles.balanceText}>View Card Balance</Text>
      </TouchableOpacity>
    </View>
  );
};

/** What was paid with a card, by default in the last 30 days. */
export const CardActivities = () => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const dateSheet = useRef<FixedSheetHandle>(null);
  const transactionSheet = useRef<FixedSheetHandle>(null);
  const requests = useCardRequests();
  const { cards, chosen, choose } = useChosenCard(requests.data);
  // The function itself is passed, not its result, so React calls it once for the first render and
  // not on each later one.
  const [range, setRange] = useState(lastDays);
  // The transaction last pressed; it stays set after the sheet closes.
  const [selected, setSelected] = useState<CardTransaction>();

  // Falls back on the first card when none is chosen. It is undefined only without any cards, or
  // before they have been read, and the hooks below must still be called then.
  const cardId = (chosen ?? cards[0])?.card_detail.id;
  // Computed on each render from the range, so the request always follows the dates in the state.
  const [start, end] = [sentDay(range.start), sentDay(range.end)];
  const transactions = useCardActivities(cardId, start, end);
  // Keeps the state of a pull by hand apart from refreshes that start in other ways.
  const pull = usePullToRefresh(transactions.refetch);

  // Runs after the first render and whenever the range or the card changes. A new range object
  // counts as a change even if its days are the same.
  useEffect(() => {
    const [from, to] = [range.start, range.end].map((day) => day.format('YYYY-MM-DD'));
    logger.debug('Date Filter Changed', { start: from, end: to, card: cardId });
  }, [range, cardId]);

  // The state setter and the ref stay the same between renders, so an empty dependency list is
  // enough and the rows keep getting the same handler.
  const handleTransactionPress = useCallback((transaction: CardTransaction) => {
    // Set together with the opening, so that the sheet shows the transaction just pressed and not
    // the one before.
    setSelected(transaction);
    transactionSheet.current?.open();
  }, []);

  // The range is already in the state by now, since the sheet reports each change at once.
  // Applying only reads again and closes the sheet.
  const applyDateFilter = () => {
    // Without a card there is nothing to ask for.
    if (!cardId) return;
    void transactions.refetch();
    dateSheet.current?.close();
  };

  // Stands in place of the rows when there are none: a spinner, an error or an empty state.
  const instead = () => {
    // Comes before the error, so that a retry after a failed first read shows the spinner instead
    // of the old error.
    if (transactions.isFetching && !transactions.data) {
      return (
        <ActivityIndicator size="large" color={Colors.purple} aria-label="Loading" style={styles.waiting} />
      );
    }
    // Seen only when the list has no rows. If a refresh fails with rows on view, they stay, and
    // the notice in the header tells of it.
    if (transactions.error) {
      return (
        <ErrorState
          isPart
          title="Failed to load transactions"
          retryTitle="click here to retry"
          onRetry={() => void transactions.refetch()}
        />
      );
    }
    // Reached when nothing is being read for the first time and nothing failed, as with a range in
    // which nothing was paid.
    return (
      <EmptyState
        isPart
        icon="list"
        title="No transactions found"
        subtitle="Try adjusting your date filter"
      />
    );
  };

  // Deals with the card requests first, since without a card there are no transactions to read.
  // Waiting, failure and no cards each replace the whole list, including the filter.
  const content = () => {
    if (requests.isLoading) {
      return (
        <ActivityIndicator size="large" color={Colors.purple} aria-label="Loading" style={styles.middle} />
      );
    }
    // Only missing data leads here; requests read earlier stay in use when a later refresh fails.
    if (!requests.data) {
      return (
        <ErrorState
          message="We couldn't load your card transactions."
          onRetry={() => void requests.refetch()}
        />
      );
    }
    // The requests have arrived, but none of them gives a card to show.
    if (!cardId) {
      return <EmptyState icon="card" title="No cards yet" subtitle="Start by applying for a card" />;
    }
    // The spinner at the top turns for a pull and for any other repeated read. The chips mark
    // cardId rather than the chosen card, so the first card is marked when it is used as the
    // fallback. The column heads and the refresh notice appear only above actual rows.
    return (
      <FlatList
        data={transactions.data}
        keyExtractor={keyOf}
        contentContainerStyle={pageBody}
        refreshControl={
          <RefreshControl
            refreshing={pull.refreshing || transactions.isRefetching}
            onRefresh={() => void pull.onRefresh()}
            colors={[colors.primary]}
            tintColor={colors.primary}
          />
        }
        ListHeaderComponent={
          <>
            <BalanceNotice />
            <CardChips cards={cards} chosenId={cardId} onChoose={choose} />
            <TouchableOpacity
              role="button"
              aria-label={`Filter by Date, ${shownRange(range)}`}
              style={styles.filter}
              onPress={() => dateSheet.current?.open()}
            >
              <Ionicons name="calendar-outline" size={20} color={colors.primary} />
              <View style={styles.filterTexts}>
                <Text style={styles.filterTitle}>Filter by Date</Text>
                <Text style={styles.range}>{shownRange(range)}</Text>
              </View>
              <Ionicons name="chevron-forward" size={18} color={colors.textMuted} />
            </TouchableOpacity>
            {transactions.data?.length ? (
              <>
                <View style={styles.outdated}>
                  <RefreshNotice
                    isOnPage
                    readings={[
                      {
                        isOutdated: transactions.isRefetchError,
                        isRefetching: transactions.isRefetching,
                        refetch: transactions.refetch,
                      },
                    ]}
                  />
                </View>
                <View style={styles.columns}>
                  <Text style={[COLUMNS.date, styles.column]}>Date</Text>
                  <Text style={[COLUMNS.details, styles.column]}>Details</Text>
                  <Text style={[COLUMNS.amount, styles.column]}>Amount</Text>
                </View>
              </>
            ) : null}
          </>
        }
        ListEmptyComponent={instead()}
        renderItem={({ item }) => <TransactionRow transaction={item} onPress={handleTransactionPress} />}
      />
    );
  };

  // The container's scrolling is off because the list scrolls itself. The sheets stand outside the
  // content, so they stay mounted whichever state it shows. A change from the date sheet is merged
  // into the range: a new start alone keeps the end as it was.
  return (
    <Container title="Card Activities" navigation={navigation} disableScroll>
      {content()}
      <DateFilterSheet
        ref={dateSheet}
        range={range}
        onChange={(change) => setRange({ ...range, ...change })}
        onApply={applyDateFilter}
      />
      <TransactionSheet ref={transactionSheet} transaction={selected} />
    </Container>
  );
};

/**
 * The middle style fills the page while the cards are read; the waiting style only adds space
 * above, as that spinner sits under the list's header. Minimum heights keep the balance link and
 * the filter large enough to press.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  middle: { flex: 1 },
  notice: {
    marginBottom: spacing.lg,
    padding: spacing.px.lg,
    paddingBottom: spacing.xs,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.hoverBg,
  },
  noticeText: {
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    lineHeight: typography.lineHeights.normal,
  },
  balance: { alignSelf: 'flex-start', minHeight: 44, justifyContent: 'center' },
  balanceText: {
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.bold,
  },
  filter: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.px.md,
    minHeight: 56,
    marginTop: spacing.lg,
    paddingHorizontal: spacing.px.lg,
    paddingVertical: spacing.sm,
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
  },
  filterTexts: { flex: 1 },
  filterTitle: {
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  range: { marginTop: 2, color: colors.textMuted, fontSize: typography.sizes.sm },
  outdated: { marginTop: spacing.lg },
  columns: {
    flexDirection: 'row',
    gap: spacing.px.xs,
    paddingVertical: spacing.sm,
    borderBottomWidth: 1,
    borderBottomColor: colors.border,
  },
  column: {
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.semibold,
  },
  waiting: { marginTop: spacing.xxxl },
}));
