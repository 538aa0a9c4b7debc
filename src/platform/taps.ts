import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import type { AccessibilityProps } from 'react-native';
import { create } from 'zustand';

/*
 * A busy phone tells of several keys and taps in one go, before anything is drawn. Then each tap waits until what came
 * before it is drawn, and so knows of it.
 */

/** How many keys and taps there were, and how many of them are drawn. */
const useInputs = create(() => ({ count: 0 }));
let drawn = 0;

interface WaitingTap {
  run: () => void;
  onlyChooses: boolean;
}
let waiting: WaitingTap[] = [];

/** To be called for each tap. */
export const noteTap = () => useInputs.setState(({ count }) => ({ count: count + 1 }));

/**
 * To be called for each key. A tap that still waits was made for what stood there before it: it would pay another sum. What
 * only chooses still does.
 */
export const noteKey = () => {
  waiting = waiting.filter(({ onlyChooses }) => onlyChooses);
  noteTap();
};

const takeNext = () => {
  noteTap();
  waiting.shift()?.run();
};

/** Stands behind everything else: once it is drawn, all is. */
export const WaitingTaps = () => {
  const { count } = useInputs();
  useEffect(() => {
    drawn = count;
    // Not in here: React ends an app in which one effect leads to the next too often.
    if (waiting.length > 0) queueMicrotask(takeNext);
  }, [count]);
  return null;
};

/** What tells whether it is chosen only chooses. */
export const isChoice = (control: AccessibilityProps) =>
  (control['aria-selected'] ?? control['aria-checked']) !== undefined;

/** A function for what a tap or the keyboard's own key does. It stays the same, and runs the newest handler. */
export const useTap = <Given extends unknown[]>(handler?: (...given: Given) => void, onlyChooses = false) => {
  const newest = useRef<typeof handler>(undefined);
  useLayoutEffect(() => {
    newest.current = handler;
    return () => {
      newest.current = undefined;
    };
  });
  const [tap] = useState(() => (...given: Given) => {
    const run = () => newest.current?.(...given);
    if (useInputs.getState().count === drawn) run();
    // A sheet is drawn a round later than its screen.
    else waiting.push({ run: () => undefined, onlyChooses }, { run, onlyChooses });
  });
  return tap;
};
