import { useEffect, useState } from 'react';
import { Animated } from 'react-native';

/** Fades and slides a block in when it appears; the result is part of the block's style. */
export const useEntrance = (distance: number, duration: number, delay = 0) => {
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    progress.setValue(0);
    const animation = Animated.timing(progress, { toValue: 1, duration, delay, useNativeDriver: true });
    animation.start();
    return () => animation.stop();
  }, [progress, duration, delay]);
  return {
    opacity: progress,
    transform: [{ translateY: progress.interpolate({ inputRange: [0, 1], outputRange: [distance, 0] }) }],
  };
};
