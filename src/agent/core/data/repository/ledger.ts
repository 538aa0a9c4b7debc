/*
 * Reads holdings, rates, fees, wallets and transactions from the back end, and creates wallets and
 * token associations on the ledger. Most reads run through `guarded` and reject with a text of
 * their own, while the locked funds and the single exchange rate resolve to undefined on failure.
 * Where money is concerned, data that cannot be read leads to an error rather than to a figure
 * that looks like zero. `getWallet` builds on `getWallets` and `createWallet`, and shares a
 * module-wide map of running creations so that parallel callers get one wallet.
 */
import { AGENTS_CHAIN_ID } from '@/core/config/appConfig';
import { ifAnyYet } from '@/core/data/ifAny';
import { listIn, possessionsIn, usable } from '@/core/data/lists';
import { answered, isRow, noAnswer, number } from '@/core/data/read';
import { carriedOut } from '@/core/http/carriedOut';
import { path } from '@/core/http/path';
import { logger } from '@/core/logging/logger';
import { readTransaction, type AgentTransaction } from '../records/history';
import {
  readAsset,
  readBalances,
  readCatalogToken,
  readFees,
  readFxRate,
  readLockedFunds,
  readSwapFee,
  readWallet,
  type AgentAsset,
  type CatalogToken,
  type FeeSchedule,
  type FxRateRow,
  type HederaWallet,
  type LockedFunds,
  type TokenSwapFee,
  type UsdRates,
  type WalletBalances,
} from '../records/ledger';
import { AgentsFrame, forUser } from './frame';

/**
 * An association needs both: the `walletId` goes in the body, the `address` travels as the
 * `accountId` parameter.
 */
type Wallet = Pick<HederaWallet, 'walletId' | 'address'>;

/**
 * The balances that can be moved. Where some could not be read and no other holds money, the answer counts as
 * none: all the money may lie in those.
 */
const movableIn = (list: unknown) => {
  const rows = possessionsIn(list);
  const balances = rows.map(({ balance }) => number(balance));
  // `some(Boolean)` treats 0 and undefined alike as no money. Balances of 0 and undefined
  // therefore throw, 5 and undefined pass with all rows, and 0 and 0 pass as a wallet that is
  // truly empty.
  if (balances.includes(undefined) && !balances.some(Boolean)) throw noAnswer();
  return rows;
};

/**
 * Keeps a movement that has an amount or a date. An amount of 0 counts, since the test is against
 * undefined; an empty date does not.
 */
const tellsSomething = (movement: AgentTransaction) =>
  movement.amount !== undefined || Boolean(movement.createdAt);

/** The wallet creations under way, one for each user, whichever repository has started it. */
const creations = new Map<string, Promise<HederaWallet | undefined>>();

/**
 * Builds a lookup by currency code. When a code occurs twice, the later usable row wins.
 */
const ratesFrom = (rows: FxRateRow[]): UsdRates => {
  const rates: UsdRates = {};
  for (const { currency, buyRate } of rows) {
    const rate = Number(buyRate);
    // Written as `!(rate > 0)` because a rate that is no number becomes NaN, and NaN fails each
    // comparison; `rate <= 0` would let it through.
    if (!currency || !(rate > 0)) continue;
    const code = currency.toUpperCase();
    rates[code] = rate;
    // A row with currency "ngn" and buy rate "1500" gives both `NGN` and `NGNq` the value 1500, so
    // a holding can be looked up under either code.
    rates[`${code}q`] = rate;
  }
  // Rows that yield no rate at all are an unreadable answer, not an empty one. An empty list
  // passes and gives an empty lookup.
  if (rows.length > 0 && Object.keys(rates).length === 0) throw noAnswer();
  return rates;
};

/** Holdings, rates, wallets and the history of the ledger. */
export class LedgerOperations extends AgentsFrame {
  getAssets(userId: string): Promise<AgentAsset[]> {
    return this.guarded('Failed to fetch agent assets', async () =>
      possessionsIn(await this.client.get(path`/users/${userId}/assets`, forUser(userId))).map(readAsset),
    );
  }

  getUsdRates(): Promise<UsdRates> {
    return this.guarded('Failed to fetch USD rates', async () =>
      ratesFrom(possessionsIn(await this.client.get('/dynamic-fee/all')).map(readFxRate)),
    );
  }

  /** When this fails, the escrow is read from the holding itself. */
  async getLockedFunds(userId: string): Promise<LockedFunds | undefined> {
    try {
      return answered(await this.client.get('/escrow/my/locked', forUser(userId)), readLockedFunds);
    } catch (failure) {
      // The failure is logged and goes no further, so callers must be ready for undefined.
      logger.warn('Locked funds unavailable', failure);
      return undefined;
    }
  }

  async getUsdRate(userId: string, currency: string): Promise<number | undefined> {
    try {
      const answer = await this.client.get(path`/exchange-rates/${currency}`, forUser(userId));
      const rate = answered(answer, ({ buyRate }) => number(buyRate));
      // A rate of 0, a negative or an unreadable one becomes undefined, so that no caller
      // multiplies or divides by it.
      return rate && rate > 0 ? rate : undefined;
    } catch {
      // A failed call looks the same to the caller as a currency without a rate, and nothing is
      // logged.
      return undefined;
    }
  }

  getTokenCatalog(): Promise<CatalogToken[]> {
    return this.guarded('Failed to fetch token catalog', async () =>
      listIn(await this.client.get('/hedera/created-tokens', { params: { chainId: AGENTS_CHAIN_ID } })).map(
        readCatalogToken,
      ),
    );
  }

  getFees(): Promise<FeeSchedule> {
    return this.guarded('Failed to fetch fees', async () =>
      answered(await this.client.get('/payments/fees'), readFees),
    );
  }

  getFxRates(): Promise<FxRateRow[]> {
    // Asks the same endpoint as `getUsdRates` but hands back the rows as read, including those
    // whose rate is zero or unreadable. Callers have to check the rates themselves.
    return this.guarded('Failed to fetch exchange rates', async () =>
      listIn(await this.client.get('/dynamic-fee/all')).map(readFxRate),
    );
  }

  getTokenSwapFees(): Promise<TokenSwapFee[]> {
    return this.guarded('Failed to fetch swap fees', async () =>
      listIn(await this.client.get('/hedera-transactions/dynamic-fee/all')).map(readSwapFee),
    );
  }

  /**
   * The user's own wallet. One that two reads have missed is created, once however many callers ask, but never beside
   * one that is known.
   */
  async getWallet(userId: string, isKnown = false): Promise<HederaWallet | undefined> {
    const find = async () =>
      (await this.getWallets(userId)).find(({ walletType }) => walletType === 'user_wallet');
    // The second read runs when the first finds no wallet. If either read fails, the error leaves
    // this method before a creation can start, so a broken connection never leads to a new wallet.
    const own = (await find()) ?? (await find());
    if (own) return own;
    // The caller knows of a wallet that the reads do not show, so the answer is treated as
    // unusable.
    if (isKnown) throw noAnswer();
    // No `await` stands between this lookup and `set`, so two callers cannot both find the map
    // empty. The entry is removed when the creation ends, well or badly, which lets a later call
    // try again after a failure.
    let creation = creations.get(userId);
    if (!creation) {
      creation = this.createWallet(userId).finally(() => creations.delete(userId));
      creations.set(userId, creation);
    }
    return creation;
  }

  createWallet(userId: string): Promise<HederaWallet | undefined> {
    const body = { userExtId: userId, chainId: AGENTS_CHAIN_ID, walletType: 'user_wallet' };
    return this.guarded('Failed to create agent wallet', async () => {
      const answer = await carriedOut(this.client.post('/hedera/wallets', body, forUser(userId)));
      // The new wallet may come alone or in a list; in a list, the first entry that is a row
      // counts. Without any row the result is undefined though the creation was not refused.
      const wallet = Array.isArray(answer) ? answer.find(isRow) : answer;
      return isRow(wallet) ? readWallet(wallet) : undefined;
    });
  }

  getWallets(userId: string, known?: number): Promise<HederaWallet[]> {
    return this.guarded('Failed to fetch agent wallet', async () => {
      const request = this.client.get(path`/hedera/wallets/${userId}`, forUser(userId));
      const answer = await ifAnyYet(known, request, 404);
      // Wallets with an empty id are sifted out before the chain is compared. A wallet on another
      // chain is left out too, so `getWallet` does not see it.
      const wallets = usable(possessionsIn(answer ?? []).map(readWallet), ({ walletId }) => walletId !== '');
      return wallets.filter(({ chainId }) => chainId === AGENTS_CHAIN_ID);
    });
  }

  getWalletBalances(userId: string, address: string): Promise<WalletBalances> {
    return this.guarded('Failed to fetch wallet balances', async () => {
      const answer = await this.client.get(path`/hedera/wallet-balances/${address}`, forUser(userId));
      // The token list is checked and replaced before the reader gets the row. When `movableIn`
      // throws, the whole call rejects and no partial balances are shown.
      return answered(answer, (row) => readBalances({ ...row, tokens: movableIn(row.tokens) }));
    });
  }

  /** Makes sure that the wallet can hold USDC. */
  ensureUsdcAssociated(userId: string, wallet: Wallet): Promise<void> {
    return this.guarded('Failed to associate USDC', async () => {
      const usdc = (await this.getTokenCatalog()).find(({ symbol }) => symbol === 'USDC');
      // A catalog without USDC ends the call quietly, so a resolved promise does not prove that an
      // association exists.
      if (!usdc) return;
      const associated = listIn(
        await this.client.get(
          path`/hedera-transactions/associated-tokens/${wallet.walletId}`,
          forUser(userId),
        ),
      );
      // Posting is skipped for a token that is already associated, which makes the method fit for
      // repeated calls.
      if (associated.some(({ tokenId }) => tokenId === usdc.tokenId)) return;
      await this.postAssociation(userId, wallet, usdc.tokenId);
    });
  }

  associateToken(userId: string, wallet: Wallet, tokenId: string): Promise<void> {
    // Posts at once, without the look at existing associations that `ensureUsdcAssociated` takes
    // first.
    return this.guarded('Failed to enable the token on your wallet', () =>
      this.postAssociation(userId, wallet, tokenId),
    );
  }

  getTransactions(userId: string): Promise<AgentTransaction[]> {
    return this.guarded('Failed to fetch transactions', async () => {
      const answer = await this.client.get(
        path`/hedera-transactions/user-transactions/${userId}`,
        forUser(userId),
      );
      // A bare array counts as no history; movements are read from `transactions` in an object.
      if (Array.isArray(answer)) return [];
      return usable(possessionsIn(answer, 'transactions').map(readTransaction), tellsSomething);
    });
  }

  private async postAssociation(
    userId: string,
    { walletId, address }: Wallet,
    tokenId: string,
  ): Promise<void> {
    // `carriedOut` is given the request itself, not its awaited answer. There is no `guarded` here
    // because both callers already wrap this step in a text of their own.
    await carriedOut(
      this.client.post(
        '/hedera-transactions/associate-hedera-token',
        { walletId, tokenId, chainId: AGENTS_CHAIN_ID },
        { ...forUser(userId), params: { accountId: address } },
      ),
    );
  }
}
