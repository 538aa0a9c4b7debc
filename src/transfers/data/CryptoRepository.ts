/*
 * Sends the requests of the legacy wallet's transfers: recipient lookup, reservations, previews,
 * confirmation, cancelling and details. Paths come from `CryptoRoutes`, and each public method
 * goes through `run`, which ties a failure to the method's name and logs a fixed sentence on
 * success. Where a reader is given, the answer is turned into a typed record inside that same
 * call; methods that return `unknown` pass the answer on unread. The class keeps no state between
 * calls, so a transfer's id has to be carried by the caller from one step to the next.
 */
import { answered, asTold, isRow, text, type Id } from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { assertCarriedOut } from '@/core/http/carriedOut';
import { logger } from '@/core/logging/logger';
import { BITCOIN_RESERVATION, bareToken, CryptoRoutes } from './cryptoRoutes';
import {
  readCryptoTransfer,
  readTransferPreview,
  readTransferRecipient,
  type CryptoTransfer,
  type CryptoTransferPreview,
  type CryptoTransferRequest,
  type TransferRecipient,
} from './cryptoTransferRecords';

/** The transfers of the user's legacy wallet. */
export class CryptoRepository {
  readonly routes = CryptoRoutes;

  /**
   * The shared instance below uses the default client; another one can be passed in, for instance
   * in a test.
   */
  constructor(private readonly client: ApiClient = apiClientV2) {}

  /**
   * The lookup is a POST, so the recipient travels in the body and not in the path.
   */
  recipientLookup(recipient: string): Promise<TransferRecipient> {
    return this.run('recipientLookup', 'Recipient lookup successful', async () =>
      answered(await this.client.post(this.routes.recipientLookup, { recipient }), readTransferRecipient),
    );
  }

  addFundsCurrencies(): Promise<unknown> {
    return this.run('addFundsCurrencies', 'Retrieved add funds currencies', () =>
      this.client.get(this.routes.addFundsCurrencies),
    );
  }

  /**
   * Posts to the same route as `createReservation`; only the body tells the two apart, here a
   * constant and there the user's email.
   */
  addFundsCrypto(): Promise<unknown> {
    return this.run('addFundsCrypto', 'Crypto funds reservation created', () =>
      this.client.post(this.routes.reservations, BITCOIN_RESERVATION),
    );
  }

  createReservation(email: string): Promise<unknown> {
    return this.run('createReservation', 'Reservation created for user', () =>
      this.client.post(this.routes.reservations, { user: { email } }),
    );
  }

  /**
   * Sends exactly what `previewTransferCrypto` sends. The two differ only in the name and the
   * sentence that reach the logs, so the request itself has to say what is being transferred.
   */
  previewTransferUSD(request: CryptoTransferRequest): Promise<CryptoTransferPreview> {
    return this.run('previewTransferUSD', 'USD transfer preview generated', () => this.preview(request));
  }

  previewTransferCrypto(request: CryptoTransferRequest): Promise<CryptoTransferPreview> {
    return this.run('previewTransferCrypto', 'Crypto transfer preview generated', () =>
      this.preview(request),
    );
  }

  getTransferFee(grossAmount: Id): Promise<unknown> {
    return this.run('getTransferFee', 'Transfer fee retrieved', () =>
      this.client.get(this.routes.getFees(grossAmount)),
    );
  }

  /**
   * The token passes through `bareToken` before it becomes part of the path, and the POST carries
   * no body.
   */
  transferConfirmation(id: Id, token: string): Promise<unknown> {
    return this.run('transferConfirmation', 'Transfer confirmed', () =>
      this.client.post(this.routes.confirmation(id, bareToken(token))),
    );
  }

  /** Mails the confirmation link again, and answers the server's message. */
  resendTransferConfirmation(id: Id): Promise<string | undefined> {
    return this.run('resendTransferConfirmation', 'Transfer confirmation resent', async () => {
      const answer = await this.client.post(this.routes.resendConfirmation(id));
      // This check runs before the message is read, so when it throws, the caller gets a failure
      // and not the server's text as if the mail had gone out.
      assertCarriedOut(answer);
      // An answer that is not a row gives undefined, so callers need words of their own for that
      // case.
      return isRow(answer) ? text(answer.message) : undefined;
    });
  }

  transferCancel(id: Id): Promise<unknown> {
    return this.run('transferCancel', 'Transfer cancelled', () => this.client.put(this.routes.cancel(id)));
  }

  getWalletAddress(chain: string): Promise<unknown> {
    return this.run('getWalletAddress', 'Wallet addresses retrieved', () =>
      this.client.get(this.routes.getWalletAddresses(chain)),
    );
  }

  sendUSD(): Promise<unknown> {
    return this.run('sendUSD', 'Send USD initialization successful', () =>
      this.client.get(this.routes.sendUSD),
    );
  }

  /**
   * The reading is part of the reported call, so a reader that throws counts as a failure of
   * `getTransferDetails`.
   */
  getTransferDetails(id: Id): Promise<CryptoTransfer> {
    return this.run('getTransferDetails', 'Transfer details retrieved', async () =>
      asTold(await this.client.get(this.routes.transferDetails(id)), readCryptoTransfer),
    );
  }

  /**
   * `authorization` goes into the header unchanged, so the caller must pass the complete header
   * value. `token` only selects the route.
   */
  getLiveRate(token: string, authorization: string): Promise<unknown> {
    return this.run('getLiveRate', 'Live rate retrieved', () =>
      this.client.get(this.routes.liveRate(token), { headers: { Authorization: authorization } }),
    );
  }

  /**
   * Shared by both preview methods. The parameter's name is the key that wraps the request in the
   * body, so it cannot be renamed freely.
   */
  private async preview(crypto_transfer: CryptoTransferRequest): Promise<CryptoTransferPreview> {
    const answer = await this.client.post(this.routes.preview, { crypto_transfer });
    return answered(answer, readTransferPreview, 'transfer_id');
  }

  /**
   * `name` appears only in the failure text and `success` only in the log. The inner async
   * function turns an error thrown before the request starts into a rejection, so `reported`
   * receives both kinds in the same way.
   */
  private async run<Result>(name: string, success: string, request: () => Promise<Result>): Promise<Result> {
    // The path is built inside the call: an id that makes no path fails like any other request.
    const result = await reported(`CryptoRepository: ${name} failed`, async () => request());
    // Reached only when the request and its reading have succeeded. The sentences are fixed texts,
    // which keeps ids, emails and tokens out of this line.
    logger.debug(success);
    return result;
  }
}

export const cryptoRepository = new CryptoRepository();
