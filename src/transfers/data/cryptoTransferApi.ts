/*
 * Makes the crypto transfer calls through the legacy client, with paths from CryptoRoutes. Results
 * differ in shape: some calls unwrap data, while others hand back the response with its status, so
 * callers must know which kind they hold. Only the resend call checks that the server carried the
 * request out.
 */
import { asTold, isRow, text, type Id } from '@/core/data/read';
import { assertCarriedOut } from '@/core/http/carriedOut';
import { legacyApiClient } from '@/core/http/legacyApiClient';
import { BITCOIN_RESERVATION, bareToken, CryptoRoutes } from './cryptoRoutes';
import { readCryptoTransfer, type CryptoTransferRequest } from './cryptoTransferRecords';

/**
 * Serves both preview names below, so dollars and crypto differ only in the fields of the request.
 */
const previewTransfer = async (crypto_transfer: CryptoTransferRequest) =>
  (await legacyApiClient.post<unknown>(CryptoRoutes.preview, { crypto_transfer })).data;

/**
 * The older calls about transfers. Reads, lookups and previews answer the body as the server sent it, all
 * others the whole response.
 */
export const cryptoTransferApi = {
  recipientLookup: async (recipient: string) =>
    (await legacyApiClient.post<unknown>(CryptoRoutes.recipientLookup, { recipient })).data,
  // A body that is not a row gives an empty object, so callers can read url without a check.
  // Otherwise the other fields stay and only url goes through the text reader.
  addFundsCurrencies: async (): Promise<{ url?: string }> => {
    const { data } = await legacyApiClient.get(CryptoRoutes.addFundsCurrencies);
    return isRow(data) ? { ...data, url: text(data.url) } : {};
  },
  addFundsCrypto: () => legacyApiClient.post(CryptoRoutes.reservations, BITCOIN_RESERVATION),
  createReservation: (email: string) => legacyApiClient.post(CryptoRoutes.reservations, { user: { email } }),
  previewTransferUSD: previewTransfer,
  previewTransferCrypto: previewTransfer,
  getTransferFee: async (grossAmount: Id) =>
    (await legacyApiClient.get<unknown>(CryptoRoutes.getFees(grossAmount))).data,
  // bareToken drops the first 'Bearer ' only, and the path then encodes the rest as one query
  // value.
  transferConfirmation: async (id: Id, token: string) =>
    legacyApiClient.post(CryptoRoutes.confirmation(id, bareToken(token))),
  resendTransferConfirmation: async (id: Id) => {
    const response = await legacyApiClient.post(CryptoRoutes.resendConfirmation(id));
    // Has to come before the return: it throws when the body does not confirm the resend, so no
    // caller takes such a response for success.
    assertCarriedOut(response.data);
    return response;
  },
  transferCancel: async (id: Id) => legacyApiClient.put(CryptoRoutes.cancel(id)),
  getWalletAddress: async (chain: string) => legacyApiClient.get(CryptoRoutes.getWalletAddresses(chain)),
  sendUSD: () => legacyApiClient.get(CryptoRoutes.sendUSD),
  getTransferDetails: async (id: Id) =>
    asTold((await legacyApiClient.get(CryptoRoutes.transferDetails(id))).data, readCryptoTransfer),
  // The authorization value goes into the header exactly as given, so it must already include any
  // scheme.
  getLiveRate: async (token: string, authorization: string) =>
    (
      await legacyApiClient.get<unknown>(CryptoRoutes.liveRate(token), {
        headers: { Authorization: authorization },
      })
    ).data,
};
