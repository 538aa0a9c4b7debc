/*
 * Draws a single-line text field in a bordered row, with an eye button behind it when the text is
 * a password. The remaining props are spread over the field before its own style, value and
 * handlers, so these win over what a caller hands in. Two local states drive the looks: one for
 * the focused border, one for whether the password is hidden.
 */
import { useState } from 'react';
import { StyleSheet, View, type DimensionValue, type TextInputProps } from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { TextField } from '@/platform/TextField';
import { useFormField } from './Form';
import { useFocusFor } from './FormScrollView';

interface CustomInputProps extends TextInputProps {
  password?: boolean;
  width?: DimensionValue;
  /** Each new value but none puts the focus here. */
  focusFor?: object;
}

/** The older screens' text field. */
export const CustomInput = ({
  placeholder,
  value,
  onChangeText,
  password = false,
  width = '100%',
  focusFor,
  onFocus,
  onBlur,
  ...field
}: CustomInputProps) => {
  const [isFocused, setFocused] = useState(false);
  // Has an effect only with `password`: a plain field gets no `secureTextEntry`, whatever stands
  // here.
  const [isHidden, setHidden] = useState(password);
  const { whole, input } = useFocusFor(focusFor);
  // `input` goes through the form hook and reaches the field with the spread of `line`, while
  // `whole` is set on the outer view.
  const line = useFormField({ ref: input });
  return (
    <View ref={whole} style={[styles.holder, { width }]}>
      <View style={[styles.row, isFocused && styles.focused]}>
        <TextField
          aria-label={placeholder}
          {...line}
          {...field}
          style={styles.text}
          placeholder={placeholder}
          placeholderTextColor="#9CA3AF"
          secureTextEntry={password ? isHidden : undefined}
          value={value}
          onChangeText={onChangeText}
          onFocus={(event) => {
            // The caller's handler is taken out of `field` and called from here; if it stayed in
            // the spread, this handler would replace it.
            setFocused(true);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          editable
          multiline={false}
        />
        {password ? (
          <Pressable
            role="button"
            aria-label={isHidden ? 'Show password' : 'Hide password'}
            hitSlop={12}
            style={styles.eye}
            onPress={() => setHidden(!isHidden)}
          >
            <Ionicons name={isHidden ? 'eye' : 'eye-off'} size={wp(4)} color="#6B7280" />
          </Pressable>
        ) : null}
      </View>
    </View>
  );
};

/**
 * Made once as the module loads, so the `wp` sizes are not worked out again on a later render.
 */
const styles = StyleSheet.create({
  holder: { marginVertical: wp(2) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    height: wp(12),
    paddingHorizontal: '4%',
    borderWidth: 1,
    borderColor: Colors.purple,
    borderRadius: 8,
    backgroundColor: Colors.white,
    elevation: 1,
  },
  focused: { borderWidth: 2, borderColor: Colors.orange },
  text: {
    flex: 1,
    minWidth: 0,
    paddingVertical: '3%',
    color: '#1F2937',
    fontFamily: 'System',
    fontSize: wp(3.8),
  },
  eye: { padding: wp(2) },
});
