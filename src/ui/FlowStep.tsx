import { useEffect, useState, type PropsWithChildren } from 'react';
import { Animated, Easing } from 'react-native';
import { useFreshStep } from '@/core/flow/freshStep';
import { useStayWhile } from '@/core/navigation/useStayWhile';
import { wp } from '@/core/theme/size';
import { HeldTaps } from '@/platform/heldTaps';

const ENTRANCE_MS = 260;

interface FlowGuardProps {
  /** The key of the step that is shown. */
  step: string;
  /** Whether money is on its way. */
  isMoving?: boolean;
}

/**
 * Stands around everything of a flow that goes step by step. A step takes no tap in its first moments, nor
 * while money is on its way; then the back button leads nowhere either.
 */
export const FlowGuard = ({ step, isMoving = false, children }: PropsWithChildren<FlowGuardProps>) => {
  const isFresh = useFreshStep(step);
  useStayWhile(isMoving);
  return <HeldTaps value={isFresh || isMoving}>{children}</HeldTaps>;
};

/** What a step shows comes in from the side that the step lies on. Its `key` is that of the step. */
export const StepBody = ({ forward, children }: PropsWithChildren<{ forward: boolean }>) => {
  const [progress] = useState(() => new Animated.Value(0));
  const [side] = useState(forward ? 1 : -1);
  useEffect(() => {
    const easing = Easing.out(Easing.exp);
    Animated.timing(progress, { toValue: 1, duration: ENTRANCE_MS, easing, useNativeDriver: true }).start();
  }, [progress]);
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [side * wp(12), 0] });
  return (
    <Animated.View style={{ flexGrow: 1, opacity: progress, transform: [{ translateX }] }}>
      {children}
    </Animated.View>
  );
};
