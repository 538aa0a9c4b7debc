import { isRow, type Id } from '@/core/data/read';
import { statusOf } from '@/core/errors/failureFacts';
import { apiClientV2 } from '@/core/http/apiClientV2';
import { assertCarriedOut } from '@/core/http/carriedOut';
import { HttpFailure } from '@/core/http/HttpFailure';
import { legacyApiClient } from '@/core/http/legacyApiClient';
import { path } from '@/core/http/path';
import { logger } from '@/core/logging/logger';
import { readCardAccount, type CardAccount, type CardRequest } from './cardRecords';
import cardRepository from './CardRepository';
import { countryStates } from './countryStates';
import { VirtualCardValidationError } from './VirtualCardValidationError';

export const isVirtual = ({ card_type }: CardRequest) => card_type === 'virtual';

/**
 * The card issuer's services for virtual cards, asked for through the main back end. Failures are thrown as
 * they come.
 */
export class VirtualCardRepository {
  /** Applies for a card. The answer names the issuer's identity check. */
  async createRainAccount(application: FormData): Promise<CardAccount> {
    logger.info('Creating virtual card account');
    try {
      const { data } = await legacyApiClient.post<unknown>(
        '/v1/cards/users/create_rain_account',
        application,
        { headers: { 'Content-Type': 'multipart/form-data' } },
      );
      assertCarriedOut(data);
      logger.info('Virtual card account created successfully');
      return isRow(data) ? readCardAccount(data) : {};
    } catch (failure) {
      logger.error('Failed to create virtual card account', failure);
      if (failure instanceof HttpFailure && statusOf(failure) === 422) {
        throw new VirtualCardValidationError(failure);
      }
      throw failure;
    }
  }

  async getMyCard(): Promise<unknown> {
    logger.info('Fetching user virtual card details');
    try {
      const card = await apiClientV2.get<unknown>('/v1/cards/users/my-card');
      logger.info('Virtual card details retrieved successfully');
      return card;
    } catch (failure) {
      logger.error('Failed to fetch virtual card details', failure);
      throw failure;
    }
  }

  /**
   * The user's application for a virtual card, or null when there is none. Rejects when it could not be read.
   */
  async findVirtualCardRequest(read = () => cardRepository.cardRequests()): Promise<CardRequest | null> {
    logger.info('Fetching virtual card request');
    const requests = await read();
    const found = requests.find(isVirtual) ?? null;
    logger.info('Virtual card request fetch completed', {
      found: found !== null,
      status: found?.card_account?.status,
      totalRequests: requests.length,
    });
    return found;
  }

  /** Like `findVirtualCardRequest`, but answers null also when the application could not be read. */
  async getVirtualCardRequest(): Promise<CardRequest | null> {
    try {
      return await this.findVirtualCardRequest();
    } catch (failure) {
      logger.error('Failed to fetch virtual card request', failure);
      return null;
    }
  }

  async checkIfVirtualCardIsAppliedFor(): Promise<boolean> {
    return (await this.getVirtualCardRequest()) !== null;
  }

  /** Asks the main back end for the path and query of an address, whatever host it names. */
  async finalizeCardApplication(url: string): Promise<void> {
    logger.info('Finalizing card application via redirect URL');
    try {
      const { pathname, search } = new URL(url);
      await legacyApiClient.get(pathname.replace(/^\/+/, '/') + search);
      logger.info('Card application finalized successfully');
    } catch (failure) {
      logger.error('Failed to finalize card application', failure);
      throw failure;
    }
  }

  /** The names of a country's states, by its English name; none when they cannot be had. */
  async getCountryStates(country: string): Promise<string[]> {
    logger.info('Fetching states for country', { country });
    logger.info('Using external API for country states', { country });
    try {
      return await countryStates(country);
    } catch (failure) {
      logger.error('Failed to fetch country states', { country, failure });
      return [];
    }
  }

  /** Has the issuer make the card, once its owner has accepted the terms. */
  async createRainCard(cardRequestId: Id): Promise<void> {
    logger.info('Creating Rain card for request', { cardRequestId });
    try {
      const { data } = await legacyApiClient.post<unknown>(
        path`/v1/cards/requests/${cardRequestId}/create_rain_card`,
        {},
      );
      assertCarriedOut(data);
      logger.info('Rain card created successfully');
    } catch (failure) {
      logger.error('Failed to create Rain card', { cardRequestId, failure });
      throw failure;
    }
  }
}

export const virtualCardRepository = new VirtualCardRepository();
export default virtualCardRepository;
