import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { logger } from '@/core/logging/logger';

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
  name: string;
  description: string;
}

export interface NotificationSettingChange {
  notification_setting_slug: string;
  notification_channel_platform: 'web' | 'email' | 'app';
  active: boolean;
}

export interface NotificationSetting extends NotificationSettingChange {
  slug: string;
}

export interface UserNotification {
  id: number;
  /** A category, "::" and a name. */
  type: string;
  params: { title?: string; message?: string; body?: string; slug?: string; resource_id?: number | string };
  read_at: string | null;
  created_at: string;
}

export interface NotificationCount {
  unread_count?: number;
  count?: number;
}

export interface DeviceTokenRegistration {
  token: string;
  platform: 'android';
}

export class NotificationRepository {
  private readonly routes = NotificationRoutes;

  constructor(private readonly client: ApiClient = apiClientV2) {}

  async getNotificationConfig(): Promise<NotificationConfig[]> {
    const config = await reported('Failed to fetch notification config', () =>
      this.client.get<NotificationConfig[]>(this.routes.getNotificationConfig),
    );
    logger.debug('Retrieved notification config');
    return config;
  }

  async getNotificationSettings(): Promise<NotificationSetting[]> {
    const settings = await reported('Failed to fetch notification settings', () =>
      this.client.get<NotificationSetting[]>(this.routes.getNotificationSettings),
    );
    logger.debug('Retrieved notification settings');
    return settings;
  }

  async getNotificationList(): Promise<UserNotification[]> {
    const list = await reported('Failed to fetch notification list', () =>
      this.client.get<UserNotification[]>(this.routes.getNotificationList),
    );
    logger.debug('Retrieved notification list', { count: list?.length ?? 0 });
    return list;
  }

  async upsertNotificationSetting(change: NotificationSettingChange): Promise<unknown> {
    const answer = await reported('Failed to upsert notification setting', () =>
      this.client.post(this.routes.upsertNotificationSettings, change),
    );
    logger.info('Notification setting upserted successfully');
    return answer;
  }

  async readNotifications({ ids }: { ids: number[] }): Promise<unknown> {
    const answer = await reported('Failed to mark notifications as read', () =>
      this.client.patch(this.routes.readNotifications, { notification_ids: ids }),
    );
    logger.info('Notifications marked as read', { count: ids?.length ?? 0 });
    return answer;
  }

  async updateDeviceToken(registration: DeviceTokenRegistration): Promise<unknown> {
    const answer = await reported('Failed to update device token', () =>
      this.client.post(this.routes.updateDeviceToken, registration),
    );
    logger.info('Device token updated successfully');
    return answer;
  }

  async getNotificationCount(): Promise<NotificationCount> {
    const answer = await reported('Failed to fetch notification count', () =>
      this.client.get<NotificationCount>(this.routes.getNotificationCount),
    );
    logger.debug('Retrieved notification count', { count: answer?.count });
    return answer;
  }
}

export const notificationRepository = new NotificationRepository();
