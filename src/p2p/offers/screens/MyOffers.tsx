/*
 * Shows the signed-in broker's own offers by side, a page at a time, with filters by currency and
 * payment method. `useOwnOffers` holds the tab, page, filter and query, and the screen passes
 * choices back through its functions. The two filter sheets are opened and closed through refs, so
 * their open state is not part of this screen's state. Pressing edit on a row leads to the edit
 * screen with the id of that offer.
 */
import { useCallback, useEffect, useRef } from 'react';
import { FlatList, RefreshControl, Text, View } from 'react-native';
import type { Id } from '@/core/data/read';
import { useAppNavigation } from '@/core/navigation/hooks';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { PageButtons } from '@/ui/PageButtons';
import { PAGE_MARGIN } from '@/ui/pageFrame';
import { RefreshNotice } from '@/ui/RefreshNotice';
import type { OfferHit, TradeSide } from '../../data/offerRecords';
import { FilterHeader } from '../components/listing/FilterHeader';
import { OfferFilterSheet } from '../components/listing/OfferFilterSheet';
import { OfferListingSkeleton } from '../components/listing/OfferListingSkeleton';
import { useOfferListingStyles } from '../components/listing/useOfferListingStyles';
import { MyOfferListItem } from '../components/MyOfferListItem';
import { useOwnOffers } from '../hooks/useOwnOffers';
import { currencyChoices, methodChoices } from '../rules/offerFilter';

/**
 * `as const` keeps the values as the literals "buy" and "sell", which lets the same value serve as
 * the argument of `onChange` and as a key into the styles.
 */
const TABS = [
  ['buy', 'Buy'],
  ['sell', 'Sell'],
] as const;

/**
 * Holds no state: the active tab comes from `type`, and a press just reports the new value. The
 * active colour is looked up by that value, so the style sheet needs an entry for each tab.
 */
const Tabs = ({ type, onChange }: { type: TradeSide; onChange: (type: TradeSide) => void }) => {
  const styles = useStyles(createStyles);
  return (
    <View role="tablist" style={styles.tabs}>
      {TABS.map(([value, label]) => {
        const isActive = value === type;
        return (
          <TouchableOpacity
            key={value}
            role="tab"
            aria-selected={isActive}
            style={[styles.tab, isActive && styles[value]]}
            onPress={() => onChange(value)}
          >
            <Text style={[styles.tabText, isActive && styles.activeText]}>{label}</Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
};

/**
 * Kept outside the component so the list gets the same function on each render; ids become strings
 * because list keys have to be strings.
 */
const keyOf = ({ id }: OfferHit) => String(id);

/** The broker's own offers: on the market or off it, and the way to change them. */
export const MyOffers = () => {
  const navigation = useAppNavigation();
  const styles = useOfferListingStyles();
  const { colors } = useTheme();
  const list = useRef<FlatList>(null);
  const currencySheet = useRef<FixedSheetHandle>(null);
  const methodSheet = useRef<FixedSheetHandle>(null);
  const offers = useOwnOffers();
  const { type, page, filter, search, hits } = offers;

  // Brings the list back to the top when the page or the tab changes, since the next offers would
  // otherwise open at the old scroll position. While the skeleton or the error is showing there is
  // no list, and the call does nothing.
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: true }), [page, type]);

  // Memoised so that rows receive the same handler until `navigation` changes.
  const edit = useCallback((offerId: Id) => navigation.navigate('EditOffer', { offerId }), [navigation]);

  // The order of checks matters: loading comes first, because data is missing then too and would
  // be taken for a failure. Once there is data the list stays, and a failed refresh is reported by
  // the notice in its header. Page buttons are left out when the page has no offers.
  const content = () => {
    if (search.isLoading) return <OfferListingSkeleton />;
    if (!search.data) return <ErrorState onRetry={() => void search.refetch()} />;
    return (
      <FlatList
        ref={list}
        data={hits}
        keyExtractor={keyOf}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={styles.list}
        refreshControl={
          <RefreshControl
            refreshing={search.isRefetching}
            colors={[colors.primary]}
            onRefresh={() => void search.refetch()}
          />
        }
        ListHeaderComponent={
          <RefreshNotice isOnPage readings={[{ ...search, isOutdated: search.isRefetchError }]} />
        }
        ListHeaderComponentStyle={styles.notice}
        ListEmptyComponent={
          <EmptyState icon="pricetags" title="No offers found" subtitle="Try adjusting your filters" />
        }
        ListFooterComponent={
          hits.length > 0 ? (
            <PageButtons
              page={page}
              count={offers.pageCount}
              endsWithLast={false}
              style={styles.pages}
              onChange={offers.openPage}
            />
          ) : null
        }
        renderItem={({ item }) => (
          <MyOfferListItem hit={item} tab={type} onEdit={edit} onStatusChange={offers.updateOfferStatus} />
        )}
      />
    );
  };

  // The tabs, the filter header and both sheets sit outside `content`, so they stay mounted while
  // the list gives way to a skeleton or an error. Payment methods to choose from are worked out
  // from the current hits, whereas the currency choices do not depend on them.
  return (
    <Container title="My Offers" navigation={navigation} disableScroll>
      <Tabs type={type} onChange={offers.chooseType} />
      <FilterHeader
        selectedCurrency={filter.currency}
        currencyFlag={filter.flag}
        selectedPaymentMethod={filter.method}
        onCurrencyPress={() => currencySheet.current?.open()}
        onPaymentMethodPress={() => methodSheet.current?.open()}
      />
      <View style={styles.body}>{content()}</View>
      <OfferFilterSheet
        ref={currencySheet}
        choices={currencyChoices}
        chosen={filter.currency}
        placeholder="Search Currencies..."
        onChoose={({ value, flag }) => {
          // Currency and flag are passed together so that the header does not show the flag of an
          // earlier choice.
          offers.narrow({ currency: value, flag });
          currencySheet.current?.close();
        }}
      />
      <OfferFilterSheet
        takesTapsWhileTyping
        ref={methodSheet}
        choices={methodChoices(hits)}
        chosen={filter.method}
        placeholder="Search Payment Methods..."
        onChoose={({ value }) => {
          // Passes the method alone; the sheet is then closed by hand, as choosing does not do it
          // here.
          offers.narrow({ method: value });
          methodSheet.current?.close();
        }}
      />
    </Container>
  );
};

/**
 * `buy` and `sell` must keep the names of the tab values, because the active tab finds its
 * background by them.
 */
const createStyles = themed(({ colors, typography, borderRadius }) => ({
  tabs: {
    flexDirection: 'row',
    marginTop: 8,
    marginHorizontal: PAGE_MARGIN,
    padding: 4,
    borderRadius: borderRadius.full,
    backgroundColor: colors.surfaceAlt,
  },
  tab: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: borderRadius.full,
  },
  buy: { backgroundColor: colors.primary },
  sell: { backgroundColor: colors.warning },
  tabText: {
    color: colors.textMuted,
    fontSize: typography.sizes.md,
    fontWeight: typography.weights.semibold,
  },
  activeText: { color: colors.white },
}));
