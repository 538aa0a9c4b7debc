/*
 * Draws a short text input in the circle colours, whose text belongs to the caller. Its only state
 * is whether it has focus, which turns the border gold. The caller's props are spread after those
 * of useFormField, so they win where both set the same one.
 */
import { useState } from 'react';
import { StyleSheet, type TextInputProps } from 'react-native';
import { theme } from '@/core/theme/theme';
import { TextField } from '@/platform/TextField';
import { useFormField } from '@/ui/Form';
import { LONGEST_TEXT } from '../../rules/newCircle';
import { tovik } from '../kit/tovik';

const { typography } = theme;

interface LineFieldProps extends Pick<TextInputProps, 'value' | 'placeholder' | 'aria-label'> {
  /**
   * Receives the text cut to LONGEST_TEXT once more after maxLength, so the caller never gets a
   * longer one even if the input reports it.
   */
  onChange: (text: string) => void;
}

/** A short text. */
export const LineField = ({ onChange, ...field }: LineFieldProps) => {
  const [isFocused, setFocused] = useState(false);
  return (
    <TextField
      {...useFormField({})}
      {...field}
      maxLength={LONGEST_TEXT}
      placeholderTextColor={tovik.dim}
      selectionColor={tovik.gold}
      style={[styles.field, isFocused && styles.focused]}
      onFocus={() => setFocused(true)}
      onBlur={() => setFocused(false)}
      onChangeText={(text) => onChange(text.slice(0, LONGEST_TEXT))}
    />
  );
};

const styles = StyleSheet.create({
  field: {
    minHeight: 52,
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderWidth: 1.5,
    borderColor: tovik.panel,
    borderRadius: 16,
    backgroundColor: tovik.ink2,
    color: tovik.text,
    fontSize: typography.sizes.lg,
  },
  focused: { borderColor: tovik.gold },
});
