import { useEffect, useState } from 'react';
import { Animated, Easing, type DimensionValue, type StyleProp, type ViewStyle } from 'react-native';

// Darker than the lines between rows: at a third of its strength it must still be seen on white.
const GREY = '#CBD5E1';

interface SkeletonBoneProps {
  width?: DimensionValue;
  height?: DimensionValue;
  borderRadius?: number;
  style?: StyleProp<ViewStyle>;
}

const pulse = (value: Animated.Value, toValue: number) =>
  Animated.timing(value, {
    toValue,
    duration: 1000,
    easing: Easing.inOut(Easing.ease),
    useNativeDriver: true,
  });

/** A grey shape that pulses in the place of what is still loading. */
export const SkeletonBone = ({ width, height, borderRadius = 4, style }: SkeletonBoneProps) => {
  const [opacity] = useState(() => new Animated.Value(0.3));
  useEffect(() => {
    const loop = Animated.loop(Animated.sequence([pulse(opacity, 0.6), pulse(opacity, 0.3)]));
    loop.start();
    return () => loop.stop();
  }, [opacity]);
  return (
    <Animated.View
      aria-hidden
      style={[{ width, height, borderRadius, backgroundColor: GREY, opacity }, style]}
    />
  );
};
