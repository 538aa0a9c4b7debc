/*
 * Lists a person's notifications, marks them as read and keeps the settings and device tokens. All
 * of this sits in one record per person from `notificationsOf`, which the handlers change in
 * place, so a later read sees the change.
 */
import { Hono } from 'hono';
import type { NotificationSettingChange } from '@/core/push/NotificationRepository';
import type { Signed } from '../session';
import { notificationKinds, notificationsOf } from '../state/notifications';

/** A person's notifications, and the settings of which ones are wanted. */
export const notifications = new Hono<Signed>();

notifications.get('/configurations/notifications', (c) => c.json({ data: notificationKinds }));

notifications.get('/users/notifications', (c) => c.json({ data: notificationsOf(c.get('person')).list }));

notifications.get('/users/notifications/count', (c) =>
  c.json({ unread_count: notificationsOf(c.get('person')).list.filter((item) => !item.read_at).length }),
);

notifications.patch('/users/notifications/read', async (c) => {
  const { notification_ids: ids } = await c.req.json<{ notification_ids: unknown[] }>();
  for (const item of notificationsOf(c.get('person')).list) {
    // A notification already read keeps its first time, so repeating the request changes nothing.
    // Ids that are not in this person's list have no effect.
    if (ids.includes(item.id)) item.read_at ??= new Date().toISOString();
  }
  return c.json({ success: true });
});

notifications.get('/users/notification_settings', (c) =>
  c.json({ data: notificationsOf(c.get('person')).settings }),
);

notifications.post('/users/notification_settings', async (c) => {
  const change = await c.req.json<NotificationSettingChange>();
  const share = notificationsOf(c.get('person'));
  // Setting and platform together form the key: `offers` on `web` gives `offers_web`, so each
  // platform has its own entry.
  const slug = `${change.notification_setting_slug}_${change.notification_channel_platform}`;
  // An earlier entry with the same key is dropped before the new one is appended, which keeps one
  // entry per key and moves the changed one to the end.
  share.settings = [...share.settings.filter((setting) => setting.slug !== slug), { ...change, slug }];
  return c.json({ success: true });
});

notifications.post('/users/notification_tokens', async (c) => {
  const { token } = await c.req.json<{ token: string }>();
  // Tokens are added to those already held, so several devices can be registered side by side.
  notificationsOf(c.get('person')).deviceTokens.push(token);
  return c.json({ success: true });
});
