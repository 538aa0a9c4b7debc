/*
 * Wraps PrimaryInput for account forms: FormField tracks the focus, and the e-mail and password
 * fields add their settings on top of it. The place of `{...field}` among the props decides what a
 * caller may override.
 */
import { Ionicons } from '@/platform/Ionicons';
import { useState } from 'react';
import { useTheme } from '@/core/theme/ThemeContext';
import { PrimaryInput, type PrimaryInputProps } from '@/ui/PrimaryInput';

/** A field of an account form: it looks focused while it is, unless it has something to complain about. */
export const FormField = ({ error, onFocus, onBlur, ...field }: PrimaryInputProps) => {
  const [isFocused, setFocused] = useState(false);
  return (
    <PrimaryInput
      autoCorrect={false}
      {...field}
      error={error}
      focused={isFocused && !error}
      onFocus={(event) => {
        // `onFocus` and `onBlur` are taken out of `field`, so the caller's handlers run only
        // because they are called here.
        setFocused(true);
        onFocus?.(event);
      }}
      onBlur={(event) => {
        setFocused(false);
        onBlur?.(event);
      }}
    />
  );
};

/**
 * The spread comes last, so a caller can replace any of these settings, for example the label.
 */
export const EmailField = (field: PrimaryInputProps) => (
  <FormField
    label="Email"
    keyboardType="email-address"
    autoCapitalize="none"
    autoComplete="email"
    {...field}
  />
);

/** A password, hidden until its eye is tapped. */
export const PasswordField = (field: PrimaryInputProps) => {
  // Hidden again after each mount. The props below that depend on it follow the spread, so a
  // caller cannot override them.
  const [isShown, setShown] = useState(false);
  const { colors } = useTheme();
  return (
    <FormField
      autoCapitalize="none"
      {...field}
      secureTextEntry={!isShown}
      rightIcon={
        <Ionicons name={isShown ? 'eye-off-outline' : 'eye-outline'} size={22} color={colors.gray} />
      }
      rightIconLabel={isShown ? 'Hide password' : 'Show password'}
      onRightIconPress={() => setShown(!isShown)}
    />
  );
};
