/*
 * Looks up and changes the switch for one kind of notification on one channel. Reading and writing
 * find a setting by the same test, so a changed value is found again.
 */
import type {
  NotificationChannel,
  NotificationSetting,
  NotificationSettingChange,
} from '@/core/push/NotificationRepository';

/**
 * A setting is known either by a joined slug, such as "trade_push" for "trade" and "push", or by
 * its two separate fields.
 */
const belongsTo = (kind: string, channel: NotificationChannel) => (setting: NotificationSetting) =>
  setting.slug === `${kind}_${channel}` ||
  (setting.notification_setting_slug === kind && setting.notification_channel_platform === channel);

/** Whether notifications of a kind arrive on a channel. */
export const getSettingValue = (
  settings: NotificationSetting[],
  kind: string,
  channel: NotificationChannel,
): boolean => settings.find(belongsTo(kind, channel))?.active ?? false;

/** The settings with one of them changed, or added. */
export const withSetting = (
  settings: NotificationSetting[],
  change: NotificationSettingChange & { slug?: string },
): NotificationSetting[] => {
  const { notification_setting_slug: kind, notification_channel_platform: channel } = change;
  const changed = { ...change, slug: change.slug ?? kind };
  const earlier = settings.find(belongsTo(kind, channel));
  // The given list stays untouched; the result is a new one.
  return earlier
    ? settings.map((setting) => (setting === earlier ? { ...earlier, ...changed } : setting))
    : [...settings, changed];
};
