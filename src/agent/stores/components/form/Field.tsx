import { MONEY_IN } from '@/core/theme/statusColors';
import type { PropsWithChildren } from 'react';
import { Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { FieldError } from '@/agent/core/components/LabeledInput';
import { useTexts } from '@/agent/core/components/texts';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FieldMark } from '@/ui/mistakes';

export type HelpTone = 'muted' | 'success' | 'error';

interface FieldProps extends FieldMark {
  label: string;
  optional?: boolean;
  /** Gives way to a mistake. */
  help?: string;
  helpTone?: HelpTone;
  style?: StyleProp<ViewStyle>;
}

/** A part of the store form: its name, what it is filled in with, and what there is to say of it. */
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
      <Text style={[texts.label, styles.label]}>
        {label}
        {optional ? <Text style={styles.optional}> (optional)</Text> : null}
      </Text>
      {children}
      {error ? (
        <FieldError message={error} />
      ) : help ? (
        <Text aria-live={helpTone === 'muted' ? 'off' : 'polite'} style={[styles.help, styles[helpTone]]}>
          {help}
        </Text>
      ) : null}
    </View>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  label: { color: colors.text, fontWeight: '700' },
  optional: { color: colors.textMuted, fontWeight: '400' },
  help: { marginTop: hp(0.5), fontSize: typography.sizes.base, lineHeight: hp(2.1) },
  muted: { color: colors.textMuted },
  success: { color: MONEY_IN },
  error: { color: colors.error },
}));
