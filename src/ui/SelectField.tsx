import type { ReactNode } from 'react';
import {
  StyleSheet,
  Text,
  View,
  type PressableProps,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { ALERT } from '@/platform/toldAtOnce';
import { useFocusFor } from './FormScrollView';
import { LabelWithTooltip } from './LabelWithTooltip';
import { useInputStyles } from './useInputStyles';

/** The name of a select field for screen readers, with what is chosen. */
export const choiceLabel = (name: string, value: string | undefined) => `${name}, ${value || 'not selected'}`;

interface SelectBoxProps extends Pick<PressableProps, 'aria-label' | 'onPress'> {
  /** The chosen value, or a placeholder until there is one. */
  children: ReactNode;
  /** Whether the options are open; left out where the caller does not know. */
  isOpen?: boolean;
  /** Whether the options are still being read. */
  isLoading?: boolean;
  disabled?: boolean;
  icon?: IconName;
  iconSize?: number;
  iconColor?: string;
  iconStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

/**
 * What all fields do whose value is picked and not typed; `style` gives each the looks of the form around it.
 */
export const SelectBox = ({
  children,
  isOpen,
  isLoading = false,
  disabled = false,
  icon = 'chevron-down',
  iconSize = 20,
  iconColor,
  iconStyle,
  style,
  ...surface
}: SelectBoxProps) => {
  const { colors } = useTheme();
  const color = iconColor ?? colors.textMuted;
  return (
    <Pressable
      role="combobox"
      aria-expanded={isOpen}
      aria-busy={isLoading}
      aria-disabled={disabled || isLoading}
      disabled={disabled || isLoading}
      style={[styles.line, style, disabled && styles.disabled]}
      {...surface}
    >
      {children}
      {isLoading ? (
        <ActivityIndicator size="small" color={color} />
      ) : (
        <Ionicons name={icon} size={iconSize} color={color} style={iconStyle} />
      )}
    </Pressable>
  );
};

export interface SelectFieldProps extends Omit<SelectBoxProps, 'aria-label' | 'children' | 'iconColor'> {
  label?: string;
  required?: boolean;
  /** What is chosen in this field, where no label says so. */
  name?: string;
  value?: string;
  placeholder?: string;
  /** Stands before the text, such as a flag or a logo. */
  mark?: ReactNode;
  error?: string;
  /** Shows the error look without a message, where another field tells what is wrong. */
  isWrong?: boolean;
  /** Each new object brings the field into sight. */
  focusFor?: object;
}

/** A field of a form that opens a list or a calendar to choose from. */
export const SelectField = ({
  label,
  required = false,
  placeholder = 'Select an option',
  name = label ?? placeholder,
  value,
  mark,
  error,
  isWrong = Boolean(error),
  focusFor,
  style,
  ...box
}: SelectFieldProps) => {
  const shared = useInputStyles();
  const { colors } = useTheme();
  const { whole } = useFocusFor(focusFor);
  return (
    <View ref={whole} style={[shared.holder, style]}>
      {label ? <LabelWithTooltip label={required ? `${label} *` : label} /> : null}
      <SelectBox
        {...box}
        aria-label={choiceLabel(name, value)}
        iconColor={colors.gray}
        style={[shared.box, isWrong && shared.failed]}
      >
        {mark}
        <Text numberOfLines={1} style={[shared.text, styles.text, !value && shared.placeholder]}>
          {value || placeholder}
        </Text>
      </SelectBox>
      {error ? (
        <Text {...ALERT} style={shared.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center' },
  disabled: { opacity: 0.5 },
  // As wide as what it says, where the field is no wider than it has to be.
  text: { flexGrow: 1, flexShrink: 1, marginRight: 6 },
});
