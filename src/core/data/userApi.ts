import { legacyApiClient } from '@/core/http/legacyApiClient';
import { isRow, number } from './read';

const CODE_CHECK_TIMEOUT_MS = 30_000;

/** The older calls about the signed-in user. All but the count answer the body as the server sent it. */
export const userApi = {
  getNotificationCount: async () => {
    const { data } = await legacyApiClient.get('/v1/users/notifications/count');
    return { unread_count: isRow(data) ? number(data.unread_count) : undefined };
  },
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
