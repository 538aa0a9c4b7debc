/*
 * Lists the notifications in pages, with a filter for unread ones, and opens what a tapped one is
 * about. The rows are derived on each render: query data, then the unread filter, then the page,
 * so only the filter and the page number are state. Reading a notification changes what is shown
 * first and tells the server afterwards. The unread count in AppContext is shared with the rest of
 * the app and is adjusted here by hand alongside the list. Focus, pulling and retrying all go
 * through the same refresh.
 */
import { useIsFocused } from '@react-navigation/native';
import { useContext, useEffect, useEffectEvent, useRef, useState } from 'react';
import { FlatList, RefreshControl } from 'react-native';
import { logger } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import type { UserNotification } from '@/core/push/NotificationRepository';
import { AppContext } from '@/core/state/AppContext';
import { useTheme } from '@/core/theme/ThemeContext';
import { Capitals } from '@/platform/Capitals';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { PageButtons } from '@/ui/PageButtons';
import { pageBody } from '@/ui/pageFrame';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { NotificationFilter } from '../components/notifications/NotificationFilter';
import { NotificationRow } from '../components/notifications/NotificationRow';
import { NotificationSkeleton } from '../components/notifications/NotificationSkeleton';
import { useNotificationListStyles } from '../components/notifications/useNotificationListStyles';
import { showAsRead, useNotifications } from '../data/notifications';
import { typePrefix } from '../rules/notificationContent';
import { countPages, rowsOfPage, type NotificationListItem } from '../rules/notificationPages';

/**
 * The place in the page is part of the key, so a date heading or an id that occurs twice still
 * gives distinct keys. Notification 7 in the fourth row has the key 7-3.
 */
const keyOf = (item: NotificationListItem, place: number) =>
  'date' in item ? `${item.date}-${place}` : `${item.notification.id}-${place}`;

/** Opens what a notification is about, where the app has a screen for it. */
const useNavigateToScreen = () => {
  const navigation = useAppNavigation();
  return (notification: UserNotification) => {
    // An empty, zero or null id becomes undefined, so the cases below need just one test before
    // they navigate.
    const id = notification.params?.resource_id || undefined;
    // Transfers and trades need an id and open nothing without one, while verifications lead to a
    // page that takes none. A prefix not named here falls through without effect.
    switch (typePrefix(notification)) {
      case 'CryptoTransfers':
        if (id) navigation.navigate('AccountActivityDetails', { transferId: id });
        break;
      case 'P2pTrades':
      case 'TradeStatusNotifier':
      case 'TradeChatUnreadNotifier':
        if (id) navigation.navigate('TradeDetail', { tradeId: id });
        break;
      case 'Verifications':
        navigation.navigate('AccountVerification');
        break;
    }
  };
};

/** What is new for the user, a page at a time. */
export const NotificationList = () => {
  const navigation = useAppNavigation();
  const navigateToScreen = useNavigateToScreen();
  const isFocused = useIsFocused();
  const { showAlert } = useScreen();
  const styles = useNotificationListStyles();
  const { colors } = useTheme();
  const { notificationCount, setNotificationCount } = useContext(AppContext);
  const { listQuery, unreadCountQuery, markAsRead, markTapped } = useNotifications();
  const [isUnreadOnly, setUnreadOnly] = useState(false);
  const [page, setPage] = useState(1);
  const list = useRef<FlatList>(null);

  const { isRefetchError, isRefetching, refetch } = listQuery;
  const notifications = listQuery.data ?? [];
  const unread = notifications.filter(({ read_at }) => !read_at);
  const shown = isUnreadOnly ? unread : notifications;
  // Counted from the filtered rows, so it can shrink while the person reads. On page 3 of the
  // unread ones, reading the last row there leaves 2 pages; setting the page during render makes
  // React render again at once with page 2, and the condition is then false, which ends the
  // repetition.
  const pageCount = countPages(shown);
  // The last page may have become empty while the person was on it.
  if (page > pageCount) setPage(pageCount);
  const rows = rowsOfPage(shown, page);

  const refresh = () => {
    // With cancelRefetch off, a request already under way is joined instead of being dropped and
    // started again, so a focus and a pull close together cost one request.
    void refetch({ cancelRefetch: false });
    void unreadCountQuery.refetch({ cancelRefetch: false });
  };
  // The refresh function is new on each render. As a dependency of the effect it would refetch
  // after each render; the effect event lets the effect depend on focus alone and still call the
  // latest one.
  const refreshOnFocus = useEffectEvent(refresh);
  useEffect(() => {
    if (isFocused) refreshOnFocus();
  }, [isFocused]);

  // Also used when the filter changes. The list stays mounted between pages and would otherwise
  // keep its scroll offset, opening the next page somewhere in its middle.
  const openPage = (next: number) => {
    setPage(next);
    list.current?.scrollToOffset({ offset: 0, animated: false });
  };

  const open = (notification: UserNotification) => {
    // Of two hasty taps only the first finds the notification unread.
    const ids = showAsRead(({ id }) => id === notification.id);
    // An empty result means the notification was read already, so neither the server nor the count
    // is touched a second time. The page it is about opens in either case.
    if (ids.length > 0) {
      markTapped.mutate(ids);
      // The count may still be undefined and is then taken as 0, and the lower bound keeps it from
      // reaching -1.
      setNotificationCount((count = 0) => Math.max(0, count - 1));
    }
    navigateToScreen(notification);
  };

  const markAllAsRead = async () => {
    const ids = showAsRead(() => true);
    // The count drops to zero before the server has answered, in step with the rows just shown as
    // read.
    setNotificationCount(0);
    try {
      await markAsRead.mutateAsync(ids);
    } catch (failure) {
      logger.error('Failed to mark all as read:', failure);
      // Puts back the count from the render in which the button was pressed. The refresh below
      // then asks the server for the list and the count again, since the rows have already been
      // changed.
      setNotificationCount(notificationCount);
      showAlert('Error', 'Failed to mark notifications as read. Please try again.');
      refresh();
    }
  };

  // Holds for a first load without data. A later refetch keeps the list on screen, and a failed
  // first load goes on to the list below, whose empty state is then the error with its retry.
  if (listQuery.isLoading) {
    return (
      <Container title="Notifications" navigation={navigation}>
        <NotificationSkeleton />
      </Container>
    );
  }
  return (
    <Container title="Notifications" navigation={navigation} disableScroll>
      <FlatList
        ref={list}
        data={rows}
        keyExtractor={keyOf}
        initialNumToRender={15}
        maxToRenderPerBatch={10}
        windowSize={5}
        removeClippedSubviews
        scrollEnabled={rows.length > 0}
        contentContainerStyle={pageBody}
        refreshControl={
          <RefreshControl refreshing={isRefetching} onRefresh={refresh} colors={[colors.primary]} />
        }
        ListHeaderComponent={
          <>
            <RefreshNotice isOnPage readings={[{ isOutdated: isRefetchError, isRefetching, refetch }]} />
            <NotificationFilter
              isUnreadOnly={isUnreadOnly}
              unreadTotal={unread.length}
              onChange={(next) => {
                // Both changes land in one render, so the filtered list starts on its first page
                // and not on the number left over from the other list.
                setUnreadOnly(next);
                openPage(1);
              }}
              onMarkAll={() => void markAllAsRead()}
            />
          </>
        }
        ListEmptyComponent={
          listQuery.data ? (
            <EmptyState
              icon="notifications-off-outline"
              title={isUnreadOnly ? 'No unread notifications' : 'No notifications yet'}
              subtitle={
                isUnreadOnly
                  ? "You're all caught up! Check back later for updates."
                  : 'New notifications will appear here as they arrive.'
              }
            />
          ) : (
            <ErrorState
              title="Couldn't load your notifications"
              message="Check your connection and try again."
              onRetry={refresh}
            />
          )
        }
        ListFooterComponent={
          pageCount > 1 ? <PageButtons page={page} count={pageCount} onChange={openPage} /> : null
        }
        renderItem={({ item }) =>
          'date' in item ? (
            <Capitals role="heading" style={styles.date}>
              {item.date}
            </Capitals>
          ) : (
            <NotificationRow notification={item.notification} onPress={open} />
          )
        }
      />
    </Container>
  );
};
