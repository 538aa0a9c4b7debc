/*
 * Draws a press target in the form of a text input for a value that is chosen elsewhere. It keeps
 * no state: the caller owns value and isOpen, opens its own list or picker in onPress and passes
 * the new value back. What is seen is also told to screen readers: label and value make up the
 * accessible name, and an error is announced as an alert.
 */
import type { ReactNode } from 'react';
import { Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { useFocusFor } from '@/ui/FormScrollView';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import type { IconName } from '@/ui/QSTextButton';

interface SelectFieldProps {
  label: string;
  /** The label stands elsewhere, and only readers are told it here. */
  isCompact?: boolean;
  /**
   * Empty means that nothing is chosen: the placeholder shows in the lighter colour and the
   * accessible name is the label alone. With the label State and the value Ohio the name is
   * "State, Ohio".
   */
  value: string;
  placeholder?: string;
  icon?: IconName;
  /** Stands before the value: a flag. */
  mark?: ReactNode;
  error?: string;
  focusFor?: object;
  /**
   * Only tells readers whether the list is expanded; it opens nothing here.
   */
  isOpen: boolean;
  disabled?: boolean;
  style?: StyleProp<ViewStyle>;
  onPress: () => void;
}

/** A field of a form that is chosen and not typed; it looks like the text fields beside it. */
export const SelectField = ({
  label,
  isCompact = false,
  value,
  placeholder,
  icon = 'chevron-down',
  mark,
  error,
  focusFor,
  isOpen,
  disabled = false,
  style,
  onPress,
}: SelectFieldProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { whole } = useFocusFor(focusFor);
  return (
    <View ref={whole} style={[styles.holder, style]}>
      {isCompact ? null : <LabelWithTooltip label={`${label} *`} />}
      <Pressable
        role="combobox"
        aria-label={value ? `${label}, ${value}` : label}
        aria-expanded={isOpen}
        disabled={disabled}
        style={[styles.box, error ? styles.failed : null]}
        onPress={onPress}
      >
        {mark}
        <Text numberOfLines={1} style={[styles.text, value ? styles.chosen : null]}>
          {value || placeholder}
        </Text>
        <Ionicons name={icon} size={20} color={colors.gray} />
      </Pressable>
      {error ? (
        <Text role="alert" style={styles.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
};

/**
 * The failed and chosen styles replace colours of box and text. They work because they come later
 * in the style arrays, where the last entry wins.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  holder: { marginBottom: spacing.lg },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 56,
    paddingHorizontal: spacing.px.md,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surface,
  },
  failed: { borderColor: colors.error, backgroundColor: colors.errorLight },
  text: { flex: 1, color: colors.lightGray, fontSize: typography.sizes.md },
  chosen: { color: colors.text },
  error: {
    marginTop: spacing.xs,
    marginLeft: spacing.xs,
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
}));
