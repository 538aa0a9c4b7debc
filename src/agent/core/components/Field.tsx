import type { PropsWithChildren } from 'react';
import { Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { hp } from '@/core/theme/size';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FieldMark } from '@/ui/mistakes';
import { FieldError } from './LabeledInput';
import { useTexts } from './texts';

export type HelpTone = 'muted' | 'success' | 'error';

interface FieldProps extends FieldMark {
  label: string;
  optional?: boolean;
  /** Gives way to a mistake. */
  help?: string;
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
  const texts = useTexts();
  const styles = useStyles(createStyles);
  const { whole } = useFocusFor(focusFor);
  return (
    <View ref={whole} style={style}>
      <Text style={texts.label}>
        {label}
        {optional ? <Text style={styles.optional}> (optional)</Text> : null}
      </Text>
      {children}
      {error ? (
        <FieldError message={error} />
      ) : help ? (
        <Text
          aria-live={helpTone === 'muted' ? 'off' : 'polite'}
          style={[texts.note, styles.help, styles[helpTone]]}
        >
          {help}
        </Text>
      ) : null}
    </View>
  );
};

const createStyles = themed(({ colors }) => ({
  optional: { fontWeight: '400' },
  help: { marginTop: hp(0.5) },
  muted: { color: colors.textMuted },
  success: { color: STATUS_COLORS.success },
  error: { color: colors.error },
}));
