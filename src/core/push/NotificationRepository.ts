/*
 * Reads a user's notifications, their settings and their count, and sends changes and the device
 * token to the back end. The requests run inside `reported`, each with its own text for a failure,
 * and a line is logged once they have succeeded. Answers to the reading calls pass through the
 * `read` records declared above the class, so callers get typed values and not the raw body. The
 * class keeps no answers: each call asks the server again.
 */
import { ifAny } from '@/core/data/ifAny';
import { listIn, recordsIn } from '@/core/data/lists';
import type { Id } from '@/core/data/read';
import * as read from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { carriedOut } from '@/core/http/carriedOut';
import { logger } from '@/core/logging/logger';

/**
 * Settings are read and changed at the same path; the two entries differ only in the method that
 * is used with them, GET or POST.
 */
export const NotificationRoutes = {
  getNotificationConfig: '/v1/configurations/notifications',
  getNotificationSettings: '/v1/users/notification_settings',
  getNotificationList: '/v1/users/notifications',
  upsertNotificationSettings: '/v1/users/notification_settings',
  readNotifications: '/v1/users/notifications/read',
  updateDeviceToken: '/v1/users/notification_tokens',
  getNotificationCount: '/v1/users/notifications/count',
} as const;

/** A kind of notification that the user can configure. */
export interface NotificationConfig {
  slug: string;
  name?: string;
  description?: string;
}

const readConfig = read.record<NotificationConfig>({
  slug: read.requiredText,
  name: read.text,
  description: read.text,
});

export type NotificationChannel = 'web' | 'email' | 'app';

/**
 * One change covers one kind on one channel: to turn a kind off for both web and email takes two
 * of them.
 */
export interface NotificationSettingChange {
  /** The kind. */
  notification_setting_slug: string;
  notification_channel_platform: NotificationChannel;
  active: boolean;
}

/** Names its kind and channel in two members, or in a `slug` that joins both by an underscore. */
export interface NotificationSetting extends Partial<NotificationSettingChange> {
  slug?: string;
}

/**
 * No member is required, since a setting may name itself in either of two ways. Whoever looks one
 * up has to be ready for both.
 */
const readSetting = read.record<NotificationSetting>({
  slug: read.text,
  notification_setting_slug: read.text,
  notification_channel_platform: read.oneOf<NotificationChannel>('web', 'email', 'app'),
  active: read.flag,
});

interface NotificationParams {
  title?: string;
  message?: string;
  body?: string;
  /** The server's name for the event. */
  slug?: string;
  /** The transfer or trade that it is about. */
  resource_id?: Id;
}

export interface UserNotification {
  id: Id;
  /** A category, "::" and a name. */
  type: string;
  params?: NotificationParams;
  read_at?: string;
  created_at?: string;
}

/**
 * Only `id` and `type` are required. Texts, times and the whole of `params` may be missing, so a
 * list has to be drawn without them.
 */
const readNotification = read.record<UserNotification>({
  id: read.requiredId,
  type: read.requiredText,
  params: read.part(
    read.record<NotificationParams>({
      title: read.text,
      message: read.text,
      body: read.text,
      slug: read.text,
      resource_id: read.id,
    }),
  ),
  read_at: read.time,
  created_at: read.time,
});

/**
 * Either number may be missing, so a reader needs a fallback for both.
 */
export interface NotificationCount {
  unread_count?: number;
  count?: number;
}

const readCount = read.record<NotificationCount>({ unread_count: read.number, count: read.number });

export interface DeviceTokenRegistration {
  token: string;
  platform?: 'android';
}

export class NotificationRepository {
  private readonly routes = NotificationRoutes;

  /**
   * Another client can be passed in, for instance by a test; without one, the shared `apiClientV2`
   * is used.
   */
  constructor(private readonly client: ApiClient = apiClientV2) {}

  /**
   * The reading of the records happens inside the callback too, so an answer that cannot be read
   * fails under the same text as a request that fails.
   */
  async getNotificationConfig(): Promise<NotificationConfig[]> {
    const config = await reported('Failed to fetch notification config', async () =>
      recordsIn(await this.client.get(this.routes.getNotificationConfig), readConfig, 'slug'),
    );
    // The shared logger starts at INFO, so the debug lines of the reading methods are not printed,
    // while those of the writing methods are.
    logger.debug('Retrieved notification config');
    return config;
  }

  /**
   * A 404 is taken to mean that there are no settings: the result is then an empty list and not a
   * failure.
   */
  async getNotificationSettings(): Promise<NotificationSetting[]> {
    const settings = await reported('Failed to fetch notification settings', async () =>
      listIn((await ifAny(this.client.get(this.routes.getNotificationSettings), 404)) ?? []).map(readSetting),
    );
    logger.debug('Retrieved notification settings');
    return settings;
  }

  /**
   * Unlike the settings, the list makes no exception for a 404.
   */
  async getNotificationList(): Promise<UserNotification[]> {
    const list = await reported('Failed to fetch notification list', async () =>
      listIn(await this.client.get(this.routes.getNotificationList)).map(readNotification),
    );
    logger.debug('Retrieved notification list', { count: list.length });
    return list;
  }

  async upsertNotificationSetting(change: NotificationSettingChange): Promise<void> {
    await reported('Failed to upsert notification setting', () =>
      carriedOut(this.client.post(this.routes.upsertNotificationSettings, change)),
    );
    logger.info('Notification setting upserted successfully');
  }

  /**
   * An empty `ids` is not caught here: the request goes out with an empty list.
   */
  async readNotifications({ ids }: { ids: Id[] }): Promise<void> {
    await reported('Failed to mark notifications as read', () =>
      carriedOut(this.client.patch(this.routes.readNotifications, { notification_ids: ids })),
    );
    logger.info('Notifications marked as read', { count: ids.length });
  }

  /**
   * The answer is handed on as `unknown`, without a record to read it by, so a caller must check
   * its shape before using it.
   */
  async updateDeviceToken(registration: DeviceTokenRegistration): Promise<unknown> {
    const answer = await reported('Failed to update device token', () =>
      carriedOut(this.client.post(this.routes.updateDeviceToken, registration)),
    );
    logger.info('Device token updated successfully');
    return answer;
  }

  async getNotificationCount(): Promise<NotificationCount> {
    const answer = await reported('Failed to fetch notification count', async () =>
      read.answered(await this.client.get(this.routes.getNotificationCount), readCount),
    );
    // `??` passes over a missing number but keeps a zero: with `unread_count` 0 and `count` 7 the
    // line says 0.
    logger.debug('Retrieved notification count', { count: answer.unread_count ?? answer.count });
    return answer;
  }
}

export const notificationRepository = new NotificationRepository();
