import { assertCarriedOut } from '@/core/http/carriedOut';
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
  /** Whatever is no clear yes fails: behind it lies the whole account. */
  verifyTwoFactor: async (code: string) => {
    const body = JSON.stringify({ two_fa: { code } });
    const { data } = await legacyApiClient.post<unknown>('/v1/two_factor/verify', body, {
      timeout: CODE_CHECK_TIMEOUT_MS,
    });
    assertCarriedOut(data);
    return data;
  },
};
