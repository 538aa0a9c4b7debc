/*
 * Draws a labelled text box that cleans what is typed before its owner sees it. The kind picks
 * both the input props and the rule for sanitize, while the form and focus hooks supply the refs
 * and props that tie the box to the form around it. An error turns the border to the error colour
 * and adds a message underneath. The value stays with the caller.
 */
import { Text, TextInput, View, type StyleProp, type TextInputProps, type ViewStyle } from 'react-native';
import type { RowProblem } from '@/agent/core/components/transfer/Group';
import { INPUT_PROPS, sanitize, type InputKind } from '@/agent/core/rules/textInput';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { useFormField } from '@/ui/Form';
import { useFocusFor } from '@/ui/FormScrollView';

interface LabeledInputProps extends TextInputProps, RowProblem {
  label: string;
  /** What the field takes: its keyboard, and what it keeps of a typed text. */
  kind?: InputKind;
  /**
   * Goes to the outer View, for layout such as sharing a row; the plain style prop goes to the
   * input itself.
   */
  containerStyle?: StyleProp<ViewStyle>;
}

/**
 * Draws nothing for an undefined or empty message, so callers can pass the error as it is.
 */
export const FieldError = ({ message }: { message?: string }) => {
  const styles = useFieldStyles();
  return message ? (
    <Text role="alert" style={styles.error}>
      {message}
    </Text>
  ) : null;
};

/** One line to type in, in a box under its label. */
export const LabeledInput = ({
  label,
  kind,
  containerStyle,
  style,
  error,
  focusFor,
  onChangeText,
  ...field
}: LabeledInputProps) => {
  const styles = useFieldStyles();
  const { colors } = useTheme();
  // One ref marks the whole block with its label, the other the input; the second reaches the
  // TextInput through useFormField.
  const { whole, input } = useFocusFor(focusFor);
  const line = useFormField({ ref: input });
  // The order of the spreads matters: form props come first, then those of the kind, then the
  // caller's, so a caller can replace the placeholder or a keyboard setting. onChangeText stands
  // last because the raw handler must not win over the one that sanitizes.
  return (
    <View ref={whole} style={containerStyle}>
      <Text style={styles.label}>{label}</Text>
      <TextInput
        {...line}
        aria-label={label}
        placeholder={label}
        placeholderTextColor={colors.lightGray}
        style={[styles.box, styles.text, error ? styles.wrong : null, style]}
        {...(kind && INPUT_PROPS[kind])}
        {...field}
        onChangeText={onChangeText && ((text) => onChangeText(kind ? sanitize(kind, text) : text))}
      />
      <FieldError message={error} />
    </View>
  );
};

const createStyles = themed(({ colors, borderRadius }) => ({
  label: { color: colors.textMuted, fontSize: hp(1.5), fontWeight: '600' },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    minHeight: 52,
    marginTop: hp(0.6),
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(1.2),
    borderWidth: 1,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surface,
  },
  text: { color: colors.text, fontSize: hp(1.8) },
  wrong: { borderColor: colors.error },
  error: { marginTop: hp(0.5), color: colors.error, fontSize: hp(1.55), lineHeight: hp(2.1) },
}));

/** For what stands between such fields and is not typed. */
export const useFieldStyles = () => useStyles(createStyles);
