/*
 * Sends the wallet, payment method, payout and withdrawal calls of the payout API through one HTTP
 * client. The four calls about saved wallets run inside reported, each with its own failure
 * message. The three of them that change something also pass the answer through assertCarriedOut,
 * so an answer that arrives without confirming the change rejects the call, and the success line
 * is logged only past that point. The other calls run inside normalized, which rejects with the
 * pipeline's form of the failure.
 */
import { possessionsIn } from '@/core/data/lists';
import { answered, type Id } from '@/core/data/read';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { assertCarriedOut } from '@/core/http/carriedOut';
import { path } from '@/core/http/path';
import { logger } from '@/core/logging/logger';
import {
  readContactWalletAddress,
  readWithdrawalLink,
  type ContactWalletAddress,
  type WalletDetails,
  type WithdrawalLink,
} from './payoutRecords';

export const PayoutRoutes = {
  getWalletAddresses: '/v1/contact_wallet_addresses',
  addWalletAddress: '/v1/contact_wallet_addresses',
  // The path tag encodes the id, so it stays a single segment: '7/cancel' becomes 7%2Fcancel and
  // cannot reach another route.
  updateWalletAddress: (id: Id) => path`/v1/contact_wallet_addresses/${id}`,
  deleteWalletAddress: (id: Id) => path`/v1/contact_wallet_addresses/${id}`,
  paymentMethods: '/v1/payment_methods',
  addPaymentMethod: (id: Id) => path`/v1/payment_methods/${id}`,
  payouts: '/v1/payouts',
  withdrawals: '/v1/payouts/withdrawals',
} as const;

/** Runs a request without logging its failure, for callers that do so themselves. */
const normalized = async <Result>(run: () => Promise<Result>): Promise<Result> => {
  try {
    // The await has to stay inside the try: returning the bare promise would let its rejection
    // pass by the catch, and callers would get the raw failure.
    return await run();
  } catch (failure) {
    throw getErrorPipeline().normalize(failure);
  }
};

/** The outside wallets that the user has saved, and the ways out of the legacy wallet. */
export class PayoutRepository {
  readonly routes = PayoutRoutes;

  constructor(private readonly client: ApiClient = apiClientV2) {}

  getWalletAddresses(): Promise<ContactWalletAddress[]> {
    return reported('Failed to fetch wallet addresses', async () =>
      possessionsIn(await this.client.get(this.routes.getWalletAddresses)).map(readContactWalletAddress),
    );
  }

  async addWalletAddress(wallet: WalletDetails): Promise<void> {
    // The check runs inside the callback, so an answer that confirms nothing fails under the same
    // message as a request that broke.
    await reported('Failed to add wallet address', async () =>
      assertCarriedOut(
        await this.client.post(this.routes.addWalletAddress, { contact_wallet_address: wallet }),
      ),
    );
    logger.info('Wallet address added successfully');
  }

  async updateWalletAddress(wallet: WalletDetails, walletId: Id): Promise<void> {
    const run = async () =>
      assertCarriedOut(
        await this.client.put(this.routes.updateWalletAddress(walletId), { contact_wallet_address: wallet }),
      );
    await reported('Failed to update wallet address', run, { walletId });
    logger.info('Wallet address updated successfully', { walletId });
  }

  async deleteWalletAddress(wallet: Omit<WalletDetails, 'tag'>, walletId: Id): Promise<void> {
    // The deletion carries the wallet as its body besides the id in the path. The type leaves out
    // the tag, so callers need not supply one.
    const data = { contact_wallet_address: wallet };
    const run = async () =>
      assertCarriedOut(await this.client.delete(this.routes.deleteWalletAddress(walletId), { data }));
    await reported('Failed to delete wallet address', run, { walletId });
    logger.info('Wallet address deleted successfully', { walletId });
  }

  getPaymentMethods(): Promise<unknown> {
    return normalized(() => this.client.get(this.routes.paymentMethods));
  }

  addPaymentMethod(payment_method: object, id: Id): Promise<unknown> {
    return normalized(async () => this.client.post(this.routes.addPaymentMethod(id), { payment_method }));
  }

  getPayoutsList(): Promise<unknown> {
    return normalized(() => this.client.get(this.routes.payouts));
  }

  createPayout(payout: object): Promise<unknown> {
    return normalized(() => this.client.post(this.routes.payouts, { payout }));
  }

  getTransack(): Promise<WithdrawalLink> {
    // The answer is read inside the callback too, so a failure while reading it is normalized like
    // one of the request.
    return normalized(async () =>
      answered(await this.client.get(this.routes.withdrawals), readWithdrawalLink),
    );
  }
}

export const payoutRepository = new PayoutRepository();
