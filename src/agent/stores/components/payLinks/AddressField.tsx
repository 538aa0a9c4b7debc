import { useState } from 'react';
import { Text, TextInput, View } from 'react-native';
import type { RowProblem } from '@/agent/core/components/transfer/Group';
import { FieldError, useFieldStyles } from '@/agent/funding/components/LabeledInput';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { useFormField } from '@/ui/Form';
import { useFocusFor } from '@/ui/FormScrollView';
import { sanitizeUrlInput } from '../../rules/payButtonForm';

interface AddressFieldProps extends RowProblem {
  label: string;
  placeholder: string;
  editable: boolean;
  /** Without its scheme. */
  value: string;
  onChange: (address: string) => void;
}

/** Takes the address of a web page; its scheme stands there already. */
export const AddressField = ({
  label,
  placeholder,
  editable,
  value,
  onChange,
  error,
  focusFor,
}: AddressFieldProps) => {
  const { whole, input } = useFocusFor(focusFor);
  const line = useFormField({ ref: input, editable });
  const [isFocused, setFocused] = useState(false);
  const field = useFieldStyles();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View ref={whole}>
      <Text style={field.label}>{label}</Text>
      <View style={[field.box, styles.box, isFocused && field.focused, error ? field.wrong : null]}>
        <Text style={styles.scheme}>https://</Text>
        <TextInput
          {...line}
          aria-label={label}
          placeholder={placeholder}
          placeholderTextColor={colors.lightGray}
          style={[field.text, styles.input]}
          keyboardType="url"
          autoCapitalize="none"
          autoCorrect={false}
          editable={editable}
          value={value}
          onChangeText={(typed) => onChange(sanitizeUrlInput(typed))}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
        />
      </View>
      <FieldError message={error} />
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  box: { gap: wp(0.5), paddingVertical: 0 },
  scheme: { color: colors.textMuted, fontSize: hp(1.8) },
  // A browser gives every field a width of its own.
  input: { flex: 1, minWidth: 0, minHeight: 50, padding: 0 },
}));
