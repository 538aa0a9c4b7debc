import { useState } from 'react';
import {
  cancelAnimation,
  Easing,
  ReduceMotion,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/**
 * Otherwise the library leaves out every motion for people who ask for less of it, also this one, which is made
 * for them.
 */
const reduceMotion = ReduceMotion.Never;

const createTurning = (angle: SharedValue<number>) => ({
  /** Turns without end, beginning at the present angle. */
  turn: (turnMs: number) => {
    const round = withTiming(angle.get() + 360, { duration: turnMs, easing: Easing.linear, reduceMotion });
    angle.set(withRepeat(round, -1, false, undefined, reduceMotion));
  },
  /** Slows down to the angle that `endOf` gives for the present one, and calls `onEnd` there. */
  turnTo: (endOf: (angle: number) => number, durationMs: number, onEnd: () => void) => {
    const slowing = { duration: durationMs, easing: Easing.out(Easing.cubic), reduceMotion };
    angle.set(
      withTiming(endOf(angle.get()), slowing, (isFinished) => {
        'worklet';
        if (isFinished) scheduleOnRN(onEnd);
      }),
    );
  },
  halt: () => cancelAnimation(angle),
});

/**
 * Turns an `Animated.View` in degrees clockwise, away from the script thread. The view takes the props
 * `turned`.
 */
export const useTurning = () => {
  const angle = useSharedValue(0);
  const style = useAnimatedStyle(() => ({ transform: [{ rotate: `${angle.get()}deg` }] }));
  const [turning] = useState(() => createTurning(angle));
  return { turned: { style }, turning };
};
