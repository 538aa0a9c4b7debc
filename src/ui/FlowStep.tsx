import { useEffect, useState, type PropsWithChildren } from 'react';
import { Animated, Easing } from 'react-native';
import { useFreshStep } from '@/core/flow/freshStep';
import { moneySetsOut } from '@/core/flow/moneyOnItsWay';
import { useScreenBack } from '@/core/navigation/useScreenBack';
import { useStayWhile } from '@/core/navigation/useStayWhile';
import { useSwipeOff } from '@/core/navigation/useSwipeOff';
import { wp } from '@/core/theme/size';
import { HeldTaps, useHeldTaps, useHoldAfterWait } from '@/platform/heldTaps';

const ENTRANCE_MS = 260;

interface FlowGuardProps {
  /** The key of the step that is shown. */
  step: string;
  /** Whether an answer is waited for. */
  isBusy?: boolean;
  /** Whether that answer tells of money on its way. */
  isMoving?: boolean;
  /** Whether the person has to wait for it here, although no money moves. */
  isSaving?: boolean;
}

/**
 * Stands around everything of a flow that goes step by step. It takes no tap in the first moments of a step
 * or after an answer, nor while money is on its way or something is saved; then the back button leads nowhere
 * either.
 */
export const FlowGuard = ({
  step,
  isBusy = false,
  isMoving = false,
  isSaving = false,
  children,
}: PropsWithChildren<FlowGuardProps>) => {
  // After a refusal the button that was tapped is there again, under the second half of a double tap.
  const isFresh = useFreshStep(`${step} ${isBusy}`);
  useHoldAfterWait(isBusy);
  const mustStay = isMoving || isSaving;
  useStayWhile(mustStay);
  useEffect(() => (isMoving ? moneySetsOut() : undefined), [isMoving]);
  const isHeldAround = useHeldTaps();
  return <HeldTaps value={isHeldAround || isFresh || mustStay}>{children}</HeldTaps>;
};

/**
 * Stands in a `FlowGuard` while there is an earlier step: the back button leads there, and a swipe does not close
 * the whole flow.
 */
export const StepBack = ({ onBack }: { onBack: () => void }) => {
  const isHeld = useHeldTaps();
  useSwipeOff(true);
  useScreenBack(() => {
    if (!isHeld) onBack();
  });
  return null;
};

interface StepBodyProps {
  forward: boolean;
  durationMs?: number;
}

/** The content of a step comes in from the side on which the step lies. Its `key` is that of the step. */
export const StepBody = ({
  forward,
  durationMs = ENTRANCE_MS,
  children,
}: PropsWithChildren<StepBodyProps>) => {
  const [progress] = useState(() => new Animated.Value(0));
  const [side] = useState(forward ? 1 : -1);
  useEffect(() => {
    const easing = Easing.out(Easing.exp);
    Animated.timing(progress, { toValue: 1, duration: durationMs, easing, useNativeDriver: true }).start();
  }, [progress, durationMs]);
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [side * wp(12), 0] });
  return (
    <Animated.View style={{ flexGrow: 1, opacity: progress, transform: [{ translateX }] }}>
      {children}
    </Animated.View>
  );
};
