import { Pressable as NativePressable, type PressableProps } from 'react-native';
import { useHeldTaps } from './heldTaps';

/** React Native's own, for what stands in the steps of a flow: it waits when taps are held. */
export const Pressable = ({ disabled, ...props }: PressableProps) => (
  <NativePressable {...props} disabled={useHeldTaps() || disabled} />
);
