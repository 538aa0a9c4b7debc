import { useEffect, useEffectEvent } from 'react';
import { HOLD_AFTER_WAIT_MS, holdTapsBriefly } from '@/platform/heldTaps';
import { useScreen } from './useScreen';

/** Who has waited for longer than this taps again and again, about every second. */
const LONG_WAIT_MS = 700;

/**
 * Holds taps for a while after a long wait: the next of them was not made for what follows, here or on the screen
 * that takes the place of this one.
 */
export const useHoldAfterWait = (isBusy: boolean) => {
  const { isInFront, isClosed } = useScreen();
  const end = useEffectEvent((start: number) => {
    const isSeen = isInFront() || isClosed();
    if (isSeen && Date.now() - start > LONG_WAIT_MS) holdTapsBriefly(HOLD_AFTER_WAIT_MS);
  });
  useEffect(() => {
    if (!isBusy) return undefined;
    const start = Date.now();
    return () => end(start);
  }, [isBusy]);
};
