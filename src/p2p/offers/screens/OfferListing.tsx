/*
 * Lists the offers for one side of the market and leads from a chosen offer to creating a trade.
 * The caller fixes the side and the wording, while `useOfferListing` supplies the query, the
 * visible page, the filters and the details that rows show about traders. A first load that fails
 * replaces the whole screen with an error; after that, failed refreshes are reported above a list
 * that stays in place. Filter sheets are driven through refs and report each choice back to the
 * hook.
 */
import { useEffect, useRef, type RefObject } from 'react';
import { FlatList, View } from 'react-native';
import type { Id } from '@/core/data/read';
import { useAppNavigation } from '@/core/navigation/hooks';
import type { OfferHit, TradeSide } from '@/p2p/data/offerRecords';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { PageButtons } from '@/ui/PageButtons';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { FilterHeader } from '../components/listing/FilterHeader';
import { OfferFilterSheet } from '../components/listing/OfferFilterSheet';
import { OfferListingSkeleton } from '../components/listing/OfferListingSkeleton';
import { OfferListItem } from '../components/listing/OfferListItem';
import { useOfferListingStyles } from '../components/listing/useOfferListingStyles';
import { ScamNoticeModal } from '../components/ScamNoticeModal';
import { useOfferListing } from '../hooks/useOfferListing';
import { currencyChoices } from '../rules/offerFilter';

/**
 * What differs between the uses of the listing; side, title and button are required, so each
 * caller has to state them.
 */
interface OfferListingProps {
  title: string;
  /** What the person wants to do. */
  type: TradeSide;
  buttonLabel: string;
  /**
   * A finished colour value, taken from the theme by the caller and passed on to each row.
   */
  buttonColor: string;
  /** What is said below "No offers found". */
  emptyText?: string;
}

/**
 * Defined once at module level, so its identity does not change between renders; the id is made a
 * string as list keys require.
 */
const keyOf = ({ id }: OfferHit) => String(id);

/** What others offer, a page at a time. */
export const OfferListing = ({
  title,
  type,
  buttonLabel,
  buttonColor,
  emptyText = '',
}: OfferListingProps) => {
  const navigation = useAppNavigation();
  const styles = useOfferListingStyles();
  const list = useRef<FlatList>(null);
  const currencySheet = useRef<FixedSheetHandle>(null);
  const methodSheet = useRef<FixedSheetHandle>(null);
  const listing = useOfferListing(type);
  const { search, page, visible } = listing;

  // Starts each page at its top. Nothing happens while the skeleton is showing, as the ref is
  // empty then.
  useEffect(() => list.current?.scrollToOffset({ offset: 0, animated: true }), [page]);

  // Goes to the P2P tab by name instead of one step back, so the way the person came here does not
  // matter.
  const handleBackPress = () => navigation.popTo('BottomNavigator', { screen: 'P2P' });
  // The username may be undefined; the trade is identified by the offer id, which is always
  // passed.
  const openCreateTrade = (offerId: Id, sellerUsername: string | undefined) =>
    navigation.navigate('CreateTrade', { offerId, sellerUsername });

  // True just when the first load failed and there is no data to show. It stands below the hooks
  // because React needs them to run in the same order on each render. An empty error message
  // becomes undefined, as if no message had been given.
  if (search.isLoadingError) {
    return (
      <Container title={title} navigation={navigation}>
        <ErrorState message={search.error.message || undefined} onRetry={() => void search.refetch()} />
      </Container>
    );
  }
  // Becomes true once the first load has ended. A background refresh does not turn it back, so the
  // list is not swapped for a skeleton then.
  const isLoaded = !search.isLoading;
  // What can be chosen comes with the offers.
  const openSheet = (sheet: RefObject<FixedSheetHandle | null>) => {
    // Ignores the press until the offers are in, so the sheets are not opened on choices that have
    // yet to arrive.
    if (isLoaded) sheet.current?.open();
  };
  // The sheets are rendered beside the body and not inside the list, so they stay mounted when
  // skeleton and list change places. Page buttons appear only when the page has offers.
  return (
    <Container disableScroll title={title} customBackNavigation={handleBackPress}>
      <ScamNoticeModal />
      <View style={styles.body}>
        <FilterHeader
          selectedCurrency={listing.currency}
          currencyFlag={listing.flag}
          selectedPaymentMethod={listing.method}
          onCurrencyPress={() => openSheet(currencySheet)}
          onPaymentMethodPress={() => openSheet(methodSheet)}
        />
        {isLoaded ? (
          <FlatList
            ref={list}
            data={visible}
            keyExtractor={keyOf}
            contentContainerStyle={styles.list}
            ListHeaderComponent={
              <RefreshNotice isOnPage readings={[{ ...search, isOutdated: search.isRefetchError }]} />
            }
            ListHeaderComponentStyle={styles.notice}
            ListEmptyComponent={
              <EmptyState icon="pricetags-outline" title="No offers found" subtitle={emptyText} />
            }
            ListFooterComponent={
              visible.length > 0 ? (
                <PageButtons
                  page={page}
                  count={listing.pageCount}
                  style={styles.pages}
                  onChange={listing.openPage}
                />
              ) : null
            }
            renderItem={({ item }) => (
              <OfferListItem
                hit={item}
                statuses={listing.statuses}
                lastSeen={listing.lastSeen}
                reviewCounts={listing.reviewCounts}
                buttonLabel={buttonLabel}
                buttonColor={buttonColor}
                onPress={openCreateTrade}
              />
            )}
          />
        ) : (
          <OfferListingSkeleton />
        )}
      </View>
      <OfferFilterSheet
        ref={currencySheet}
        choices={currencyChoices}
        chosen={listing.currency}
        placeholder="Search Currencies..."
        notFound="Currency not found"
        onChoose={({ value, flag }) => {
          // The flag travels with the currency, so the header can show both from one choice.
          listing.chooseCurrency(value, flag);
          currencySheet.current?.close();
        }}
      />
      <OfferFilterSheet
        takesTapsWhileTyping
        ref={methodSheet}
        choices={listing.methods}
        chosen={listing.method}
        placeholder="Search Payment Methods..."
        notFound="Payment method not found"
        onChoose={({ value }) => {
          listing.chooseMethod(value);
          // Closing follows the choice explicitly; without it the sheet would stay open over the
          // filtered list.
          methodSheet.current?.close();
        }}
      />
    </Container>
  );
};
