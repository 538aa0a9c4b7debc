import type { ComponentProps } from 'react';
import { Pressable as NativePressable } from 'react-native';
import { useHeldTaps } from './heldTaps';
import { isChoice, useTap } from './taps';

/**
 * React Native's own `Pressable`, for the steps of a flow: it takes no tap while taps are held. It is not disabled then,
 * which a screen reader would tell.
 */
export const Pressable = ({ onPress, ...props }: ComponentProps<typeof NativePressable>) => {
  const tap = useTap(useHeldTaps() || props.disabled || !onPress ? undefined : onPress, isChoice(props));
  return <NativePressable {...props} onPress={onPress && tap} />;
};
