/*
 * Renders a controlled text field between two step buttons and keeps no state but the focus. Typed
 * text passes through typedMargin and leaves by `onChangeText`, while a button reports a signed
 * step by `onStep`; in both cases the parent has to hand the new value back as `text`. Locking
 * turns off the field and both buttons together.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { haptics } from '@/platform/haptics';
import { Ionicons } from '@/platform/Ionicons';
import { TextField } from '@/platform/TextField';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useFormField } from '@/ui/Form';
import { LabelWithTooltip } from '@/ui/LabelWithTooltip';
import { MARGIN_STEP, typedMargin } from '../rules/brokerRate';

interface MarginInputProps {
  /** The margin as it is typed, or with two decimals. */
  text: string;
  tooltip?: string;
  isLocked?: boolean;
  /**
   * Gets the text after typedMargin has treated it, not the raw input.
   */
  onChangeText: (text: string) => void;
  /**
   * Gets the change, not the new margin: minus MARGIN_STEP from the left button, plus MARGIN_STEP
   * from the right. The buttons know no limits, so a range is for the parent to keep.
   */
  onStep: (step: number) => void;
  /** Called when the field loses the focus. */
  onBlur?: () => void;
}

/** The field for a broker's margin in percent, with buttons that raise and lower it. */
export const MarginInput = ({
  text,
  tooltip,
  isLocked = false,
  onChangeText,
  onStep,
  onBlur,
}: MarginInputProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const [isFocused, setFocused] = useState(false);
  // Spread into the TextField ahead of the props written out there, so those win where both set
  // the same one.
  const line = useFormField({ editable: !isLocked });
  // A plain function that returns elements, not a component. A component defined inside the render
  // would be a new type each time, and React would remount the buttons on each keystroke.
  const stepper = (name: string, icon: 'add' | 'remove', step: number) => (
    <TouchableOpacity
      role="button"
      aria-label={name}
      aria-disabled={isLocked}
      disabled={isLocked}
      style={[styles.step, isLocked && styles.lockedStep]}
      onPress={() => {
        haptics.light();
        onStep(step);
      }}
    >
      <Ionicons name={icon} size={22} color={isLocked ? colors.textMuted : colors.primary} />
    </TouchableOpacity>
  );
  return (
    <View style={styles.holder}>
      <LabelWithTooltip label="Margin (%)" tooltip={tooltip} />
      <View style={[styles.box, isFocused && styles.focused, isLocked && styles.locked]}>
        {stepper('Lower the margin', 'remove', -MARGIN_STEP)}
        <TextField
          {...line}
          aria-label="Margin (%)"
          placeholder="0.00"
          placeholderTextColor={colors.lightGray}
          // The decimal keypad has no minus.
          keyboardType="numeric"
          editable={!isLocked}
          value={text}
          style={[styles.text, isLocked && styles.lockedText]}
          onChangeText={(typed) => onChangeText(typedMargin(typed))}
          onFocus={() => setFocused(true)}
          onBlur={() => {
            setFocused(false);
            onBlur?.();
          }}
        />
        {stepper('Raise the margin', 'add', MARGIN_STEP)}
      </View>
    </View>
  );
};

/**
 * Order matters where these are combined: `locked` comes after `focused`, so a field that is
 * locked while it has the focus takes the locked background.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  holder: { marginBottom: spacing.lg },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 56,
    paddingHorizontal: spacing.px.xs,
    borderWidth: 1.5,
    borderColor: colors.border,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.surface,
  },
  focused: { borderColor: colors.primary, backgroundColor: colors.focusBg },
  locked: { backgroundColor: colors.surfaceAlt },
  step: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: borderRadius.md,
    backgroundColor: colors.surfaceAlt,
  },
  lockedStep: { opacity: 0.5 },
  text: {
    flex: 1,
    minWidth: 0,
    alignSelf: 'stretch',
    color: colors.text,
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.semibold,
    textAlign: 'center',
  },
  lockedText: { color: colors.textMuted },
}));
