/*
 * Shows the payments to a store as a list with a search box, status filters and a button for more.
 * One hook holds the payments together with the search, the filter and the paging; the screen
 * passes what is typed or chosen back to it and draws what it returns. The header stays in place
 * whatever the list holds, while a spinner, an error or an empty text takes the place of missing
 * rows. The button for more is the list's footer, yet it is drawn as the last part of the
 * payments' card, so the rows must count it.
 */
import { FlatList, RefreshControl, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { placeOnCard, useCardStyle } from '@/agent/core/components/cardStyle';
import { Chips } from '@/agent/core/components/Chips';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { ALERT } from '@/platform/toldAtOnce';
import { usePullToRefresh } from '@/ui/usePullToRefresh';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { SearchBox } from '@/ui/SearchBox';
import { StorePaymentRow } from '../components/StorePaymentRow';
import { StoreScreen } from '../components/StoreScreen';
import { useStoreStyles } from '../components/useStoreStyles';
import { useStorePayments } from '../hooks/useStorePayments';
import { cleanSearch, paymentCount } from '../rules/payments';
import { PAYMENT_FILTERS } from '../rules/storeRules';

interface MoreRowProps {
  isLoading: boolean;
  /** Whether the last try has failed. */
  hasFailed: boolean;
  onPress: () => void;
}

/** The button for more payments, which is the last row of the list's card. */
const MoreRow = ({ isLoading, hasFailed, onPress }: MoreRowProps) => {
  const shared = useStoreStyles();
  const texts = useTexts();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The failure text goes away while a new try is running and is mounted again if that fails too.
  // The button is disabled during loading, so a second tap cannot ask for the same payments twice.
  // The card style comes from a hook called within this element, so no early return may be put
  // before it.
  return (
    <View style={useCardStyle({ isFirst: false, isLast: true })}>
      {hasFailed && !isLoading ? (
        <Text {...ALERT} style={[texts.error, styles.failure]}>
          {"Couldn't load more payments. Please try again."}
        </Text>
      ) : null}
      <TouchableOpacity
        role="button"
        aria-label="Show more"
        aria-busy={isLoading}
        disabled={isLoading}
        style={shared.more}
        onPress={onPress}
      >
        {isLoading ? (
          <ActivityIndicator size="small" color={colors.primary} />
        ) : (
          <Text style={texts.link}>Show more</Text>
        )}
      </TouchableOpacity>
    </View>
  );
};

/** The payments to a store, the newest first. */
export const AgentStoreActivity = () => {
  const navigation = useAppNavigation();
  const { storeId, name } = useRouteParams<'AgentStoreActivity'>();
  const list = useStorePayments(storeId);
  const { payments, isLoading, error, hasMore } = list;
  // May be empty, in which case the header leaves the line out.
  const count = paymentCount(payments.length, list.total);
  const pull = usePullToRefresh(list.refetch);
  const { bottom } = useSafeAreaInsets();
  const shared = useStoreStyles();
  const texts = useTexts();
  const styles = useStyles(createStyles);
  // The button for more payments takes a row on the same card.
  const parts = (rows: number) => rows + (hasMore ? 1 : 0);

  // The list shows this only when it has no payments, so an error after some have loaded does not
  // wipe them away. Loading and failure are looked at first: otherwise the screen would say that
  // there are no payments before that is known.
  const inPlaceOfRows = () => {
    if (isLoading) return <Spinner />;
    if (error) {
      return (
        <ErrorState
          title="Couldn't load payments"
          message="Pull down to retry."
          onRetry={() => void list.refetch()}
        />
      );
    }
    // With a search or filter on, an empty list says nothing about the store as a whole, so it
    // must not claim that there are no payments yet.
    return list.filtered ? (
      <EmptyState icon="filter-outline" title="No payments match these filters" subtitle="" />
    ) : (
      <EmptyState
        icon="receipt-outline"
        title="No payments yet"
        subtitle="When someone pays through one of this store's Pay Buttons, it shows up here."
      />
    );
  };

  // The header is passed as an element, not as a function made here: a new function on each render
  // would be a new component type to React, and the search box would be mounted again and lose its
  // focus while typing. Taps are 'handled' so that a row or chip reacts at once while the keyboard
  // is open. As for the card, 25 payments with more to come make 26 parts, so the payment at index
  // 24 is not the last and the button closes the card.
  return (
    <StoreScreen hasList title="Activity" readings={list.readings} onBack={() => navigation.goBack()}>
      <FlatList
        data={payments}
        keyExtractor={({ id }) => id}
        initialNumToRender={12}
        maxToRenderPerBatch={12}
        windowSize={7}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingBottom: bottom + hp(3) }]}
        refreshControl={
          <RefreshControl refreshing={pull.refreshing} onRefresh={() => void pull.onRefresh()} />
        }
        ListHeaderComponent={
          <View style={styles.head}>
            {name ? <Text style={texts.note}>{`Payments into ${name}`}</Text> : null}
            <SearchBox
              label="Search payments"
              placeholder="Payer or transaction"
              style={shared.search}
              search={list.search}
              onSearch={(text) => list.setSearch(cleanSearch(text))}
            />
            <Chips options={PAYMENT_FILTERS} value={list.status} onChange={list.setStatus} />
            {count ? <Text style={texts.small}>{count}</Text> : null}
          </View>
        }
        ListEmptyComponent={inPlaceOfRows()}
        ListFooterComponent={
          hasMore ? (
            <MoreRow isLoading={list.loadingMore} hasFailed={list.hasStopped} onPress={list.loadMore} />
          ) : null
        }
        renderItem={({ item, index }) => (
          <StorePaymentRow
            payment={item}
            place={placeOnCard(index, parts(payments.length))}
            onPress={() => navigation.navigate('AgentStorePayment', { storeId, paymentId: item.id })}
          />
        )}
      />
    </StoreScreen>
  );
};

/**
 * The growing content fills the height of the screen even when there are few rows or none.
 */
const createStyles = themed(() => ({
  content: { flexGrow: 1, paddingHorizontal: wp(5), paddingTop: hp(1) },
  head: { gap: hp(1.4), marginBottom: hp(1.4) },
  failure: { paddingTop: hp(1.4), paddingHorizontal: wp(4), textAlign: 'center' },
}));
