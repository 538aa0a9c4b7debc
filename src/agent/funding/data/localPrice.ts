/*
 * Builds the React Query options under which the local price of a name is fetched and cached.
 * Until the user, the name and the place are all known, skipToken keeps the query from running. A
 * price counts as fresh for 60 seconds, and a failed request is not retried.
 */
import { queryOptions, skipToken } from '@tanstack/react-query';
import { agentsKeys } from '@/agent/core/data/keys';
import { agentsRepository } from '@/agent/core/data/repository';

interface Place {
  iso2: string;
  /**
   * Part of the query key along with the country, so a change of either has a cache entry of its
   * own.
   */
  currency: string;
}

/** What a name costs in the currency of a country, with the ways to pay there. */
export const localPrice = (
  userId: string | null | undefined,
  vanityName: string | null | undefined,
  place: Place | undefined,
) =>
  queryOptions({
    queryKey: [...agentsKeys.all, 'agent-fiat-quote', vanityName ?? '', place?.iso2, place?.currency],
    queryFn:
      userId && vanityName && place
        ? () =>
            agentsRepository.getAgentQuote(userId, {
              vanityName,
              fiatCurrency: place.currency,
              country: place.iso2,
            })
        : skipToken,
    staleTime: 60_000,
    retry: false,
  });
