import { AGENTS_CHAIN_ID } from '@/core/config/appConfig';
import { quoteResultFromError } from '../../rules/swapFailure';
import type {
  OtpChallenge,
  OtpConfirmation,
  SwapQuote,
  SwapQuoteResult,
  SwapRequest,
  SwapResult,
  TransferPayload,
  TransferPreview,
  TransferRequest,
  TransferResult,
  WalletTransferRequest,
} from '../records/transfers';
import { forUser, SETTLING } from './frame';
import { LedgerOperations } from './ledger';

/** Money between people, between one's own wallets, and between tokens. */
export class TransferOperations extends LedgerOperations {
  previewTransfer(senderUserExtId: string, request: TransferRequest): Promise<TransferPreview> {
    return this.guarded('Failed to preview transfer', () =>
      this.client.post<TransferPreview>(
        '/hedera/transfer/preview',
        { senderUserExtId, ...request, chainId: AGENTS_CHAIN_ID },
        forUser(senderUserExtId),
      ),
    );
  }

  previewWalletTransfer(senderUserExtId: string, request: WalletTransferRequest): Promise<TransferPreview> {
    return this.guarded('Failed to preview wallet transfer', () =>
      this.client.post<TransferPreview>(
        '/hedera/transfer/wallet-preview',
        { senderUserExtId, ...request, chainId: AGENTS_CHAIN_ID },
        forUser(senderUserExtId),
      ),
    );
  }

  requestTransferOtp(userId: string, payload: TransferPayload): Promise<OtpChallenge> {
    return this.guarded('Failed to request transfer OTP', () =>
      this.client.post<OtpChallenge>(
        '/hedera-transactions/transfer-hedera-token/request-otp',
        payload,
        forUser(userId),
      ),
    );
  }

  executeTransfer(
    userId: string,
    payload: TransferPayload,
    { otpCode, transactionRef }: OtpConfirmation,
  ): Promise<TransferResult> {
    return this.guarded('Transfer failed', () =>
      this.client.post<TransferResult>(
        '/hedera-transactions/transfer-hedera-token',
        { ...payload, otpCode, transactionRef },
        { ...forUser(userId), ...SETTLING },
      ),
    );
  }

  /** A refused quote is an answer, not a failure. */
  async getSwapQuote(
    userId: string,
    { fromToken, toToken, fromAmount }: Pick<SwapRequest, 'fromToken' | 'toToken' | 'fromAmount'>,
  ): Promise<SwapQuoteResult> {
    try {
      const quote = await this.client.post<SwapQuote>(
        '/hedera-transactions/smart-swap/quote',
        { fromToken, toToken, fromAmount, chainId: AGENTS_CHAIN_ID },
        forUser(userId),
      );
      return { kind: 'ok', quote };
    } catch (failure) {
      return quoteResultFromError(failure);
    }
  }

  smartSwap(userId: string, request: SwapRequest): Promise<SwapResult> {
    return this.guarded('Swap failed', () =>
      this.client.post<SwapResult>('/hedera-transactions/smart-swap', request, {
        ...forUser(userId),
        ...SETTLING,
      }),
    );
  }
}
