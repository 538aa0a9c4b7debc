import { useEffect, useState } from 'react';
import { useAppNavigation } from '@/core/navigation/hooks';

/** Does something after a moment, unless the person leaves the screen before. */
export const useAfterPause = (pauseMs: number) => {
  const navigation = useAppNavigation();
  const [waiting, setWaiting] = useState<{ run: () => void }>();
  useEffect(() => {
    if (!waiting) return undefined;
    const stopListening = navigation.addListener('blur', () => setWaiting(undefined));
    const timer = setTimeout(() => {
      setWaiting(undefined);
      waiting.run();
    }, pauseMs);
    return () => {
      stopListening();
      clearTimeout(timer);
    };
  }, [waiting, navigation, pauseMs]);
  return {
    isWaiting: waiting !== undefined,
    start: (run: () => void) => setWaiting({ run }),
    stop: () => setWaiting(undefined),
  };
};
