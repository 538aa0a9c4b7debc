import { useState, type Ref } from 'react';
import {
  Text,
  View,
  type StyleProp,
  type TextInput,
  type TextInputProps,
  type TextProps,
  type ViewStyle,
} from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { TextField } from '@/platform/TextField';
import { ALERT } from '@/platform/toldAtOnce';
import { AmountLine } from '@/ui/AmountLine';
import { useFormField } from '@/ui/Form';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FieldMark } from '@/ui/mistakes';
import { INPUT_PROPS, sanitize, type InputKind } from '../rules/textInput';
import { useTexts } from './texts';

const BELOW_FIELD = hp(0.5);

interface BoxInputProps extends TextInputProps {
  ref?: Ref<TextInput>;
  label: string;
  /** The kind of text: it decides on the keyboard, and on the characters that are kept. */
  kind?: InputKind;
  /** For an amount: how many decimals it may have. It comes as digits and at most one point. */
  decimals?: number;
  isWrong?: boolean;
}

/** One line to type in, in a box. */
export const BoxInput = ({
  ref,
  label,
  kind,
  decimals,
  isWrong,
  style,
  onChangeText,
  ...field
}: BoxInputProps) => {
  const styles = useFieldStyles();
  const { colors } = useTheme();
  const line = useFormField({ ref, editable: field.editable, multiline: field.multiline });
  const [isFocused, setFocused] = useState(false);
  const isAmount = decimals !== undefined;
  const Line = isAmount ? AmountLine : TextField;
  return (
    <Line
      {...line}
      {...(isAmount && { decimals, isGrouped: true })}
      aria-label={label}
      placeholder={label}
      placeholderTextColor={colors.lightGray}
      style={[styles.box, styles.text, isFocused && styles.focused, isWrong && styles.wrong, style]}
      {...(kind && INPUT_PROPS[kind])}
      {...field}
      onFocus={(event) => {
        setFocused(true);
        field.onFocus?.(event);
      }}
      onBlur={(event) => {
        setFocused(false);
        field.onBlur?.(event);
      }}
      onChangeText={onChangeText && ((text) => onChangeText(kind ? sanitize(kind, text) : text))}
    />
  );
};

/** The name of the field below it. */
export const FieldLabel = ({ label, optional }: { label: string; optional?: boolean }) => {
  const texts = useTexts();
  return (
    <Text style={texts.label}>
      {label}
      {optional ? <Text style={{ fontWeight: '400' }}> (optional)</Text> : null}
    </Text>
  );
};

/** The name of an optional field for those who cannot see it. */
export const spokenLabel = (label: string, optional?: boolean) => (optional ? `${label} (optional)` : label);

/** What is wrong with the field above it. */
export const FieldError = ({ message }: { message?: string }) => {
  const texts = useTexts();
  return message ? (
    <Text {...ALERT} style={[texts.error, { marginTop: BELOW_FIELD }]}>
      {message}
    </Text>
  ) : null;
};

/** How to fill in the field above it; it gives way to a mistake. */
export const FieldHelp = ({ help, error, style, ...text }: TextProps & { help?: string; error?: string }) => {
  const texts = useTexts();
  return help && !error ? (
    <Text style={[texts.note, { marginTop: BELOW_FIELD }, style]} {...text}>
      {help}
    </Text>
  ) : null;
};

interface LabeledInputProps extends Omit<BoxInputProps, 'ref' | 'isWrong'>, FieldMark {
  optional?: boolean;
  help?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** One line to type in, in a box under its label. */
export const LabeledInput = ({
  label,
  optional,
  containerStyle,
  help,
  error,
  focusFor,
  ...field
}: LabeledInputProps) => {
  const { whole, input } = useFocusFor(focusFor);
  return (
    <View ref={whole} style={containerStyle}>
      <FieldLabel label={label} optional={optional} />
      <BoxInput ref={input} label={spokenLabel(label, optional)} isWrong={Boolean(error)} {...field} />
      <FieldError message={error} />
      <FieldHelp help={help} error={error} />
    </View>
  );
};

const createStyles = themed(({ colors, borderRadius, typography }) => ({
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
  text: { color: colors.text, fontSize: typography.sizes.md },
  focused: { borderColor: colors.primary, backgroundColor: colors.focusBg },
  wrong: { borderColor: colors.error, backgroundColor: colors.errorLight },
  // What is there to copy, and not to fill in.
  fixed: { borderColor: colors.surfaceAlt, backgroundColor: colors.surfaceAlt },
}));

/** The looks of these fields, for others in the same form whose value is not typed. */
export const useFieldStyles = () => useStyles(createStyles);
