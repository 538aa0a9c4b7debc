import { useEffect, useRef, useState, type RefObject } from 'react';
import type { KeyboardAwareScrollViewRef } from 'react-native-keyboard-controller';
import { tapFeedback } from './tapFeedback';

/** How long a choice can be seen before the next step takes its place. */
const AFTER_CHOICE_MS = 220;

export interface Wizard {
  index: number;
  /** Whether the last move went forward. */
  forward: boolean;
  goTo: (step: number) => void;
  /** Runs the action of a choice, and moves on to a step a moment later. */
  choose: (action: () => void, next: number) => void;
  scrollRef: RefObject<KeyboardAwareScrollViewRef | null>;
}

/** The place in a row of steps whose length may change with the user's choices. */
export const useWizard = (stepCount: number): Wizard => {
  const [requested, setRequested] = useState(0);
  const [forward, setForward] = useState(true);
  const scrollRef = useRef<KeyboardAwareScrollViewRef>(null);
  const pendingMove = useRef<ReturnType<typeof setTimeout>>(undefined);
  const index = Math.min(requested, stepCount - 1);

  useEffect(() => () => clearTimeout(pendingMove.current), []);

  const move = (step: number, isForward: boolean) => {
    setForward(isForward);
    setRequested(step);
    scrollRef.current?.scrollTo({ y: 0, animated: true });
  };

  const goTo = (step: number) => {
    clearTimeout(pendingMove.current);
    move(step, step >= index);
  };

  const choose = (action: () => void, next: number) => {
    tapFeedback();
    action();
    clearTimeout(pendingMove.current);
    pendingMove.current = setTimeout(() => move(next, true), AFTER_CHOICE_MS);
  };

  return { index, forward, goTo, choose, scrollRef };
};
