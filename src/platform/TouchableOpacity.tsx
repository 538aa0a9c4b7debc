import { memo } from 'react';
import {
  TouchableOpacity as NativeTouchable,
  type AccessibilityRole,
  type TouchableOpacityProps,
} from 'react-native';
import { useHeldTaps } from './heldTaps';
import { isChoice, useTap } from './taps';

const Touchable = memo(NativeTouchable);

interface TouchableProps extends TouchableOpacityProps {
  /** Whether a tap only chooses, and so holds when one types on. */
  onlyChooses?: boolean;
}

/**
 * React Native's own `TouchableOpacity` forgets `role`: a screen reader would read a button out as plain text.
 */
export const TouchableOpacity = ({ role, onPress, onlyChooses, ...props }: TouchableProps) => {
  const tap = useTap(useHeldTaps() || props.disabled ? undefined : onPress, onlyChooses ?? isChoice(props));
  return (
    <Touchable
      accessibilityRole={role === 'option' ? 'button' : (role as AccessibilityRole)}
      {...props}
      onPress={onPress && tap}
    />
  );
};
