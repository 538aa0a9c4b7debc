import { possessionsIn } from '@/core/data/lists';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { readContactWalletAddress, type ContactWalletAddress } from './payoutRecords';

export const PayoutRoutes = { getWalletAddresses: '/v1/contact_wallet_addresses' } as const;

/** The outside wallets that the user has saved. */
export class PayoutRepository {
  readonly routes = PayoutRoutes;

  constructor(private readonly client: ApiClient = apiClientV2) {}

  getWalletAddresses(): Promise<ContactWalletAddress[]> {
    return reported('Failed to fetch wallet addresses', async () =>
      possessionsIn(await this.client.get(this.routes.getWalletAddresses)).map(readContactWalletAddress),
    );
  }
}

export const payoutRepository = new PayoutRepository();
