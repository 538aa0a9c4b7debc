/*
 * Draws a check box that holds no state of its own: a press calls `onChange` with the opposite of
 * `checked`, and the mark changes once the caller passes the new value. Colours that are not given
 * come from the theme. Props not taken out by name are spread last on the `Pressable`, so they
 * replace those set here, a caller's `onPress` included.
 */
import type { ReactNode, Ref } from 'react';
import { type PressableProps, type View, type ViewStyle } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';

const SIZES: Record<string, number> = { sm: 20, md: 24, lg: 32 };

interface CheckboxProps extends Omit<PressableProps, 'style' | 'disabled'> {
  checked: boolean;
  onChange?: (checked: boolean) => void;
  size?: 'sm' | 'md' | 'lg' | number;
  checkedColor?: string;
  borderColor?: string;
  uncheckedBackgroundColor?: string;
  borderWidth?: number;
  borderRadius?: number;
  checkedIcon?: ReactNode;
  iconName?: IconName;
  iconSize?: number;
  disabled?: boolean;
  disabledOpacity?: number;
  checkedStyle?: ViewStyle;
  uncheckedStyle?: ViewStyle;
  /**
   * Shows while the box is pressed, with a border one wider than usual: 3 for the default of 2.
   */
  showFocusRing?: boolean;
  focusRingColor?: string;
  containerStyle?: ViewStyle;
  style?: ViewStyle;
  ref?: Ref<View>;
}

/** A check box. It shows the state that the caller gives, and asks for the opposite when pressed. */
export const Checkbox = ({
  checked,
  onChange,
  size = 'md',
  checkedColor,
  borderColor,
  uncheckedBackgroundColor = 'transparent',
  borderWidth = 2,
  borderRadius = 4,
  checkedIcon,
  iconName = 'checkmark',
  iconSize,
  disabled = false,
  disabledOpacity = 0.5,
  checkedStyle,
  uncheckedStyle,
  showFocusRing = false,
  focusRingColor,
  containerStyle,
  style,
  ref,
  ...surface
}: CheckboxProps) => {
  const { colors } = useTheme();
  // The touch area is filled up to 44 from this edge: 20 gets 12 more on each side, 24 gets 10,
  // and from 44 on nothing is added. The default mark is 0.7 of it, so 17 for 24.
  const edge = typeof size === 'number' ? size : (SIZES[size] ?? 24);
  const fill = checkedColor ?? colors.primary;
  // Later spreads win: `checkedStyle` or `uncheckedStyle` over these colours, then the ring, then
  // `containerStyle`, and `style` over them all.
  const look: ViewStyle = checked
    ? { backgroundColor: fill, borderColor: fill, ...checkedStyle }
    : {
        backgroundColor: uncheckedBackgroundColor,
        borderColor: borderColor ?? colors.border,
        ...uncheckedStyle,
      };
  return (
    <Pressable
      ref={ref}
      role="checkbox"
      aria-checked={checked}
      aria-disabled={disabled}
      disabled={disabled}
      hitSlop={Math.max(0, (44 - edge) / 2)}
      onPress={() => onChange?.(!checked)}
      style={({ pressed }) => ({
        width: edge,
        height: edge,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius,
        borderWidth,
        opacity: disabled ? disabledOpacity : 1,
        ...look,
        ...(pressed &&
          showFocusRing && {
            borderColor: focusRingColor ?? colors.primaryLight,
            borderWidth: borderWidth + 1,
          }),
        ...containerStyle,
        ...style,
      })}
      {...surface}
    >
      {checked
        ? (checkedIcon ?? (
            <Ionicons name={iconName} size={iconSize ?? Math.round(edge * 0.7)} color={colors.textInverse} />
          ))
        : null}
    </Pressable>
  );
};

Checkbox.displayName = 'Checkbox';
