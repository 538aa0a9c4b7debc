import { carriedOut } from '@/core/http/carriedOut';
import type { HttpResponse } from '@/core/http/HttpFailure';
import { legacyApiClient } from '@/core/http/legacyApiClient';
import { isRow, number } from './read';

const CODE_CHECK_TIMEOUT_MS = 30_000;

const bodyOf = (request: Promise<HttpResponse>) => carriedOut(request.then(({ data }) => data));

/** The older calls about the signed-in user. Changes answer the body as the server sent it. */
export const userApi = {
  getNotificationCount: async () => {
    const answer = await bodyOf(legacyApiClient.get('/v1/users/notifications/count'));
    return { unread_count: isRow(answer) ? number(answer.unread_count) : undefined };
  },
  updateProfile: (settings: object) => bodyOf(legacyApiClient.put('/v1/users/settings', { settings })),
  /** Whatever is no clear yes fails: behind it lies the whole account. */
  verifyTwoFactor: (code: string) =>
    bodyOf(
      legacyApiClient.post('/v1/two_factor/verify', JSON.stringify({ two_fa: { code } }), {
        timeout: CODE_CHECK_TIMEOUT_MS,
      }),
    ),
};
