import { useState } from 'react';
import { View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { useFocusFor } from './FormScrollView';
import { PrimaryInput, type PrimaryInputProps } from './PrimaryInput';

interface FormFieldProps extends PrimaryInputProps {
  /** Each new object puts the focus into the field. */
  focusFor?: object;
}

/** A text field of a form. It is marked as focused while it has the focus and no mistake to show. */
export const FormField = ({ error, focusFor, onFocus, onBlur, ...field }: FormFieldProps) => {
  const [isFocused, setFocused] = useState(false);
  const { whole, input } = useFocusFor(focusFor);
  return (
    <View ref={whole}>
      <PrimaryInput
        autoCorrect={false}
        {...field}
        ref={input}
        error={error}
        focused={isFocused && !error}
        onFocus={(event) => {
          setFocused(true);
          onFocus?.(event);
        }}
        onBlur={(event) => {
          setFocused(false);
          onBlur?.(event);
        }}
      />
    </View>
  );
};

export const EmailField = (field: FormFieldProps) => (
  <FormField
    label="Email"
    keyboardType="email-address"
    autoCapitalize="none"
    autoComplete="email"
    {...field}
  />
);

/** A password, hidden until its eye is tapped. */
export const PasswordField = (field: FormFieldProps) => {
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
