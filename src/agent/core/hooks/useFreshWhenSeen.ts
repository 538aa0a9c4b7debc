import { useFocusEffect } from '@react-navigation/native';
import type { QueryKey } from '@tanstack/react-query';
import { useCallback } from 'react';
import { AppState } from 'react-native';
import { refreshAged } from '../data/queries';

/** Reads again what a screen shows whenever the person comes back to it, or to the app while it is in front. */
export const useFreshWhenSeen = (queryKeys: readonly QueryKey[]) =>
  useFocusEffect(
    useCallback(() => {
      refreshAged(queryKeys);
      const subscription = AppState.addEventListener('change', (state) => {
        if (state === 'active') refreshAged(queryKeys);
      });
      return () => subscription.remove();
    }, [queryKeys]),
  );
