import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  Text,
  View,
  type PressableProps,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { useFocusFor } from './FormScrollView';
import { LabelWithTooltip } from './LabelWithTooltip';
import type { IconName } from './QSTextButton';

/** The name of a select field for screen readers, with what is chosen. */
export const choiceLabel = (name: string, value: string | undefined) => `${name}, ${value || 'not selected'}`;

interface SelectBoxProps extends Pick<PressableProps, 'aria-label' | 'onPress'> {
  /** The chosen value, or a placeholder until there is one. */
  children: ReactNode;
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
  isOpen = false,
  isLoading = false,
  disabled = false,
  icon = 'chevron-down',
  iconSize = 20,
  iconColor,
  iconStyle,
  style,
  ...surface
}: SelectBoxProps) => {
  const styles = useStyles(createStyles);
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
  focusFor,
  style,
  ...box
}: SelectFieldProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { whole } = useFocusFor(focusFor);
  return (
    <View ref={whole} style={[styles.holder, style]}>
      {label ? <LabelWithTooltip label={required ? `${label} *` : label} /> : null}
      <SelectBox
        {...box}
        aria-label={choiceLabel(name, value)}
        iconColor={colors.secondary}
        style={[styles.box, error ? styles.failed : null]}
      >
        {mark}
        <Text numberOfLines={1} style={[styles.text, value ? styles.chosen : null]}>
          {value || placeholder}
        </Text>
      </SelectBox>
      {error ? (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
};

const createStyles = themed(({ colors, typography, borderRadius }) => ({
  line: { flexDirection: 'row', alignItems: 'center' },
  disabled: { opacity: 0.5 },
  holder: { marginBottom: hp(2.2) },
  box: {
    minHeight: 56,
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.6),
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.white,
  },
  failed: { borderColor: colors.error, backgroundColor: colors.errorLight },
  text: {
    flex: 1,
    color: colors.secondary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.medium,
  },
  chosen: { color: colors.text, fontWeight: typography.weights.semibold },
  error: {
    marginTop: hp(0.5),
    marginLeft: hp(0.5),
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
}));
