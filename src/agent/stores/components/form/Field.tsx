import type { PropsWithChildren } from 'react';
import { Text, View, type StyleProp, type ViewStyle } from 'react-native';
import { FieldError, FieldHelp } from '@/agent/core/components/LabeledInput';
import { useTexts } from '@/agent/core/components/texts';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FieldMark } from '@/ui/mistakes';

interface FieldProps extends FieldMark {
  label: string;
  optional?: boolean;
  help?: string;
  /** Given where the help tells what became of a check. */
  checked?: 'success' | 'failed';
  style?: StyleProp<ViewStyle>;
}

/** A part of the store form: its name, what it is filled in with, and what there is to say of it. */
export const Field = ({
  label,
  optional,
  help,
  checked,
  error,
  focusFor,
  style,
  children,
}: PropsWithChildren<FieldProps>) => {
  const texts = useTexts();
  const { whole } = useFocusFor(focusFor);
  return (
    <View ref={whole} style={style}>
      <Text style={texts.label}>
        {label}
        {optional ? <Text style={{ fontWeight: '400' }}> (optional)</Text> : null}
      </Text>
      {children}
      <FieldError message={error} />
      <FieldHelp
        help={help}
        error={error}
        aria-live={checked ? 'polite' : 'off'}
        style={checked && { color: STATUS_COLORS[checked] }}
      />
    </View>
  );
};
