import { createContext, use } from 'react';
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
  timer = setTimeout(() => {
    // Kept any longer, it would hold taps for hours once somebody sets the phone's clock back.
    heldUntil = 0;
    useUncovered.setState({ isFresh: false });
  }, heldUntil - Date.now());
};

/** Who has waited for seconds taps about every second. */
export const HOLD_AFTER_WAIT_MS = 1200;

/** Whether the screen in front has only just been uncovered. */
export const useFreshlyUncovered = (isInFront: () => boolean) =>
  useUncovered(({ isFresh }) => isFresh && isInFront());
