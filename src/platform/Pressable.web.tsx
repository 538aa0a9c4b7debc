/*
 * A browser's `Pressable`, which is truly disabled while taps are held.
 */
import type { ComponentProps } from 'react';
import { Pressable as WebPressable } from 'react-native';
import { useHeldTaps } from './heldTaps';

/**
 * The hook stands first in the `||`, since behind a true `disabled` it would be skipped on some
 * renders.
 */
export const Pressable = ({ disabled, ...props }: ComponentProps<typeof WebPressable>) => (
  <WebPressable {...props} disabled={useHeldTaps() || disabled} />
);
