import type { ComponentProps } from 'react';
import { Pressable as NativePressable } from 'react-native';
import { useHeldTaps } from './heldTaps';

/** React Native's own, for what stands in the steps of a flow: it waits when taps are held. */
export const Pressable = ({ disabled, ...props }: ComponentProps<typeof NativePressable>) => (
  <NativePressable {...props} disabled={useHeldTaps() || disabled} />
);
