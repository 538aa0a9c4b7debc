import { useState } from 'react';
import { Animated } from 'react-native';
import { PrimaryButton, type PrimaryButtonProps } from '@/ui/PrimaryButton';

/** The main button of a form; it gives way a little under the finger. */
export const SpringButton = (button: PrimaryButtonProps) => {
  const [scale] = useState(() => new Animated.Value(1));
  const spring = (toValue: number) =>
    Animated.spring(scale, { toValue, friction: 3, useNativeDriver: true }).start();
  return (
    <Animated.View style={{ transform: [{ scale }] }}>
      <PrimaryButton {...button} onPressIn={() => spring(0.95)} onPressOut={() => spring(1)} />
    </Animated.View>
  );
};
