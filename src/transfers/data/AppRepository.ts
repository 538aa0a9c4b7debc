/*
 * Reads general data such as currencies, chains, coins and the app version from the back end, and
 * posts download analytics. Each public method passes its request through `run`, which names the
 * method in the failure text, and logs only after the request has succeeded. Chains and coins are
 * checked by readers before they are returned; the other answers go out as `unknown`, so their
 * callers have to check the shape.
 */
import * as read from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import type { ApiClient } from '@/core/http/ApiClient';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { path } from '@/core/http/path';
import { logger } from '@/core/logging/logger';

interface CodeItem {
  value: string;
}

/** The chains that a saved address may be on. */
export interface ChainList {
  blockchains: CodeItem[];
}

/** The coins of one chain. */
export interface CoinList {
  coins: CodeItem[];
}

/**
 * One reader for the items serves both lists, since chains and coins arrive in the same form, for
 * example { value: 'x' }.
 */
const codeItems = read.list(read.record<CodeItem>({ value: read.requiredText }));
const readChains = read.record<ChainList>({ blockchains: codeItems });
const readCoins = read.record<CoinList>({ coins: codeItems });

/** What the main back end offers to everybody. */
export class AppRepositoryImpl {
  /**
   * Another client can be passed in, for instance in a test.
   */
  constructor(private readonly client: ApiClient = apiClientV2) {}

  async getCurrencies(): Promise<unknown> {
    const currencies = await this.run('getCurrencies', () => this.client.get('/v1/currencies'));
    logger.debug('Fetched currencies');
    return currencies;
  }

  async getCoins(): Promise<ChainList> {
    // Reading happens inside `run`, so an error thrown by the reader is treated like a failed
    // request.
    const chains = await this.run('getCoins', async () =>
      read.answered(await this.client.get('/v1/coins'), readChains),
    );
    logger.debug('Fetched coins');
    return chains;
  }

  async getAppVersion(): Promise<unknown> {
    const version = await this.run('getAppVersion', () => this.client.get('/v1/app_versions'));
    logger.debug('Fetched app version info');
    return version;
  }

  /**
   * The parameter's name becomes the key in the request body, so renaming it changes what the
   * server receives.
   */
  async updateAppVersion(mobile_app_download: object): Promise<unknown> {
    const answer = await this.run('updateAppVersion', () =>
      this.client.post('/v1/analytics/mobile_app_downloads', { mobile_app_download }),
    );
    logger.info('Updated app version analytics');
    return answer;
  }

  /**
   * The path is built inside the async callback, so an error from it becomes a rejection that
   * `run` handles.
   */
  async getBlockchainCoins(chain: string): Promise<CoinList> {
    const coins = await this.run('getBlockchainCoins', async () =>
      read.answered(
        await this.client.get(path`/v1/contact_wallet_addresses/new?blockchain=${chain}`),
        readCoins,
      ),
    );
    logger.debug(`Fetched blockchain coins for ${chain}`);
    return coins;
  }

  /**
   * A rejection here skips the log line that follows in the calling method.
   */
  private run<Result>(name: string, request: () => Promise<Result>): Promise<Result> {
    return reported(`AppRepository: ${name} failed`, request);
  }
}

export const appRepository = new AppRepositoryImpl();
