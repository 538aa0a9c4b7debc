/*
 * Keeps one pending subject in state and lets an effect turn it into a timer. A blur of the
 * screen, a stop or an unmount clears that timer before the act runs.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { useAppNavigation } from '@/core/navigation/hooks';

/** Does something after a moment, as things stand then, unless the person leaves the screen before. */
export const useAfterPause = <Subject = void>(pauseMs: number, act: (subject: Subject) => void) => {
  const navigation = useAppNavigation();
  const [waiting, setWaiting] = useState<{ subject: Subject }>();
  // Lets the timer call the act of the latest render without making a new function restart the
  // pause.
  const finish = useEffectEvent(act);
  useEffect(() => {
    if (!waiting) return undefined;
    const stopListening = navigation.addListener('blur', () => setWaiting(undefined));
    const timer = setTimeout(() => {
      setWaiting(undefined);
      finish(waiting.subject);
    }, pauseMs);
    return () => {
      stopListening();
      clearTimeout(timer);
    };
  }, [waiting, navigation, pauseMs]);
  return {
    isWaiting: waiting !== undefined,
    // The subject is wrapped in a new object, so a second start within the pause begins the wait
    // anew.
    start: (subject: Subject) => setWaiting({ subject }),
    stop: () => setWaiting(undefined),
  };
};
