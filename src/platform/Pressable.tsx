import type { ComponentProps } from 'react';
import { Pressable as NativePressable } from 'react-native';
import { useHeldTaps } from './heldTaps';

/** React Native's own `Pressable`, for the steps of a flow: it takes no tap while taps are held. */
export const Pressable = ({ disabled, ...props }: ComponentProps<typeof NativePressable>) => (
  <NativePressable {...props} disabled={useHeldTaps() || disabled} />
);
