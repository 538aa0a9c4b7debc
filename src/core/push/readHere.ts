import type { Mutation } from '@tanstack/react-query';
import { queryClient } from '@/core/data/queryClient';
import { userApi } from '@/core/data/userApi';
import { notificationRepository, type UserNotification } from './NotificationRepository';

export type NotificationIds = UserNotification['id'][];

/** The mutations that tell the server which notifications were read here. */
export const READING = ['notification-reading'] as const;

/**
 * Those after a tap on a notification. Nobody is told when one of them fails: the notification stays read here, and
 * the server is told again.
 */
export const TAP_READING = [...READING, 'tap'] as const;

const idsIn = (readings: Mutation[]) => readings.flatMap(({ state }) => state.variables as NotificationIds);

const failedTaps = () =>
  queryClient.getMutationCache().findAll({ mutationKey: TAP_READING, status: 'error' });

/** What was tapped, and may still be unread for the server: telling it has failed. */
const untoldTaps = () => idsIn(failedTaps());

/**
 * The number of unread notifications. A tap whose telling has failed may have reached the server all the same, and
 * only the list shows whether it still counts.
 */
export const countUnread = async () => {
  if (untoldTaps().length === 0) return (await userApi.getNotificationCount()).unread_count ?? 0;
  const items = await notificationRepository.getNotificationList();
  const known = untoldTaps();
  return items.filter(({ id, read_at }) => !read_at && !known.includes(id)).length;
};

export const tellTapsAgain = () =>
  failedTaps().forEach((tap) => void tap.execute(tap.state.variables).catch(() => undefined));

/** All that was read here; the server's list may be older. */
export const readHere = () => {
  const predicate = ({ state }: Mutation) => state.status !== 'error';
  const readings = queryClient.getMutationCache().findAll({ mutationKey: READING, predicate });
  return idsIn([...readings, ...failedTaps()]);
};
