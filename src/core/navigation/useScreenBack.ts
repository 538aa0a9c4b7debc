import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { onBackPress } from '@/platform/backButton';

/** Takes the back button while the screen is in front; what opens above it later is asked first. */
export const useScreenBack = (onBack: () => void) => {
  const isFocused = useIsFocused();
  const goBack = useEffectEvent(onBack);
  useEffect(() => {
    if (!isFocused) return undefined;
    return onBackPress(() => {
      goBack();
      return true;
    });
  }, [isFocused]);
};
