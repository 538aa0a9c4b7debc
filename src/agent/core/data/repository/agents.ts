/*
 * Calls the agent-wallet, checkout and spin endpoints of the back end and turns their answers into
 * typed records. Each method wraps its work in `guarded`, which attaches the error text for that
 * operation, sends the user id as a header through `forUser`, and passes the answer to a reader
 * from the records module. Buying runs in steps joined by a checkout id: a start call yields it,
 * and the plan, confirm and status calls put it in their path. Giving a wallet away likewise needs
 * a code requested first. No state is kept here between calls.
 */
import { ifAny } from '@/core/data/ifAny';
import { itemsIn, listIn, possessionsIn, recordsIn, usable } from '@/core/data/lists';
import { answered, asTold, isRow } from '@/core/data/read';
import { assertSetOut } from '@/core/flow/settling';
import { path } from '@/core/http/path';
import {
  readAgentQuote,
  readBalancePlan,
  readCheckoutStart,
  readCheckoutState,
  readClaimable,
  readCredits,
  readDraw,
  readGenesisWallet,
  readNameCheck,
  readPendingCheckout,
  readPremiumName,
  readPurchase,
  readWaveStatus,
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
import { challengeIn, forUser, resultIn, savedIn, SETTLING } from './frame';
import { PaymentOperations } from './payments';

/**
 * The comparison in `checkAgentName` minds upper and lower case, so only this exact spelling
 * counts as a prefix that is already there.
 */
const PREFIX = 'Agent-';

/** Agent wallets: owned, given, bought and won. */
export class AgentOperations extends PaymentOperations {
  getGenesisWallets(userId: string): Promise<GenesisWallet[]> {
    return this.guarded('Failed to fetch agent wallets', async () => {
      // The user id goes out twice, in the header and as a query parameter; `forUser` alone sets
      // just the header.
      const answer = await this.client.get('/hedera/genesis/wallets', {
        ...forUser(userId),
        params: { userId },
      });
      // A bare array is taken as no wallets at all; wallets are read from the `rows` of an object.
      return Array.isArray(answer) ? [] : possessionsIn(answer, 'rows').map(readGenesisWallet);
    });
  }

  getClaimableAgentWallets(userId: string): Promise<ClaimableAgentWallet[]> {
    return this.guarded('Failed to fetch claimable agent wallets', async () => {
      const answer = await this.client.get('/hedera/genesis/claimable-transfers', forUser(userId));
      const wallets = listIn(answer, 'rows', 'wallets').map(readClaimable);
      // Either id is enough to keep a wallet, so one that has an `id` but an empty `walletId`
      // still passes the test.
      return usable(wallets, ({ walletId, id }) => Boolean(walletId || id));
    });
  }

  claimAgentWallet(userId: string, walletId: string): Promise<void> {
    return this.guarded('Failed to claim agent wallet', async () => {
      // The call resolves to nothing, so the check on the answer is what tells the caller of a
      // claim that did not go through: it throws inside `guarded` and the promise rejects.
      assertSetOut(await this.client.post('/hedera/genesis/claim-transfer', { walletId }, forUser(userId)));
    });
  }

  /**
   * First step of giving a wallet away. The challenge must carry a `transactionRef`, because
   * `giveAwayAgentWallet` sends that reference back together with the code the person types in.
   */
  requestAgentGiveawayOtp(
    userId: string,
    { walletId, recipientEmail }: GiveAwayRequest,
  ): Promise<OtpChallenge> {
    return this.guarded('Failed to request agent transfer code', async () =>
      challengeIn(
        await this.client.post(
          '/hedera/genesis/transfer/request-otp',
          { walletId, recipientEmail },
          forUser(userId),
        ),
      ),
    );
  }

  /** A gift that still waits for its receiver has been sent. */
  giveAwayAgentWallet(userId: string, request: GiveAwayRequest & OtpConfirmation): Promise<void> {
    // The fields are picked by name, so anything else on the request object stays out of the body.
    const { walletId, recipientEmail, otpCode, transactionRef } = request;
    return this.guarded('Failed to transfer agent wallet', async () =>
      assertSetOut(
        await this.client.post(
          '/hedera/genesis/transfer',
          { walletId, recipientEmail, otpCode, transactionRef },
          forUser(userId),
        ),
      ),
    );
  }

  checkAgentName(userId: string, name: string): Promise<AgentNameCheck> {
    // Makes the prefix optional for the caller: "Nova" is looked up as "Agent-Nova", and
    // "Agent-Nova" is sent unchanged instead of getting a second prefix.
    const fullName = name.startsWith(PREFIX) ? name : PREFIX + name;
    return this.guarded('Failed to check agent name', async () =>
      answered(
        await this.client.get(path`/hedera/genesis/check-name/${fullName}`, forUser(userId)),
        readNameCheck,
      ),
    );
  }

  getPremiumAgentNames(userId: string, search = ''): Promise<PremiumAgentName[]> {
    // Trimming decides which endpoint is asked. A search of blanks becomes an empty string and
    // loads the plain list, while " nova " searches for "nova".
    const name = search.trim();
    return this.guarded('Failed to fetch premium agent names', async () => {
      // A search asks for page 1 with a limit of 40 and no later page, so a longer result is cut
      // there.
      const answer = name
        ? await this.client.get('/hedera/genesis/premium-wallets/search', {
            ...forUser(userId),
            params: { name, page: 1, limit: 40 },
          })
        : await this.client.get('/hedera/genesis/premium-wallets', forUser(userId));
      // `vanityName` is named as the required field here, and the list may lie under `rows` or
      // `wallets`.
      return recordsIn(answer, readPremiumName, 'vanityName', 'rows', 'wallets');
    });
  }

  getAgentQuote(userId: string, request: AgentQuoteRequest): Promise<AgentQuote> {
    return this.guarded('Failed to price agent name', async () =>
      answered(await this.client.post('/genesis/quote', request, forUser(userId)), readAgentQuote),
    );
  }

  /**
   * `checkoutId` is required in the answer: the balance plan, both confirmations and the status
   * call build their path from it, so a checkout without one could not be continued.
   */
  startAgentCheckout(userId: string, request: AgentCheckoutRequest): Promise<AgentCheckoutStart> {
    return this.guarded('Failed to start agent checkout', async () =>
      savedIn(
        await this.client.post('/genesis/checkout', request, forUser(userId)),
        readCheckoutStart,
        'checkoutId',
      ),
    );
  }

  getAgentBalancePlan(
    userId: string,
    checkoutId: string,
    selections?: SwapSelection[],
  ): Promise<AgentBalancePlan> {
    // Without selections the body is an empty object. An empty array is truthy and is still sent
    // as `selections: []`, so leaving the argument out and passing no entries are different
    // requests.
    return this.guarded('Failed to plan agent payment', async () =>
      answered(
        await this.client.post(
          path`/genesis/checkout/${checkoutId}/balance-plan`,
          selections ? { selections } : {},
          forUser(userId),
        ),
        readBalancePlan,
      ),
    );
  }

  confirmAgentBalance(
    userId: string,
    checkoutId: string,
    request: BalanceConfirmation,
  ): Promise<AgentCheckoutState> {
    // Waits up to 120 seconds, as the answer comes after the ledger has settled. A checkout whose
    // state is failed, with no `data` field in the answer, is returned and not thrown, so the
    // caller has to look at the state and not rely on a rejection.
    return this.guarded('Failed to pay for agent', async () =>
      resultIn(
        await this.client.post(path`/genesis/checkout/${checkoutId}/confirm-balance`, request, {
          ...forUser(userId),
          ...SETTLING,
        }),
        readCheckoutState,
      ),
    );
  }

  confirmAgentUsdc(
    userId: string,
    checkoutId: string,
    request: { chain: string; transactionHash: string },
  ): Promise<AgentCheckoutState> {
    // Takes a payment already made on a chain, named by its transaction hash. The long timeout and
    // the handling of a failed state are those of `confirmAgentBalance`.
    return this.guarded('Failed to verify USDC payment', async () =>
      resultIn(
        await this.client.post(path`/genesis/checkout/${checkoutId}/confirm-usdc`, request, {
          ...forUser(userId),
          ...SETTLING,
        }),
        readCheckoutState,
      ),
    );
  }

  /** What is needed to resume the payment lies in the answer itself or in the order inside it. */
  startFiatCheckout(userId: string, request: FiatCheckoutRequest): Promise<PendingCheckout> {
    return this.guarded('Failed to start card or bank checkout', async () => {
      const answer = await this.client.post('/genesis/checkout', request, forUser(userId));
      const checkout = savedIn(answer, readPendingCheckout, 'checkoutId');
      // The spread comes first so that the fields below it win. `??` falls back to the order on
      // null or undefined alone: with no `redirectUrl` on the checkout the one of the order is
      // used, but an empty string there is kept. The currency is taken from the request, whatever
      // the answer says.
      return {
        ...checkout,
        paymentInstructions: checkout.paymentInstructions ?? checkout.order?.paymentInstructions,
        redirectUrl: checkout.redirectUrl ?? checkout.order?.redirectUrl,
        currency: request.fiatCurrency,
      };
    });
  }

  /**
   * Works for a checkout begun by `startAgentCheckout` or by `startFiatCheckout`, as both hand out
   * a `checkoutId`. It reads the same record as the confirmations, so callers can treat the two
   * results alike.
   */
  getAgentCheckoutStatus(userId: string, checkoutId: string): Promise<AgentCheckoutState> {
    return this.guarded('Failed to fetch checkout status', async () =>
      asTold(
        await this.client.get(path`/genesis/checkout/${checkoutId}/status`, forUser(userId)),
        readCheckoutState,
      ),
    );
  }

  getAgentCheckouts(userId: string): Promise<AgentPurchase[]> {
    return this.guarded('Failed to fetch agent purchases', async () =>
      recordsIn(
        await this.client.get('/genesis/checkouts', forUser(userId)),
        readPurchase,
        'checkoutId',
        'rows',
      ),
    );
  }

  getSpinCredits(userId: string): Promise<SpinCredits> {
    // A 404 is expected from a user without credits on record. The empty object then stands in for
    // the answer, so `readCredits` still gets a row to read instead of nothing.
    return this.guarded('Failed to fetch spin credits', async () =>
      answered(
        (await ifAny(this.client.get('/genesis/spin/credits', forUser(userId)), 404)) ?? {},
        readCredits,
      ),
    );
  }

  /**
   * Draws a wallet without finalizing it. `respin` and `finishSpin` send an empty body with no
   * draw id, so the user id in the header is all that ties them to this draw.
   */
  spin(userId: string): Promise<SpinDraw> {
    return this.guarded('Spin failed', async () =>
      savedIn(await this.client.post('/genesis/spin', { finalize: false }, forUser(userId)), readDraw),
    );
  }

  respin(userId: string): Promise<SpinDraw> {
    return this.guarded('Re-spin failed', async () =>
      savedIn(await this.client.post('/genesis/spin/reroll', {}, forUser(userId)), readDraw),
    );
  }

  /**
   * Changes state on the server like the other two spin calls, so it goes through `savedIn`: a
   * refusal throws before the draw is read.
   */
  finishSpin(userId: string): Promise<SpinDraw> {
    return this.guarded("Couldn't keep this wallet", async () =>
      savedIn(await this.client.post('/genesis/spin/done', {}, forUser(userId)), readDraw),
    );
  }

  getSpinWheelNames(userId: string): Promise<string[]> {
    return this.guarded('Failed to fetch wheel names', async () => {
      const answer = await this.client.get('/hedera/genesis/available-names', forUser(userId));
      // Entries that are not strings are dropped one by one, so a single odd entry does not spoil
      // the whole wheel.
      return itemsIn(answer, 'names').filter((name) => typeof name === 'string');
    });
  }

  getAgentWaveStatus(userId: string): Promise<AgentWaveStatus | undefined> {
    return this.guarded('Failed to fetch wave status', async () => {
      const answer = await this.client.get('/hedera/genesis/wave-status', forUser(userId));
      // A numeric `total` is what marks the answer as a wave status. A total of 0 still counts; an
      // answer without one gives undefined and no error.
      return isRow(answer) && typeof answer.total === 'number' ? readWaveStatus(answer) : undefined;
    });
  }
}
