/*
 * Loads the states for a country and holds the list, the loading flag and the country that failed
 * last. Each call takes a new token from latest, and only the newest may write its result.
 */
import { useState } from 'react';
import { useLatestOnly } from '@/core/flow/latestOnly';
import { logger } from '@/core/logging/logger';
import { countryStates } from '../data/countryStates';

/** The states of the country that was chosen last; an earlier one's are never shown for it. */
export const useCountryStates = (onFailed?: () => void) => {
  const latest = useLatestOnly();
  const [states, setStates] = useState<string[]>([]);
  const [isLoading, setLoading] = useState(false);
  const [failedFor, setFailedFor] = useState<string>();

  const fetchStates = async (country: string) => {
    const isWanted = latest.start();
    setStates([]);
    setLoading(true);
    try {
      const found = await countryStates(country);
      if (!isWanted()) return;
      setStates(found);
      setFailedFor(undefined);
    } catch (failure) {
      logger.error('Error fetching states:', failure);
      // An outdated failure is logged, but neither offers a retry nor calls onFailed.
      if (!isWanted()) return;
      setFailedFor(country);
      onFailed?.();
    } finally {
      // An outdated call must not end the loading sign of the newer one.
      if (isWanted()) setLoading(false);
    }
  };

  return {
    states,
    isLoading,
    fetchStates,
    /** Only after a failure. */
    retry: failedFor === undefined ? undefined : () => void fetchStates(failedFor),
  };
};
