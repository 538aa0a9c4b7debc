import {
  TouchableOpacity as NativeTouchable,
  type AccessibilityRole,
  type TouchableOpacityProps,
} from 'react-native';
import { useHeldTaps } from './heldTaps';

/**
 * React Native's own `TouchableOpacity` forgets `role`: a screen reader would read a button out as plain text.
 */
export const TouchableOpacity = ({ role, disabled, ...props }: TouchableOpacityProps) => (
  <NativeTouchable
    accessibilityRole={role === 'option' ? 'button' : (role as AccessibilityRole)}
    {...props}
    disabled={useHeldTaps() || disabled}
  />
);
