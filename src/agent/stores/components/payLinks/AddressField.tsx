/*
 * Takes a web address in two forms: a bare box with a fixed scheme in front, and a full field that
 * adds label, error and help around that box. In the field, typed text goes from the box through
 * sanitizeUrlInput and only then to onChange. The scheme is drawn as plain text and never becomes
 * part of the value, so code that needs a full address has to put it in front.
 */
import { useState, type Ref } from 'react';
import { Text, View, type TextInput } from 'react-native';
import {
  FieldError,
  FieldHelp,
  FieldLabel,
  spokenLabel,
  useFieldStyles,
} from '@/agent/core/components/LabeledInput';
import { wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { TextField } from '@/platform/TextField';
import { useFormField } from '@/ui/Form';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FieldMark } from '@/ui/mistakes';
import { sanitizeUrlInput } from '../../rules/payButtonForm';

interface AddressInputProps {
  ref?: Ref<TextInput>;
  label: string;
  placeholder: string;
  editable?: boolean;
  isWrong?: boolean;
  /** Without its scheme. */
  value: string;
  /**
   * Gets the text just as it was typed; the cleaning happens in AddressField, not in the box.
   */
  onChangeText: (typed: string) => void;
}

/** The address of a web page in a box; its scheme stands there already. */
export const AddressInput = ({ ref, label, isWrong, ...address }: AddressInputProps) => {
  // Spread first onto the input, so the props after it win where both set the same one. onFocus
  // and onBlur stand last because the frame's look depends on them.
  const line = useFormField({ ref, editable: address.editable });
  // The frame surrounds the scheme and the input together, so it has to be told when the input has
  // focus. The wrong style comes after the focused one and wins where they overlap.
  const [isFocused, setFocused] = useState(false);
  const field = useFieldStyles();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={[field.box, styles.box, isFocused && field.focused, isWrong && field.wrong]}>
      <Text style={styles.scheme}>https://</Text>
      <TextField
        {...line}
        aria-label={label}
        placeholderTextColor={colors.lightGray}
        style={[field.text, styles.input]}
        keyboardType="url"
        autoCapitalize="none"
        autoCorrect={false}
        {...address}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
      />
    </View>
  );
};

interface AddressFieldProps extends FieldMark {
  label: string;
  optional?: boolean;
  placeholder: string;
  help?: string;
  editable: boolean;
  /** Without its scheme. */
  value: string;
  onChange: (address: string) => void;
}

/** Takes the address of a web page. */
export const AddressField = ({
  label,
  optional,
  onChange,
  help,
  error,
  focusFor,
  ...address
}: AddressFieldProps) => {
  // One focusFor drives both refs: whole sits on the view around label, box and messages, and
  // input on the text box itself.
  const { whole, input } = useFocusFor(focusFor);
  return (
    <View ref={whole}>
      <FieldLabel label={label} optional={optional} />
      <AddressInput
        ref={input}
        label={spokenLabel(label, optional)}
        isWrong={Boolean(error)}
        {...address}
        onChangeText={(typed) => onChange(sanitizeUrlInput(typed))}
      />
      <FieldError message={error} />
      <FieldHelp help={help} error={error} />
    </View>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  box: { gap: wp(0.5), paddingVertical: 0 },
  scheme: { color: colors.textMuted, fontSize: typography.sizes.md },
  // A browser gives every field a width of its own.
  input: { flex: 1, minWidth: 0, minHeight: 50, padding: 0 },
}));
