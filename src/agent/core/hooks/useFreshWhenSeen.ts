import type { QueryKey } from '@tanstack/react-query';
import { useCallback } from 'react';
import { useWhenSeen } from '@/core/navigation/useWhenSeen';
import { refreshAged } from '../data/queries';

/**
 * Repeats the reads of a screen whenever the person comes back to it, or to the app while it is in front. Reads
 * from a moment ago are repeated only if `justReadMs` is 0.
 */
export const useFreshWhenSeen = (queryKeys: readonly QueryKey[], justReadMs?: number) =>
  useWhenSeen(useCallback(() => refreshAged(queryKeys, justReadMs), [queryKeys, justReadMs]));
