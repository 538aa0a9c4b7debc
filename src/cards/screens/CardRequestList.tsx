/*
 * Lists the person's card requests and opens the details of one in a bottom sheet, from which a
 * card can be activated. The list comes from a shared query, while the mutation cache tells
 * whether an application is still being sent, so the screen can be open before the new request
 * exists. Opening a row goes through a short placeholder phase driven by two pieces of state. Both
 * ways back lead to the Cards tab.
 */
import { useIsMutating } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { FlatList, RefreshControl, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreenBack } from '@/core/navigation/useScreenBack';
import { panelHeight } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { STATUS } from '@/platform/toldAtOnce';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { FixedBottomSheet, type FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { pageBody } from '@/ui/pageFrame';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { CardRequestBones, CardRequestDetails } from '../components/requests/CardRequestDetails';
import { CardRequestRow } from '../components/requests/CardRequestRow';
import { useRequestStyles } from '../components/requests/useRequestStyles';
import { useCardRequests } from '../data/cardHooks';
import { APPLYING } from '../data/cardQueries';
import type { CardRequest } from '../data/cardRecords';
import { newestFirst } from '../rules/requestList';

/**
 * How long the sheet shows its placeholder before the details are rendered. The request is already
 * in memory, so this is not time spent on a read.
 */
const DETAILS_AFTER_MS = 200;

const AwaitedRequest = () => {
  const styles = useRequestStyles();
  const { colors } = useTheme();
  return (
    <View {...STATUS} style={styles.awaited}>
      <ActivityIndicator size="small" color={colors.primary} />
      <Text style={styles.awaitedText}>Looking for your new application...</Text>
    </View>
  );
};

/** The cards that the person has applied for, and how far each has come. */
export const CardRequestList = () => {
  const navigation = useAppNavigation();
  const styles = useRequestStyles();
  const { colors } = useTheme();
  const { isLoading, data, error, isRefetchError, isRefetching, refetch } = useCardRequests();
  // Counts the running mutations under this key, wherever they were started, so an application
  // sent from another screen is noticed here. It returns to false when the last one settles,
  // whether it succeeded or failed.
  const isAwaited = useIsMutating({ mutationKey: APPLYING }) > 0;
  const sheet = useRef<FixedSheetHandle>(null);
  const [selected, setSelected] = useState<CardRequest>();
  const [isSheetLoading, setSheetLoading] = useState(false);

  // The application form that led here is done with, so nothing leads back to it.
  const goToCards = () => navigation.popTo('BottomNavigator', { screen: 'Cards' });
  // The same function goes to the Container's back button, so leaving by either way ends in the
  // same place.
  useScreenBack(goToCards);

  // The earlier selection is cleared before the sheet opens; otherwise the details of the request
  // viewed last would appear beside the placeholder.
  const openCardRequestDetails = (request: CardRequest) => {
    setSheetLoading(true);
    setSelected(undefined);
    sheet.current?.open();
    setTimeout(() => {
      // React batches these two updates into one render, so the details replace the placeholder
      // without a moment in which both or neither are shown.
      setSelected(request);
      setSheetLoading(false);
    }, DETAILS_AFTER_MS);
  };

  const handleActivateCard = ({ id }: CardRequest) => {
    // Closed first, because this screen stays mounted beneath the next one and would otherwise
    // still have its sheet open on return.
    sheet.current?.close();
    navigation.navigate('ActivateCard', { cardId: id });
  };

  const renderContent = () => {
    if (isLoading) {
      return (
        <View style={styles.state}>
          <ActivityIndicator size="large" color={colors.primary} />
          <Text style={styles.stateText}>Loading your card requests...</Text>
        </View>
      );
    }
    // Only a read without any data replaces the whole screen. A failed refresh keeps the older
    // list and is reported by the notice in its header. An empty error message is turned into
    // undefined rather than shown as a blank line.
    if (!data) {
      return (
        <ErrorState
          message={error?.message || undefined}
          retryTitle="Try Again"
          onRetry={() => void refetch()}
        />
      );
    }
    // The pull spinner is never held, since refreshing stays false; the notice receives
    // isRefetching instead. While an application is awaited the empty state is left out, because
    // "No Card Requests Yet" would contradict the header line above it.
    return (
      <FlatList
        data={newestFirst(data)}
        keyExtractor={({ id }) => String(id)}
        contentContainerStyle={pageBody}
        refreshControl={
          <RefreshControl refreshing={false} onRefresh={() => void refetch()} colors={[colors.primary]} />
        }
        ListHeaderComponent={
          <>
            <RefreshNotice isOnPage readings={[{ isOutdated: isRefetchError, isRefetching, refetch }]} />
            {isAwaited ? <AwaitedRequest /> : null}
          </>
        }
        ListEmptyComponent={
          isAwaited ? null : (
            <EmptyState
              icon="card-outline"
              title="No Card Requests Yet"
              subtitle="You haven't requested any cards"
            />
          )
        }
        renderItem={({ item }) => (
          <CardRequestRow request={item} onPress={() => openCardRequestDetails(item)} />
        )}
      />
    );
  };

  return (
    <Container title="Card Requests" navigation={navigation} disableScroll customBackNavigation={goToCards}>
      {renderContent()}
      <FixedBottomSheet ref={sheet} height={panelHeight(70)}>
        {isSheetLoading ? <CardRequestBones /> : null}
        {selected ? (
          <CardRequestDetails request={selected} onActivate={() => handleActivateCard(selected)} />
        ) : null}
      </FixedBottomSheet>
    </Container>
  );
};
