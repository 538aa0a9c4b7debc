import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { AppState } from 'react-native';

/** Runs whenever the person comes to the screen, or back to the app while it is in front. */
export const useWhenSeen = (run: () => void) =>
  useFocusEffect(
    useCallback(() => {
      run();
      const subscription = AppState.addEventListener('change', (state) => {
        if (state === 'active') run();
      });
      return () => subscription.remove();
    }, [run]),
  );
