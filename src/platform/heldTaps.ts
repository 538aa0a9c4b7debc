import { createContext, use } from 'react';
import { create } from 'zustand';

/** True around buttons, links and cards that take no tap for now, although they look as ever. */
export const HeldTaps = createContext(false);

export const useHeldTaps = () => use(HeldTaps);

export const HOLD_MS = 400;

const useUncovered = create(() => ({ isFresh: false }));
let timer: ReturnType<typeof setTimeout>;

/** To be called when something that lay over a screen goes: the second half of a double tap was meant for it. */
export const holdTapsBriefly = () => {
  clearTimeout(timer);
  useUncovered.setState({ isFresh: true });
  timer = setTimeout(() => useUncovered.setState({ isFresh: false }), HOLD_MS);
};

/** Whether the screen in front has only just been uncovered. */
export const useFreshlyUncovered = (isInFront: () => boolean) =>
  useUncovered(({ isFresh }) => isFresh && isInFront());
