import { memo } from 'react';
import {
  TouchableOpacity as NativeTouchable,
  type AccessibilityRole,
  type TouchableOpacityProps,
} from 'react-native';
import { useHeldTaps } from './heldTaps';
import { useTap } from './taps';

const Touchable = memo(NativeTouchable);

/**
 * React Native's own `TouchableOpacity` forgets `role`: a screen reader would read a button out as plain text.
 */
export const TouchableOpacity = ({ role, onPress, ...props }: TouchableOpacityProps) => {
  const tap = useTap(useHeldTaps() || props.disabled ? undefined : onPress, role);
  return (
    <Touchable
      accessibilityRole={role === 'option' ? 'button' : (role as AccessibilityRole)}
      {...props}
      onPress={onPress && tap}
    />
  );
};
