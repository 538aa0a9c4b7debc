import type { OtpChallenge } from '../records/transfers';
import {
  readOrder,
  type DepositAccountStatus,
  type DepositChannel,
  type DepositOnboarding,
  type DepositProfile,
  type LinkedBankAccount,
  type LinkedCard,
  type OfframpAvailableBalance,
  type OfframpCoverage,
  type OfframpOrder,
  type OfframpOrderRequest,
  type OfframpOtpRequest,
  type OfframpQuote,
  type OfframpQuoteRequest,
  type OfframpRequirements,
  type OnrampKycStatus,
  type OnrampOrderRequest,
  type OnrampQuote,
  type OnrampQuoteRequest,
  type PaymentOrder,
  type PayoutRecipient,
  type RecipientFilter,
  type SupportedCurrency,
  type UsdcChain,
  type UsdcDeposit,
  type UsdcDepositAddress,
  type WithdrawalPlan,
} from '../records/payments';
import { forOrder, forUser, listIn, path, possessionsIn } from './frame';
import { TransferOperations } from './transfers';

type RawChannel = Omit<Partial<DepositChannel>, 'min' | 'max' | 'networks'> & {
  min?: unknown;
  max?: unknown;
  networks?: unknown;
  status?: string;
};

interface CountryChannels {
  countries?: { country?: string; channels?: RawChannel[] }[];
  channels?: RawChannel[];
}

const numberWhenGiven = (value: unknown) => (value ? Number(value) : undefined);

const toChannel = (raw: RawChannel): DepositChannel => ({
  channelId: raw.channelId,
  channelType: raw.channelType,
  paymentMethod: raw.paymentMethod,
  currency: raw.currency,
  min: numberWhenGiven(raw.min),
  max: numberWhenGiven(raw.max),
  requiresNetwork: Boolean(raw.requiresNetwork),
  networks: Array.isArray(raw.networks) ? raw.networks : [],
});

/** The channels of the country asked for; a server that knows only others answers those. */
const channelsFor = (country: string, answer: RawChannel[] | CountryChannels | undefined): RawChannel[] => {
  if (Array.isArray(answer)) return answer;
  const countries = answer?.countries;
  if (!Array.isArray(countries)) return answer?.channels ?? [];
  return countries.find((entry) => entry.country === country)?.channels ?? countries[0]?.channels ?? [];
};

const lastUse = ({ lastUsedAt }: PayoutRecipient) => (lastUsedAt ? new Date(lastUsedAt).getTime() : 0);

/** Money between the ledger and the outside world. */
export class PaymentOperations extends TransferOperations {
  getDepositOrders(userId: string): Promise<PaymentOrder[]> {
    return this.guarded('Failed to fetch deposit history', async () =>
      possessionsIn(
        await this.client.get('/payments/orders', {
          ...forUser(userId),
          params: { direction: 'on_ramp', limit: 20 },
        }),
      ).map(readOrder),
    );
  }

  getPaymentOrders(userId: string): Promise<PaymentOrder[]> {
    return this.guarded('Failed to fetch payment orders', async () =>
      possessionsIn(await this.client.get('/payments/orders', forUser(userId))).map(readOrder),
    );
  }

  getPaymentOrder(userId: string, orderId: string): Promise<PaymentOrder> {
    return this.guarded('Failed to fetch deposit status', () =>
      this.client.get<PaymentOrder>(path`/payments/orders/${orderId}`, forUser(userId)),
    );
  }

  getOrderLiveStatus(userId: string, orderId: string): Promise<PaymentOrder> {
    return this.guarded('Failed to resume deposit', () =>
      this.client.get<PaymentOrder>(path`/payments/orders/${orderId}/live-status`, forUser(userId)),
    );
  }

  getSupportedOnrampCurrencies(): Promise<SupportedCurrency[]> {
    return this.guarded('Failed to fetch supported currencies', async () => {
      const answer = await this.client.get<{ currencies?: unknown }>('/payments/onramp/supported-currencies');
      return listIn(answer?.currencies);
    });
  }

  getOnrampQuote(userId: string, request: OnrampQuoteRequest): Promise<OnrampQuote> {
    return this.guarded('Failed to get deposit quote', async () => {
      const quote = await this.client.post<OnrampQuote>('/payments/onramp/quote', request, forUser(userId));
      return { ...quote, options: Array.isArray(quote?.options) ? listIn(quote.options) : [] };
    });
  }

  createOnrampOrder(request: OnrampOrderRequest): Promise<PaymentOrder> {
    return this.guarded('Failed to create deposit order', () =>
      this.client.post<PaymentOrder>('/payments/onramp/order', request, forOrder(request)),
    );
  }

  getKycStatus(userId: string): Promise<OnrampKycStatus> {
    return this.guarded('Failed to fetch KYC status', () =>
      this.client.get<OnrampKycStatus>('/payments/onramp/kyc-status', forUser(userId)),
    );
  }

  getDepositAccountStatus(userId: string): Promise<DepositAccountStatus> {
    return this.guarded('Failed to fetch deposit account status', () =>
      this.client.get<DepositAccountStatus>('/payments/onramp/deposit-account/status', forUser(userId)),
    );
  }

  startDepositOnboarding(userId: string, profile: DepositProfile): Promise<DepositOnboarding> {
    return this.guarded('Failed to start deposit account onboarding', async () => {
      const answer = await this.client.post<Partial<DepositOnboarding> | undefined>(
        '/payments/onramp/deposit-account/onboarding',
        profile,
        forUser(userId),
      );
      return {
        agreementLink: answer?.agreementLink,
        kycLink: answer?.kycLink,
        hasSignedAgreement: Boolean(answer?.hasSignedAgreement),
        status: answer?.status,
      };
    });
  }

  createDepositAccount(userId: string, profile: DepositProfile): Promise<DepositAccountStatus> {
    return this.guarded('Failed to create deposit account', () =>
      this.client.post<DepositAccountStatus>('/payments/onramp/deposit-account', profile, forUser(userId)),
    );
  }

  createUsdcDeposit(userId: string, chain: UsdcChain, amount: string): Promise<UsdcDeposit> {
    return this.guarded('Failed to start USDC deposit', () =>
      this.client.post<UsdcDeposit>('/payments/onramp/usdc', { chain, amount }, forUser(userId)),
    );
  }

  confirmUsdcDeposit(userId: string, depositId: string, transactionHash: string): Promise<UsdcDeposit> {
    return this.guarded('Failed to confirm USDC deposit', () =>
      this.client.post<UsdcDeposit>(
        path`/payments/onramp/usdc/${depositId}/confirm`,
        { transactionHash },
        forUser(userId),
      ),
    );
  }

  getUsdcPolygonAddress(userId: string): Promise<UsdcDepositAddress | undefined> {
    return this.unlessOff('Failed to load Polygon address', () =>
      this.client.get<UsdcDepositAddress>('/payments/onramp/usdc-polygon/address', forUser(userId)),
    );
  }

  getUsdcStellarAddress(userId: string): Promise<UsdcDepositAddress | undefined> {
    return this.unlessOff('Failed to load Stellar deposit details', () =>
      this.client.get<UsdcDepositAddress>('/payments/onramp/usdc-stellar/address', forUser(userId)),
    );
  }

  getYellowCardChannels(userId: string): Promise<Record<string, unknown>[]> {
    return this.guarded('Failed to fetch deposit channels', async () => {
      const answer = await this.client.get('/payments/onramp/yellowcard/channels', forUser(userId));
      return listIn<Record<string, unknown>>(answer, 'channels').filter(({ status }) => status === 'active');
    });
  }

  getYellowCardDepositOptions(userId: string, country: string): Promise<DepositChannel[]> {
    return this.guarded('Failed to fetch deposit options', async () => {
      const answer = await this.client.get<RawChannel[] | CountryChannels>(
        '/payments/onramp/yellowcard/deposit-options',
        { ...forUser(userId), params: { country } },
      );
      return channelsFor(country, answer).map(toChannel);
    });
  }

  getLinkedCards(userId: string): Promise<LinkedCard[]> {
    return this.guarded('Failed to fetch linked cards', async () =>
      listIn(await this.client.get('/payments/onramp/cards', forUser(userId))),
    );
  }

  getLinkedBankAccounts(userId: string): Promise<LinkedBankAccount[]> {
    return this.guarded('Failed to fetch linked bank accounts', async () =>
      listIn(await this.client.get('/payments/onramp/bank-accounts', forUser(userId))),
    );
  }

  /** The partner's page on which a card or a bank account is linked. */
  startInstrumentLink(
    userId: string,
    kind: 'card' | 'bank',
    redirectUrls?: { success: string; failed: string },
  ): Promise<string | undefined> {
    return this.guarded(`Failed to start ${kind} linking`, async () => {
      const answer = await this.client.post<{ bindingUrl?: string; widgetUrl?: string } | undefined>(
        `/payments/onramp/${kind}/link`,
        redirectUrls ? { redirectUrls } : {},
        forUser(userId),
      );
      return kind === 'card' ? answer?.bindingUrl : answer?.widgetUrl;
    });
  }

  getOfframpAvailableBalance(userId: string, walletAddress: string): Promise<OfframpAvailableBalance> {
    return this.guarded('Failed to fetch withdrawable balance', () =>
      this.client.get<OfframpAvailableBalance>('/payments/offramp/available-balance', {
        ...forUser(userId),
        params: { walletAddress },
      }),
    );
  }

  getOfframpCoverage(userId: string): Promise<OfframpCoverage[]> {
    return this.guarded('Failed to fetch withdrawal countries', async () =>
      listIn(await this.client.get('/payments/offramp/coverage', forUser(userId)), 'countries'),
    );
  }

  getWithdrawalPlan(userId: string, walletAddress: string, amount: string): Promise<WithdrawalPlan> {
    return this.guarded('Failed to plan the token conversion', () =>
      this.client.post<WithdrawalPlan>(
        '/payments/offramp/withdrawal-plan',
        { walletAddress, amount },
        forUser(userId),
      ),
    );
  }

  getOfframpQuote(userId: string, request: OfframpQuoteRequest): Promise<OfframpQuote> {
    return this.guarded('Failed to get a withdrawal quote', () =>
      this.client.post<OfframpQuote>('/payments/offramp/quote', { userId, ...request }, forUser(userId)),
    );
  }

  getOfframpRequirements(userId: string, externalQuoteId: string): Promise<OfframpRequirements> {
    return this.guarded('Failed to fetch payout requirements', () =>
      this.client.get<OfframpRequirements>(
        path`/payments/offramp/quote/${externalQuoteId}/requirements`,
        forUser(userId),
      ),
    );
  }

  /** The last used one first. */
  listRecipients(userId: string, { country, currency, method }: RecipientFilter): Promise<PayoutRecipient[]> {
    return this.guarded('Failed to fetch saved recipients', async () => {
      const answer = await this.client.get('/payments/recipients', {
        ...forUser(userId),
        params: { country, currency, method },
      });
      return [...listIn<PayoutRecipient>(answer, 'rows')].sort((a, b) => lastUse(b) - lastUse(a));
    });
  }

  deleteRecipient(userId: string, recipientId: string): Promise<void> {
    return this.guarded('Failed to remove the recipient', async () => {
      await this.client.delete(path`/payments/recipients/${recipientId}`, forUser(userId));
    });
  }

  requestOfframpOtp(userId: string, request: OfframpOtpRequest): Promise<OtpChallenge> {
    return this.guarded('Failed to send the verification code', () =>
      this.client.post<OtpChallenge>('/payments/offramp/request-otp', request, forUser(userId)),
    );
  }

  createOfframpOrder(request: OfframpOrderRequest): Promise<OfframpOrder> {
    return this.guarded('Withdrawal failed', () =>
      this.client.post<OfframpOrder>('/payments/offramp/order', request, forOrder(request)),
    );
  }
}
