/*
 * Lays out one part of a form: label, input, mistake and help, in that order. The input comes as
 * `children`, so any control fits. `focusFor` links the whole block to the surrounding form
 * through `useFocusFor`.
 */
import type { PropsWithChildren } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { STATUS } from '@/platform/toldAtOnce';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FieldMark } from '@/ui/mistakes';
import { FieldError, FieldHelp, FieldLabel } from './LabeledInput';

/**
 * Each tone is also a key of `createStyles` below, where the help text finds its colour; a new
 * tone needs a style of the same name.
 */
export type HelpTone = 'muted' | 'success' | 'error';

interface FieldProps extends FieldMark {
  label: string;
  optional?: boolean;
  /** Gives way to a mistake. */
  help?: string;
  /**
   * Any tone but `muted` also spreads `STATUS` onto the help, since such a text reports a result
   * and is not just a standing hint.
   */
  helpTone?: HelpTone;
  style?: StyleProp<ViewStyle>;
}

/** A part of a form: its name, what it is filled in with, and what there is to say of it. */
export const Field = ({
  label,
  optional,
  help,
  helpTone = 'muted',
  error,
  focusFor,
  style,
  children,
}: PropsWithChildren<FieldProps>) => {
  const styles = useStyles(createStyles);
  // The ref goes on the outer view, so it covers the label and the messages as well as the input.
  const { whole } = useFocusFor(focusFor);
  return (
    <View ref={whole} style={style}>
      <FieldLabel label={label} optional={optional} />
      {children}
      <FieldError message={error} />
      <FieldHelp
        help={help}
        error={error}
        {...(helpTone === 'muted' ? {} : STATUS)}
        style={styles[helpTone]}
      />
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  muted: { color: colors.textMuted },
  success: { color: STATUS_COLORS.success },
  error: { color: colors.error },
}));
