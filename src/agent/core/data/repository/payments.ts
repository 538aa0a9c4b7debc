/*
 * Handles deposits, withdrawals, linked cards and bank accounts, and saved payout recipients
 * through the payments endpoints. Methods send a request under `guarded` or `unlessOff`, then
 * check and read the answer. Which check is used matters: `savedIn` throws on a refusal,
 * `resultIn` can return a failed state for the caller to show, and a few methods test the answer
 * themselves because a rejected identity check is a result and not an error. A withdrawal has an
 * order of its own, with a code requested before the order is placed. The class keeps no state.
 */
import { ifAny } from '@/core/data/ifAny';
import { listIn, possessionsIn, recordsIn, usable } from '@/core/data/lists';
import { answered, asTold, isRow, noAnswer, rowsOf, text, type Row } from '@/core/data/read';
import { assertCarriedOut, assertNotRefused, carriedOut } from '@/core/http/carriedOut';
import { path } from '@/core/http/path';
import type { OtpChallenge } from '../records/transfers';
import {
  readAvailableBalance,
  readBankAccount,
  readCard,
  readChannel,
  readCoverage,
  readCurrency,
  readDepositAccount,
  readKycStatus,
  readOfframpOrder,
  readOfframpQuote,
  readOnboarding,
  readOnrampQuote,
  readOrder,
  readRecipient,
  readUsdcAddress,
  readUsdcConfirmation,
  readUsdcDeposit,
  readWithdrawalPlan,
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
  type UsdcConfirmation,
  type UsdcDeposit,
  type UsdcDepositAddress,
  type WithdrawalPlan,
} from '../records/payments';
import { challengeIn, forOrder, forUser, resultIn, savedIn } from './frame';
import { TransferOperations } from './transfers';

/**
 * Orders with an empty id are dropped, as `getPaymentOrder` and `getOrderLiveStatus` could not ask
 * for them again.
 */
const ordersIn = (answer: unknown): PaymentOrder[] =>
  usable(possessionsIn(answer).map(readOrder), ({ id }) => id !== '');

/**
 * Gives undefined instead of a wrong type, so that the `??` chain in `channelsFor` can move on to
 * the next choice.
 */
const channelsOf = ({ channels }: Row) => (Array.isArray(channels) ? channels : undefined);

/** The channels of a country, or else of the first country that the server names. */
const channelsFor = (country: string, answer: unknown): unknown => {
  // An answer without a list of countries is passed on untouched, so a flat list of channels works
  // as well.
  if (!isRow(answer) || !Array.isArray(answer.countries)) return answer;
  const countries = rowsOf(answer.countries);
  const own = countries.find((entry) => entry.country === country);
  // Asked for "KE" with entries for "NG" and "KE", it returns those of "KE". If "KE" is absent or
  // has no channel list, those of "NG" are used, being first. An empty list for "KE" stays empty,
  // since `??` does not skip it. With no countries the result is an empty list.
  return (own && channelsOf(own)) ?? (countries[0] && channelsOf(countries[0])) ?? [];
};

/**
 * A missing or unreadable date parses to NaN, which `|| 0` turns into 0. NaN in the comparison
 * would leave the sort order undefined; 0 puts such a recipient behind those with a later date.
 */
const lastUse = ({ lastUsedAt }: PayoutRecipient) => Date.parse(lastUsedAt ?? '') || 0;

/** Money between the ledger and the outside world. */
export class PaymentOperations extends TransferOperations {
  getDepositOrders(userId: string): Promise<PaymentOrder[]> {
    // Asks for deposits alone, at most 20 of them; `getPaymentOrders` sends neither a direction
    // nor a limit.
    return this.guarded('Failed to fetch deposit history', async () =>
      ordersIn(
        await this.client.get('/payments/orders', {
          ...forUser(userId),
          params: { direction: 'on_ramp', limit: 20 },
        }),
      ),
    );
  }

  getPaymentOrders(userId: string): Promise<PaymentOrder[]> {
    return this.guarded('Failed to fetch payment orders', async () =>
      ordersIn(await this.client.get('/payments/orders', forUser(userId))),
    );
  }

  getPaymentOrder(userId: string, orderId: string): Promise<PaymentOrder> {
    // The `id` is required, so an answer without an order rejects rather than giving an empty one.
    return this.guarded('Failed to fetch deposit status', async () =>
      answered(await this.client.get(path`/payments/orders/${orderId}`, forUser(userId)), readOrder, 'id'),
    );
  }

  /**
   * Reads the same record as `getPaymentOrder`, from the live-status endpoint, so both results can
   * be used in the same places.
   */
  getOrderLiveStatus(userId: string, orderId: string): Promise<PaymentOrder> {
    return this.guarded('Failed to resume deposit', async () =>
      answered(
        await this.client.get(path`/payments/orders/${orderId}/live-status`, forUser(userId)),
        readOrder,
        'id',
      ),
    );
  }

  getSupportedOnrampCurrencies(): Promise<SupportedCurrency[]> {
    return this.guarded('Failed to fetch supported currencies', async () =>
      recordsIn(
        await this.client.get('/payments/onramp/supported-currencies'),
        readCurrency,
        'currency',
        'currencies',
      ),
    );
  }

  getOnrampQuote(userId: string, request: OnrampQuoteRequest): Promise<OnrampQuote> {
    return this.guarded('Failed to get deposit quote', async () =>
      asTold(await this.client.post('/payments/onramp/quote', request, forUser(userId)), readOnrampQuote),
    );
  }

  createOnrampOrder(request: OnrampOrderRequest): Promise<PaymentOrder> {
    // The request must hold `userId` and `idempotencyKey`, since `forOrder` copies both into the
    // headers. A repeat of the same order should carry the same key, because a new key marks a new
    // order.
    return this.guarded('Failed to create deposit order', async () =>
      savedIn(await this.client.post('/payments/onramp/order', request, forOrder(request)), readOrder, 'id'),
    );
  }

  getKycStatus(userId: string): Promise<OnrampKycStatus> {
    return this.guarded('Failed to fetch KYC status', async () => {
      // A 404 means that no check has been started. The empty object read in its place gives a
      // status without a state, not an error.
      const answer = await ifAny(this.client.get('/payments/onramp/kyc-status', forUser(userId)), 404);
      const check = asTold(answer ?? {}, readKycStatus);
      // The reason why a check was turned down may read like a refusal.
      if (!check.state) assertNotRefused(answer);
      return check;
    });
  }

  getDepositAccountStatus(userId: string): Promise<DepositAccountStatus> {
    return this.guarded('Failed to fetch deposit account status', async () => {
      const answer = await ifAny(
        this.client.get('/payments/onramp/deposit-account/status', forUser(userId)),
        404,
      );
      // A status such as "rejected" is a real outcome and skips the refusal check below. "error",
      // "Error: timeout" or "500" match the pattern, which ignores case, and are checked like an
      // answer with no status.
      const account = asTold(answer ?? {}, readDepositAccount);
      // An account may have been turned down, also with a reason; "error" is how the request itself went.
      if (!account.status || /^(error|\d)/i.test(account.status)) assertNotRefused(answer);
      return account;
    });
  }

  /** The answer may be empty: then there is nothing to sign or to check. */
  startDepositOnboarding(userId: string, profile: DepositProfile): Promise<DepositOnboarding> {
    return this.guarded('Failed to start deposit account onboarding', async () => {
      const answer = await this.client.post(
        '/payments/onramp/deposit-account/onboarding',
        profile,
        forUser(userId),
      );
      // `||` also replaces an empty string, which `??` would leave in place, so an empty body is
      // read as an empty row.
      const onboarding = asTold(answer || {}, readOnboarding);
      // A check that has failed leads to the partner's page, where the person goes on with it.
      if (!onboarding.kycLink && !onboarding.agreementLink) assertCarriedOut(answer);
      // Reached with either link present even if the answer reads like a refusal, so callers
      // should offer the link before looking at anything else.
      return onboarding;
    });
  }

  createDepositAccount(userId: string, profile: DepositProfile): Promise<DepositAccountStatus> {
    // An account whose state is failed can come back as a normal result, so the caller must read
    // the status and not take a resolved promise for an open account.
    return this.guarded('Failed to create deposit account', async () =>
      resultIn(
        await this.client.post('/payments/onramp/deposit-account', profile, forUser(userId)),
        readDepositAccount,
      ),
    );
  }

  createUsdcDeposit(userId: string, chain: UsdcChain, amount: string): Promise<UsdcDeposit> {
    // All three fields are required: the address and the amount tell the person what to send
    // where, and the id is needed by `confirmUsdcDeposit`. Without one of them the deposit could
    // not be completed.
    return this.guarded('Failed to start USDC deposit', async () =>
      savedIn(
        await this.client.post('/payments/onramp/usdc', { chain, amount }, forUser(userId)),
        readUsdcDeposit,
        'id',
        'usdcAmount',
        'depositAddress',
      ),
    );
  }

  confirmUsdcDeposit(userId: string, depositId: string, transactionHash: string): Promise<UsdcConfirmation> {
    return this.guarded('Failed to confirm USDC deposit', async () => {
      const answer = await this.client.post(
        path`/payments/onramp/usdc/${depositId}/confirm`,
        { transactionHash },
        forUser(userId),
      );
      // A failed confirmation can be returned as a status for the caller to show; other refusals
      // throw here.
      const confirmation = resultIn(answer, readUsdcConfirmation);
      // `resultIn` accepts an answer that it cannot read, so the status is tested separately.
      // Without this, a caller would get a confirmation that says nothing about the deposit.
      if (!confirmation.status) throw noAnswer();
      return confirmation;
    });
  }

  getUsdcPolygonAddress(userId: string): Promise<UsdcDepositAddress | undefined> {
    // `unlessOff` turns a 404 or 503 into undefined, which tells the caller to hide this way of
    // paying. Other failures reject, as does an answer without an address.
    return this.unlessOff('Failed to load Polygon address', async () =>
      answered(
        await this.client.get('/payments/onramp/usdc-polygon/address', forUser(userId)),
        readUsdcAddress,
        'address',
      ),
    );
  }

  getUsdcStellarAddress(userId: string): Promise<UsdcDepositAddress | undefined> {
    // Follows the same rule as the Polygon address: undefined for a feature that is off, a
    // rejection for the rest.
    return this.unlessOff('Failed to load Stellar deposit details', async () =>
      answered(
        await this.client.get('/payments/onramp/usdc-stellar/address', forUser(userId)),
        readUsdcAddress,
        'address',
      ),
    );
  }

  getYellowCardChannels(userId: string): Promise<Record<string, unknown>[]> {
    return this.guarded('Failed to fetch deposit channels', async () => {
      const answer = await this.client.get('/payments/onramp/yellowcard/channels', forUser(userId));
      // The rows are passed on as they come, without a reader, so callers must check each field's
      // type. The status must be exactly "active".
      return listIn(answer, 'channels').filter(({ status }) => status === 'active');
    });
  }

  getYellowCardDepositOptions(userId: string, country: string): Promise<DepositChannel[]> {
    return this.guarded('Failed to fetch deposit options', async () => {
      const answer = await this.client.get('/payments/onramp/yellowcard/deposit-options', {
        ...forUser(userId),
        params: { country },
      });
      // The country is sent to the server and also matched here, because the answer may still list
      // several countries.
      return recordsIn(channelsFor(country, answer), readChannel, 'currency', 'channels');
    });
  }

  getLinkedCards(userId: string): Promise<LinkedCard[]> {
    // A 404 stands for no linked cards and becomes an empty list; other failures still reject.
    return this.guarded('Failed to fetch linked cards', async () =>
      recordsIn(
        (await ifAny(this.client.get('/payments/onramp/cards', forUser(userId)), 404)) ?? [],
        readCard,
        'uuid',
      ),
    );
  }

  getLinkedBankAccounts(userId: string): Promise<LinkedBankAccount[]> {
    // As with the cards, a 404 gives an empty list.
    return this.guarded('Failed to fetch linked bank accounts', async () =>
      recordsIn(
        (await ifAny(this.client.get('/payments/onramp/bank-accounts', forUser(userId)), 404)) ?? [],
        readBankAccount,
        'id',
      ),
    );
  }

  /** The partner's page on which a card or a bank account is linked. */
  startInstrumentLink(
    userId: string,
    kind: 'card' | 'bank',
    redirectUrls?: { success: string; failed: string },
  ): Promise<string | undefined> {
    return this.guarded(`Failed to start ${kind} linking`, async () => {
      // `kind` goes into the path directly; its type allows just "card" and "bank", so it needs no
      // escaping. Without redirect addresses the body is an empty object.
      const answer = await this.client.post(
        `/payments/onramp/${kind}/link`,
        redirectUrls ? { redirectUrls } : {},
        forUser(userId),
      );
      // The page lies in a different field for each kind: `bindingUrl` for a card, `widgetUrl` for
      // a bank account. Neither is required, so the caller must handle undefined.
      return savedIn(answer, ({ bindingUrl, widgetUrl }) => text(kind === 'card' ? bindingUrl : widgetUrl));
    });
  }

  /** Answers null where the server knows of nothing to withdraw. */
  getOfframpAvailableBalance(userId: string, walletAddress: string): Promise<OfframpAvailableBalance | null> {
    return this.guarded('Failed to fetch withdrawable balance', async () => {
      const answer = await ifAny(
        this.client.get('/payments/offramp/available-balance', {
          ...forUser(userId),
          params: { walletAddress },
        }),
        404,
      );
      // Null, for a 404, must stay distinct from an unreadable answer, which throws further down.
      if (answer === undefined) return null;
      const balance = answered(answer, readAvailableBalance);
      // Compares with undefined, so a balance of 0 is a valid answer. One of the two figures is
      // enough; the call throws when both are absent.
      if (balance.usdqAvailable === undefined && balance.totalWithdrawableUsd === undefined) throw noAnswer();
      return balance;
    });
  }

  getOfframpCoverage(userId: string): Promise<OfframpCoverage[]> {
    return this.guarded('Failed to fetch withdrawal countries', async () =>
      recordsIn(
        await this.client.get('/payments/offramp/coverage', forUser(userId)),
        readCoverage,
        'country',
        'countries',
      ),
    );
  }

  getWithdrawalPlan(userId: string, walletAddress: string, amount: string): Promise<WithdrawalPlan> {
    // Works out a plan for the given wallet and amount and hands it back; the order is placed
    // separately by `createOfframpOrder`.
    return this.guarded('Failed to plan the token conversion', async () =>
      answered(
        await this.client.post(
          '/payments/offramp/withdrawal-plan',
          { walletAddress, amount },
          forUser(userId),
        ),
        readWithdrawalPlan,
      ),
    );
  }

  getOfframpQuote(userId: string, request: OfframpQuoteRequest): Promise<OfframpQuote> {
    return this.guarded('Failed to get a withdrawal quote', async () => {
      // The request is spread after `userId`, so a field of the same name in it would win in the
      // body. The header still carries the argument.
      const answer = await this.client.post(
        '/payments/offramp/quote',
        { userId, ...request },
        forUser(userId),
      );
      // Only an answer with a list can say that there is no way to pay.
      if (!isRow(answer) || !Array.isArray(answer.options)) throw noAnswer();
      // An empty `options` list gets this far and is a real result: there is no way to pay out.
      return readOfframpQuote(answer);
    });
  }

  getOfframpRequirements(userId: string, externalQuoteId: string): Promise<OfframpRequirements> {
    // The row is returned unchanged by the identity reader, since the fields asked for are not
    // mapped to a record here. The id must come from a quote fetched before.
    return this.guarded('Failed to fetch payout requirements', async () =>
      answered(
        await this.client.get(path`/payments/offramp/quote/${externalQuoteId}/requirements`, forUser(userId)),
        (row) => row,
      ),
    );
  }

  /** The recipients, with the last used one first. */
  listRecipients(userId: string, { country, currency, method }: RecipientFilter): Promise<PayoutRecipient[]> {
    return this.guarded('Failed to fetch saved recipients', async () => {
      const answer = await this.client.get('/payments/recipients', {
        ...forUser(userId),
        params: { country, currency, method },
      });
      // Subtracting a from b puts the larger timestamp first. Recipients without a readable date
      // count as 0, and equal ones keep the order of the server because the sort is stable.
      return recordsIn(answer, readRecipient, 'id', 'rows').sort((a, b) => lastUse(b) - lastUse(a));
    });
  }

  deleteRecipient(userId: string, recipientId: string): Promise<void> {
    return this.guarded('Failed to remove the recipient', async () => {
      // The answer is checked but not returned, so callers have to drop the recipient from their
      // own list or fetch it again.
      await carriedOut(this.client.delete(path`/payments/recipients/${recipientId}`, forUser(userId)));
    });
  }

  requestOfframpOtp(userId: string, request: OfframpOtpRequest): Promise<OtpChallenge> {
    // Rejects when the answer has no `transactionRef`, as a code without its reference could not
    // confirm the withdrawal.
    return this.guarded('Failed to send the verification code', async () =>
      challengeIn(await this.client.post('/payments/offramp/request-otp', request, forUser(userId))),
    );
  }

  /**
   * Unlike `createOnrampOrder`, this uses `resultIn`: an order whose state is failed can be
   * returned and not thrown. Callers must read the state before they report success. The user id
   * and idempotency key in the request are sent in the headers as well.
   */
  createOfframpOrder(request: OfframpOrderRequest): Promise<OfframpOrder> {
    return this.guarded('Withdrawal failed', async () =>
      resultIn(
        await this.client.post('/payments/offramp/order', request, forOrder(request)),
        readOfframpOrder,
      ),
    );
  }
}
