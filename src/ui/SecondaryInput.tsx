/*
 * Renders a multi-line text field in a bordered box, with an optional label above and an optional
 * line for error and counter below. The text props go first to `useFormField`; what that returns
 * is spread onto the `TextField`, followed by the caller's own props. Whether the box looks
 * focused, failed or locked comes from the props alone, so the caller has to track focus itself.
 */
import type { Ref } from 'react';
import {
  Text,
  View,
  type StyleProp,
  type TextInput,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { TextField } from '@/platform/TextField';
import { ALERT } from '@/platform/toldAtOnce';
import { useFormField } from './Form';
import { LabelWithTooltip } from './LabelWithTooltip';

interface SecondaryInputProps extends TextInputProps {
  label?: string;
  error?: string;
  focused?: boolean;
  /** How much of the allowed length is used; stands at the end of the line below the box. */
  counter?: string;
  /**
   * Goes on the outermost view; a plain `style` ends up on the text field and replaces the styles
   * set there.
   */
  containerStyle?: StyleProp<ViewStyle>;
  ref?: Ref<TextInput>;
}

/** A labelled box for text of several lines. */
export const SecondaryInput = ({
  label,
  error,
  focused = false,
  counter,
  containerStyle,
  ref,
  ...field
}: SecondaryInputProps) => {
  const line = useFormField({ ...field, ref, multiline: true });
  // An `editable` that is left out counts as editable; only an explicit false gives the locked
  // look.
  const isLocked = field.editable === false;
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <View style={[styles.holder, containerStyle]}>
      {label ? <LabelWithTooltip label={label} /> : null}
      <View
        style={[
          styles.box,
          isLocked && styles.locked,
          focused && styles.focused,
          error ? styles.failed : null,
        ]}
      >
        <TextField
          {...line}
          aria-label={label ?? field.placeholder}
          multiline
          style={[styles.text, isLocked && styles.lockedText]}
          placeholderTextColor={colors.lightGray}
          {...field}
        />
      </View>
      {error || counter ? (
        <View style={styles.below}>
          <Text {...(error ? ALERT : {})} style={styles.error}>
            {error}
          </Text>
          <Text style={styles.counter}>{counter}</Text>
        </View>
      ) : null}
    </View>
  );
};

/**
 * The box applies locked, focused and failed in that order, so a field both focused and failed
 * gets the error colours. The error text is drawn even when it is empty, and its `flex: 1` keeps a
 * lone counter at the end of the line.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  holder: { marginBottom: hp(2) },
  box: {
    minHeight: 120,
    paddingHorizontal: wp(3),
    paddingVertical: hp(1.5),
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: 12,
    backgroundColor: colors.surface,
  },
  locked: { backgroundColor: colors.surfaceAlt },
  focused: { borderColor: colors.primary, backgroundColor: colors.focusBg },
  failed: { borderColor: colors.error, backgroundColor: colors.errorLight },
  text: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.md,
    textAlignVertical: 'top',
  },
  lockedText: { color: colors.textMuted },
  below: { flexDirection: 'row', gap: wp(3), marginTop: spacing.xs, marginHorizontal: spacing.xs },
  error: {
    flex: 1,
    color: colors.error,
    fontSize: typography.sizes.sm,
    fontWeight: typography.weights.medium,
  },
  counter: { color: colors.textMuted, fontSize: typography.sizes.sm },
}));
