import type { UseQueryResult } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';

/** Tells each failure of a read once; failures from before the screen was opened are left out. */
export const useNewFailure = (
  { error, isFetchedAfterMount }: Pick<UseQueryResult, 'error' | 'isFetchedAfterMount'>,
  tell: (failure: Error) => void,
) => {
  const tellFailure = useEffectEvent(tell);
  const failure = isFetchedAfterMount ? error : null;
  useEffect(() => {
    if (failure) tellFailure(failure);
  }, [failure]);
};
