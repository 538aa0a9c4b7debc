import { legacyApiClient } from '@/core/http/legacyApiClient';

const CODE_CHECK_TIMEOUT_MS = 30_000;

/** The older calls about the signed-in user. Each answers the body as the server sent it. */
export const userApi = {
  getNotificationCount: async () =>
    (await legacyApiClient.get<{ unread_count?: number }>('/v1/users/notifications/count')).data,
  updateProfile: async (settings: object) =>
    (await legacyApiClient.put<unknown>('/v1/users/settings', { settings })).data,
  verifyTwoFactor: async (code: string) =>
    (
      await legacyApiClient.post<unknown>('/v1/two_factor/verify', JSON.stringify({ two_fa: { code } }), {
        timeout: CODE_CHECK_TIMEOUT_MS,
      })
    ).data,
  getVerification: async () => (await legacyApiClient.get<{ status?: string }>('/v1/verifications')).data,
};
