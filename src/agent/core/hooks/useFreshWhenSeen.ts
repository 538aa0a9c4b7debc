import { useFocusEffect } from '@react-navigation/native';
import type { QueryKey } from '@tanstack/react-query';
import { useCallback } from 'react';
import { AppState } from 'react-native';
import { refreshAged } from '../data/queries';

/**
 * Reads again what a screen shows whenever the person comes back to it, or to the app while it is in front; what
 * was read just before only if `justReadMs` is 0.
 */
export const useFreshWhenSeen = (queryKeys: readonly QueryKey[], justReadMs?: number) =>
  useFocusEffect(
    useCallback(() => {
      refreshAged(queryKeys, justReadMs);
      const subscription = AppState.addEventListener('change', (state) => {
        if (state === 'active') refreshAged(queryKeys, justReadMs);
      });
      return () => subscription.remove();
    }, [queryKeys, justReadMs]),
  );
