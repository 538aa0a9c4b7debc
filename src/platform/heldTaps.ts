import { createContext, use, useEffect } from 'react';
import { create } from 'zustand';

/** True around buttons, links and cards that take no tap for now, although they look as ever. */
export const HeldTaps = createContext(false);

export const useHeldTaps = () => use(HeldTaps);

export const HOLD_MS = 400;

const useUncovered = create(() => ({ isFresh: false }));
let timer: ReturnType<typeof setTimeout>;
let heldUntil = 0;

/** To be called when something that lay over a screen goes: the second half of a double tap was meant for it. */
export const holdTapsBriefly = (ms = HOLD_MS) => {
  heldUntil = Math.max(heldUntil, Date.now() + ms);
  clearTimeout(timer);
  useUncovered.setState({ isFresh: true });
  timer = setTimeout(() => useUncovered.setState({ isFresh: false }), heldUntil - Date.now());
};

/** Who has waited for longer than this taps again and again, about every second. */
const LONG_WAIT_MS = 700;
export const HOLD_AFTER_WAIT_MS = 1200;

/** Holds taps for a while after a long wait: the next of them was not made for what follows, on whatever screen. */
export const useHoldAfterWait = (isBusy: boolean) =>
  useEffect(() => {
    if (!isBusy) return undefined;
    const start = Date.now();
    return () => {
      if (Date.now() - start > LONG_WAIT_MS) holdTapsBriefly(HOLD_AFTER_WAIT_MS);
    };
  }, [isBusy]);

/** Whether the screen in front has only just been uncovered. */
export const useFreshlyUncovered = (isInFront: () => boolean) =>
  useUncovered(({ isFresh }) => isFresh && isInFront());
