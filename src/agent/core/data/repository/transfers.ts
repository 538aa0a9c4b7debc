/*
 * Puts transfers and swaps to the server through the inherited client, and turns the raw answers
 * into typed records. A transfer takes three steps: a preview, whose sums are completed and
 * checked here, a request for a code, and the execution, which sends the payload together with
 * that code. A swap takes two, a quote and the swap itself. The class adds no state of its own, so
 * whatever links these steps travels in their arguments. Failures go through `guarded`, except
 * those of a quote, which become a result.
 */
import { AGENTS_CHAIN_ID } from '@/core/config/appConfig';
import { answered, asTold, noAnswer } from '@/core/data/read';
import { exact, toAmount } from '../../rules/numbers';
import { quoteResultFromError } from '../../rules/swapFailure';
import {
  isComplete,
  readPreview,
  readSwapQuote,
  readSwapResult,
  readTransferResult,
  type OtpChallenge,
  type OtpConfirmation,
  type SwapQuoteResult,
  type SwapRequest,
  type SwapResult,
  type TransferPayload,
  type TransferPreview,
  type TransferRequest,
  type TransferResult,
  type WalletTransferRequest,
} from '../records/transfers';
import { challengeIn, forUser, movedIn, SETTLING } from './frame';
import { LedgerOperations } from './ledger';

/** Works out the one of amount, fee and total that the server has left out. */
const withAllSums = (preview: TransferPreview): TransferPreview => {
  const { transfer } = preview;
  if (!transfer) return preview;
  const { amount, platformFee, totalDeduction } = transfer;
  // A fee of 0 counts as given, since only undefined is filled in. With amount 10 and
  // totalDeduction 12 the fee becomes 2; with amount 10 and platformFee 2 the total becomes 12.
  // Where both are missing, neither key is added.
  const sums = {
    ...(platformFee === undefined &&
      totalDeduction !== undefined && { platformFee: exact(totalDeduction).minus(exact(amount)).toNumber() }),
    ...(totalDeduction === undefined &&
      platformFee !== undefined && { totalDeduction: exact(amount).plus(exact(platformFee)).toNumber() }),
  };
  return { ...preview, transfer: { ...transfer, ...sums } };
};

/** A preview without all that its transfer needs is no answer. */
const previewIn = (answer: unknown): TransferPreview => {
  const preview = withAllSums(asTold(answer, readPreview));
  // An invalid preview passes even when it is incomplete, so the caller can still read `isValid`.
  // The sums are filled in before this check, which therefore judges the derived ones too.
  if (preview.isValid && !isComplete(preview)) throw noAnswer();
  return preview;
};

/** Money between people, between one's own wallets, and between tokens. */
export class TransferOperations extends LedgerOperations {
  previewTransfer(senderUserExtId: string, request: TransferRequest): Promise<TransferPreview> {
    // `previewIn` runs inside the callback, so what it throws reaches `guarded` just as a failed
    // request does. `chainId` stands last in the body and wins over one in the request.
    return this.guarded('Failed to preview transfer', async () =>
      previewIn(
        await this.client.post(
          '/hedera/transfer/preview',
          { senderUserExtId, ...request, chainId: AGENTS_CHAIN_ID },
          forUser(senderUserExtId),
        ),
      ),
    );
  }

  previewWalletTransfer(senderUserExtId: string, request: WalletTransferRequest): Promise<TransferPreview> {
    return this.guarded('Failed to preview wallet transfer', async () =>
      previewIn(
        await this.client.post(
          '/hedera/transfer/wallet-preview',
          { senderUserExtId, ...request, chainId: AGENTS_CHAIN_ID },
          forUser(senderUserExtId),
        ),
      ),
    );
  }

  requestTransferOtp(userId: string, payload: TransferPayload): Promise<OtpChallenge> {
    return this.guarded('Failed to request transfer OTP', async () =>
      challengeIn(
        await this.client.post(
          '/hedera-transactions/transfer-hedera-token/request-otp',
          payload,
          forUser(userId),
        ),
      ),
    );
  }

  executeTransfer(
    userId: string,
    payload: TransferPayload,
    { otpCode, transactionRef }: OtpConfirmation,
  ): Promise<TransferResult> {
    // The code and its reference are spread after the payload, and so replace fields of the same
    // name in it.
    return this.guarded('Transfer failed', async () =>
      movedIn(
        await this.client.post(
          '/hedera-transactions/transfer-hedera-token',
          { ...payload, otpCode, transactionRef },
          { ...forUser(userId), ...SETTLING },
        ),
        readTransferResult,
      ),
    );
  }

  /** A quote that the server refuses is an answer with a reason, and not a failure. */
  async getSwapQuote(
    userId: string,
    { fromToken, toToken, fromAmount }: Pick<SwapRequest, 'fromToken' | 'toToken' | 'fromAmount'>,
  ): Promise<SwapQuoteResult> {
    try {
      const answer = await this.client.post(
        '/hedera-transactions/smart-swap/quote',
        { fromToken, toToken, fromAmount, chainId: AGENTS_CHAIN_ID },
        forUser(userId),
      );
      // Read inside the `try`, so an answer that cannot be read also ends in
      // `quoteResultFromError`.
      const quote = answered(answer, readSwapQuote, 'toAmount');
      // A quote for nothing is no offer: an amount of 0 gives `unavailable`, one of 4.2 gives
      // `ok`.
      return toAmount(quote.toAmount) > 0 ? { kind: 'ok', quote } : { kind: 'unavailable' };
    } catch (failure) {
      return quoteResultFromError(failure);
    }
  }

  /**
   * The request is the whole body: unlike in `getSwapQuote`, no chain is added here.
   */
  smartSwap(userId: string, request: SwapRequest): Promise<SwapResult> {
    return this.guarded('Swap failed', async () =>
      movedIn(
        await this.client.post('/hedera-transactions/smart-swap', request, {
          ...forUser(userId),
          ...SETTLING,
        }),
        readSwapResult,
      ),
    );
  }
}
