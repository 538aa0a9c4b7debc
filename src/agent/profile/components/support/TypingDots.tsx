/*
 * Draws three dots that jump one after another for as long as they are shown. Each dot runs its
 * own endless loop, set off by a timer. To screen readers the row is a single image labelled
 * 'Typing'.
 */
import { useEffect, useState } from 'react';
import { Animated, View } from 'react-native';
import { useReducedMotion } from 'react-native-reanimated';
import { themed, useStyles } from '@/core/theme/ThemeContext';

const RISE = -4;
const RISE_MS = 280;
/**
 * A jump takes 560 ms, 280 up and 280 down, so the third dot sets off just as the first is at its
 * top. The values are also the keys of the dots and have to differ.
 */
const STARTS_AFTER_MS = [0, 140, 280];

const Dot = ({ startsAfter }: { startsAfter: number }) => {
  const styles = useStyles(createStyles);
  const isStill = useReducedMotion();
  // Made once and kept: a new value in each render would cut the dot off from its running
  // animation.
  const [height] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // With reduced motion no timer is set, and the dot rests at 0.
    if (isStill) return undefined;
    const moveTo = (toValue: number) =>
      Animated.timing(height, { toValue, duration: RISE_MS, useNativeDriver: true });
    const jump = Animated.loop(Animated.sequence([moveTo(RISE), moveTo(0)]));
    const timer = setTimeout(() => jump.start(), startsAfter);
    // Both are needed: the dot may go before its timer has fired, or while it is jumping.
    return () => {
      clearTimeout(timer);
      jump.stop();
    };
  }, [height, isStill, startsAfter]);
  return <Animated.View style={[styles.dot, { transform: [{ translateY: height }] }]} />;
};

/** Shows that somebody is writing. */
export const TypingDots = () => {
  const styles = useStyles(createStyles);
  return (
    <View accessible role="img" aria-label="Typing" style={styles.row}>
      {STARTS_AFTER_MS.map((startsAfter) => (
        <Dot key={startsAfter} startsAfter={startsAfter} />
      ))}
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row', gap: 4, paddingVertical: 6 },
  dot: { width: 7, height: 7, borderRadius: 3.5, backgroundColor: colors.textMuted },
}));
