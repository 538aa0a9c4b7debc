import { TokenStorage } from '@/core/auth/tokenStorage';
import { AGENTS_API_URL } from '@/core/config/appConfig';
import { keepFile } from '@/platform/files';

interface StoreDownload {
  userId: string;
  /** Below the agents back end, with its query. */
  path: string;
  fileName: string;
  contentType: string;
  /** What the person reads when the back end does not hand it out. */
  refusal: string;
}

/** Fetches a file of a store, and gives the address that it has on the device. */
export const downloadForStore = async ({ userId, path, fileName, contentType, refusal }: StoreDownload) => {
  const tokens = await TokenStorage.getTokens();
  if (!tokens) throw new Error('Please sign in again.');
  const { accessToken, client = '', uid = '' } = tokens;
  const answer = await fetch(AGENTS_API_URL.replace(/\/+$/, '') + path, {
    headers: { 'access-token': accessToken, client, uid, 'x-user-id': userId },
  });
  if (!answer.ok) throw new Error(refusal);
  return keepFile({ name: fileName, contentType, bytes: new Uint8Array(await answer.arrayBuffer()) });
};
