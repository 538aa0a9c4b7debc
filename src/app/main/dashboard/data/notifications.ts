import { useMutation, useQuery } from '@tanstack/react-query';
import { rememberSession } from '@/core/auth/confirmSession';
import { queryClient, readAgain } from '@/core/data/queryClient';
import { readAfter } from '@/core/flow/readAfter';
import {
  notificationRepository,
  type DeviceTokenRegistration,
  type NotificationRepository,
  type NotificationSetting,
  type NotificationSettingChange,
  type UserNotification,
} from '@/core/push/NotificationRepository';
import { READING, readHere, TAP_READING, tellTapsAgain, type NotificationIds } from '@/core/push/readHere';
import { withSetting } from '../rules/notificationSettings';

export const notificationQueryKeys = {
  all: ['notifications'] as const,
  settings: () => ['notifications', 'settings'] as const,
  unreadCount: () => ['notifications', 'unreadCount'] as const,
  list: () => ['notifications', 'list'] as const,
  config: () => ['notifications', 'config'] as const,
};

const MINUTE_MS = 60_000;
/** The list holds what was read on this phone, and the settings what was switched: both wait to be asked for. */
const READ_WHEN_ASKED = { retry: false, refetchOnWindowFocus: false } as const;
const SETTING_CHANGES = ['notification-setting'] as const;

const asRead = (items: UserNotification[], isMeant: (item: UserNotification) => boolean) => {
  const read_at = new Date().toISOString();
  return items.map((item) => (!item.read_at && isMeant(item) ? { ...item, read_at } : item));
};

/** Shows unread notifications as read, and answers their ids: the server is still to be told. */
export const showAsRead = (isMeant: (item: UserNotification) => boolean): NotificationIds => {
  const queryKey = notificationQueryKeys.list();
  const news = (queryClient.getQueryData<UserNotification[]>(queryKey) ?? []).filter(
    (item) => !item.read_at && isMeant(item),
  );
  queryClient.setQueryData<UserNotification[]>(queryKey, (items) => items && asRead(items, isMeant));
  return news.map(({ id }) => id);
};

const showAsUnread = (ids: NotificationIds) =>
  queryClient.setQueryData<UserNotification[]>(notificationQueryKeys.list(), (items) =>
    items?.map((item) => (ids.includes(item.id) ? { ...item, read_at: undefined } : item)),
  );

/** The notifications, the settings of which kinds arrive on which channel, and the ways to change them. */
export const useNotifications = ({
  repo = notificationRepository,
}: { repo?: NotificationRepository } = {}) => {
  const settingsQuery = useQuery({
    queryKey: notificationQueryKeys.settings(),
    queryFn: () => repo.getNotificationSettings(),
    staleTime: 10 * MINUTE_MS,
    ...READ_WHEN_ASKED,
  });
  const configQuery = useQuery({
    queryKey: notificationQueryKeys.config(),
    queryFn: () => repo.getNotificationConfig(),
    staleTime: 24 * 60 * MINUTE_MS,
  });
  const unreadCountQuery = useQuery({
    queryKey: notificationQueryKeys.unreadCount(),
    queryFn: async () => {
      const { unread_count, count } = await repo.getNotificationCount();
      return unread_count ?? count ?? 0;
    },
    refetchInterval: 2 * MINUTE_MS,
  });
  const listQuery = useQuery({
    queryKey: notificationQueryKeys.list(),
    queryFn: async () => {
      tellTapsAgain();
      const items = await repo.getNotificationList();
      const known = readHere();
      return asRead(items, ({ id }) => known.includes(id));
    },
    staleTime: 5 * MINUTE_MS,
    ...READ_WHEN_ASKED,
  });

  const updateSettings = useMutation({
    mutationKey: SETTING_CHANGES,
    // Changes go out one after the other: of two changes of one switch the later must not arrive first.
    scope: { id: SETTING_CHANGES[0] },
    mutationFn: (change: NotificationSettingChange) => repo.upsertNotificationSetting(change),
    onMutate: async (change) => {
      const queryKey = notificationQueryKeys.settings();
      const isStillHeld = await rememberSession();
      await queryClient.cancelQueries({ queryKey });
      const before = queryClient.getQueryData<NotificationSetting[]>(queryKey);
      queryClient.setQueryData(queryKey, withSetting(before ?? [], change));
      return { before, isStillHeld };
    },
    onError: async (_failure, _change, result) => {
      // Once somebody else has signed in, the settings on the phone are that person's.
      if (result?.before && (await result.isStillHeld()))
        queryClient.setQueryData(notificationQueryKeys.settings(), result.before);
    },
    onSuccess: () => readAgain(notificationQueryKeys.unreadCount()),
    onSettled: () => {
      // While another change waits, the server's list would turn its switch back for a moment.
      const isLast = queryClient.isMutating({ mutationKey: SETTING_CHANGES }) === 1;
      void queryClient.invalidateQueries({
        queryKey: notificationQueryKeys.settings(),
        refetchType: isLast ? 'active' : 'none',
      });
    },
  });

  const reading = {
    mutationFn: (ids: NotificationIds) => repo.readNotifications({ ids }),
    onSettled: (_answer: unknown, failure: unknown) =>
      readAfter(failure, notificationQueryKeys.unreadCount()),
  };
  const markAsRead = useMutation({
    ...reading,
    mutationKey: READING,
    // The list may not be readable either, and the person is to have another try.
    onError: (_failure, ids) => showAsUnread(ids),
  });
  const markTapped = useMutation({ ...reading, mutationKey: TAP_READING, gcTime: Infinity });

  const updateDeviceToken = useMutation({
    mutationFn: ({ token }: DeviceTokenRegistration) => repo.updateDeviceToken({ token }),
  });

  return {
    settingsQuery,
    configQuery,
    unreadCountQuery,
    listQuery,
    updateSettings,
    markAsRead,
    markTapped,
    updateDeviceToken,
  };
};
