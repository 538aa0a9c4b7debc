import { confirmSession, rememberSession } from '@/core/auth/confirmSession';
import { TokenStorage } from '@/core/auth/tokenStorage';
import { AGENTS_API_URL } from '@/core/config/appConfig';
import { fetchBytes } from '@/core/http/fetchBytes';
import { logger } from '@/core/logging/logger';
import { keepFile } from '@/platform/files';

interface StoreDownload {
  userId: string;
  /** The path below the agents back end, with its query. */
  path: string;
  fileName: string;
  contentType: string;
  /** The message for the person when the back end refuses the file. */
  refusal: string;
}

const HEAD = 100;

/**
 * Whether an answer is the file. With status 200 there may also come a proxy's page or a refusal: these begin
 * with a bracket, or are empty, as no PDF and no table is.
 */
const isFile = (bytes: Uint8Array) => !/^\s*([<{]|$)/.test(String.fromCharCode(...bytes.subarray(0, HEAD)));

/** Downloads a file of a store, and answers its address on the device. */
export const downloadForStore = async ({ userId, path, fileName, contentType, refusal }: StoreDownload) => {
  const tokens = await TokenStorage.getTokens();
  if (!tokens) throw new Error('Please sign in again.');
  const { accessToken, client = '', uid = '' } = tokens;
  const isStillHeld = await rememberSession();
  try {
    const { ok, status, bytes } = await fetchBytes(AGENTS_API_URL.replace(/\/+$/, '') + path, {
      'access-token': accessToken,
      client,
      uid,
      'x-user-id': userId,
    });
    if (status === 401) await confirmSession();
    // A sign-out has removed all kept files, so none may be kept after it.
    if (ok && isFile(bytes) && (await isStillHeld())) {
      return await keepFile({ name: fileName, contentType, bytes });
    }
  } catch (failure) {
    logger.warn('A file of a store cannot be fetched', { failure });
  }
  throw new Error(refusal);
};
