import {
  readGenesisWallet,
  type AgentBalancePlan,
  type AgentCheckoutRequest,
  type AgentCheckoutStart,
  type AgentCheckoutState,
  type AgentNameCheck,
  type AgentPurchase,
  type AgentQuote,
  type AgentQuoteRequest,
  type AgentWaveStatus,
  type BalanceConfirmation,
  type ClaimableAgentWallet,
  type FiatCheckoutRequest,
  type GenesisWallet,
  type GiveAwayRequest,
  type PendingCheckout,
  type PremiumAgentName,
  type SpinCredits,
  type SpinDraw,
  type SwapSelection,
} from '../records/agents';
import type { OtpChallenge, OtpConfirmation } from '../records/transfers';
import { forUser, itemsIn, listIn, path, possessionsIn, SETTLING } from './frame';
import { PaymentOperations } from './payments';

const PREFIX = 'Agent-';

const numberOr0 = (value: unknown) => (typeof value === 'number' ? value : 0);

const creditsFrom = (answer: Partial<SpinCredits> | undefined): SpinCredits => {
  const next = answer?.nextSpin;
  return {
    credits: numberOr0(answer?.credits),
    premiumSpinCredits: numberOr0(answer?.premiumSpinCredits),
    standardSpinCredits: numberOr0(answer?.standardSpinCredits),
    ...(typeof next?.name === 'string' &&
      next.name.trim() !== '' && {
        nextSpin: { name: next.name, tier: next.tier === 'premium' ? 'premium' : 'custom' },
      }),
  };
};

/** Agent wallets: owned, given, bought and won. */
export class AgentOperations extends PaymentOperations {
  getGenesisWallets(userId: string): Promise<GenesisWallet[]> {
    return this.guarded('Failed to fetch agent wallets', async () => {
      const answer = await this.client.get('/hedera/genesis/wallets', {
        ...forUser(userId),
        params: { userId },
      });
      return Array.isArray(answer) ? [] : possessionsIn(answer, 'rows').map(readGenesisWallet);
    });
  }

  getClaimableAgentWallets(userId: string): Promise<ClaimableAgentWallet[]> {
    return this.guarded('Failed to fetch claimable agent wallets', async () =>
      listIn(
        await this.client.get('/hedera/genesis/claimable-transfers', forUser(userId)),
        'rows',
        'wallets',
      ),
    );
  }

  claimAgentWallet(userId: string, walletId: string): Promise<void> {
    return this.guarded('Failed to claim agent wallet', async () => {
      await this.client.post('/hedera/genesis/claim-transfer', { walletId }, forUser(userId));
    });
  }

  requestAgentGiveawayOtp(
    userId: string,
    { walletId, recipientEmail }: GiveAwayRequest,
  ): Promise<OtpChallenge> {
    return this.guarded('Failed to request agent transfer code', () =>
      this.client.post<OtpChallenge>(
        '/hedera/genesis/transfer/request-otp',
        { walletId, recipientEmail },
        forUser(userId),
      ),
    );
  }

  giveAwayAgentWallet(userId: string, request: GiveAwayRequest & OtpConfirmation): Promise<void> {
    const { walletId, recipientEmail, otpCode, transactionRef } = request;
    return this.guarded('Failed to transfer agent wallet', async () => {
      await this.client.post(
        '/hedera/genesis/transfer',
        { walletId, recipientEmail, otpCode, transactionRef },
        forUser(userId),
      );
    });
  }

  checkAgentName(userId: string, name: string): Promise<AgentNameCheck> {
    const fullName = name.startsWith(PREFIX) ? name : PREFIX + name;
    return this.guarded('Failed to check agent name', () =>
      this.client.get<AgentNameCheck>(path`/hedera/genesis/check-name/${fullName}`, forUser(userId)),
    );
  }

  getPremiumAgentNames(userId: string, search = ''): Promise<PremiumAgentName[]> {
    const name = search.trim();
    return this.guarded('Failed to fetch premium agent names', async () => {
      const answer = name
        ? await this.client.get('/hedera/genesis/premium-wallets/search', {
            ...forUser(userId),
            params: { name, page: 1, limit: 40 },
          })
        : await this.client.get('/hedera/genesis/premium-wallets', forUser(userId));
      return listIn(answer, 'rows', 'wallets');
    });
  }

  getAgentQuote(userId: string, request: AgentQuoteRequest): Promise<AgentQuote> {
    return this.guarded('Failed to price agent name', () =>
      this.client.post<AgentQuote>('/genesis/quote', request, forUser(userId)),
    );
  }

  startAgentCheckout(userId: string, request: AgentCheckoutRequest): Promise<AgentCheckoutStart> {
    return this.guarded('Failed to start agent checkout', () =>
      this.client.post<AgentCheckoutStart>('/genesis/checkout', request, forUser(userId)),
    );
  }

  getAgentBalancePlan(
    userId: string,
    checkoutId: string,
    selections?: SwapSelection[],
  ): Promise<AgentBalancePlan> {
    return this.guarded('Failed to plan agent payment', () =>
      this.client.post<AgentBalancePlan>(
        path`/genesis/checkout/${checkoutId}/balance-plan`,
        selections ? { selections } : {},
        forUser(userId),
      ),
    );
  }

  confirmAgentBalance(userId: string, checkoutId: string, request: BalanceConfirmation): Promise<unknown> {
    return this.guarded('Failed to pay for agent', () =>
      this.client.post(path`/genesis/checkout/${checkoutId}/confirm-balance`, request, {
        ...forUser(userId),
        ...SETTLING,
      }),
    );
  }

  confirmAgentUsdc(
    userId: string,
    checkoutId: string,
    request: { chain: string; transactionHash: string },
  ): Promise<unknown> {
    return this.guarded('Failed to verify USDC payment', () =>
      this.client.post(path`/genesis/checkout/${checkoutId}/confirm-usdc`, request, {
        ...forUser(userId),
        ...SETTLING,
      }),
    );
  }

  /** What is needed to resume the payment lies in the answer or in its order. */
  startFiatCheckout(userId: string, request: FiatCheckoutRequest): Promise<PendingCheckout> {
    return this.guarded('Failed to start card or bank checkout', async () => {
      const answer = await this.client.post<PendingCheckout>('/genesis/checkout', request, forUser(userId));
      return {
        ...answer,
        paymentInstructions: answer?.paymentInstructions ?? answer?.order?.paymentInstructions,
        redirectUrl: answer?.redirectUrl ?? answer?.order?.redirectUrl,
        currency: request.fiatCurrency,
      };
    });
  }

  getAgentCheckoutStatus(userId: string, checkoutId: string): Promise<AgentCheckoutState> {
    return this.guarded('Failed to fetch checkout status', () =>
      this.client.get<AgentCheckoutState>(path`/genesis/checkout/${checkoutId}/status`, forUser(userId)),
    );
  }

  getAgentCheckouts(userId: string): Promise<AgentPurchase[]> {
    return this.guarded('Failed to fetch agent purchases', async () =>
      listIn(await this.client.get('/genesis/checkouts', forUser(userId)), 'rows'),
    );
  }

  getSpinCredits(userId: string): Promise<SpinCredits> {
    return this.guarded('Failed to fetch spin credits', async () =>
      creditsFrom(await this.client.get<Partial<SpinCredits>>('/genesis/spin/credits', forUser(userId))),
    );
  }

  spin(userId: string): Promise<SpinDraw> {
    return this.guarded('Spin failed', () =>
      this.client.post<SpinDraw>('/genesis/spin', { finalize: false }, forUser(userId)),
    );
  }

  respin(userId: string): Promise<SpinDraw> {
    return this.guarded('Re-spin failed', () =>
      this.client.post<SpinDraw>('/genesis/spin/reroll', {}, forUser(userId)),
    );
  }

  finishSpin(userId: string): Promise<SpinDraw> {
    return this.guarded("Couldn't keep this wallet", () =>
      this.client.post<SpinDraw>('/genesis/spin/done', {}, forUser(userId)),
    );
  }

  getSpinWheelNames(userId: string): Promise<string[]> {
    return this.guarded('Failed to fetch wheel names', async () => {
      const answer = await this.client.get('/hedera/genesis/available-names', forUser(userId));
      return itemsIn(answer, 'names').filter((name) => typeof name === 'string');
    });
  }

  getAgentWaveStatus(userId: string): Promise<AgentWaveStatus | undefined> {
    return this.guarded('Failed to fetch wave status', async () => {
      const answer = await this.client.get<AgentWaveStatus | undefined>(
        '/hedera/genesis/wave-status',
        forUser(userId),
      );
      return typeof answer?.total === 'number' ? answer : undefined;
    });
  }
}
