import { Children, Fragment, type PropsWithChildren } from 'react';
import { StyleSheet, Text, TextInput, View, type TextInputProps } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { useFormField } from '@/ui/Form';
import type { IconName } from '@/ui/QSTextButton';
import { INPUT_PROPS, sanitize, type InputKind } from '../../rules/textInput';
import { useTransferStyles } from './transferStyles';

/** A card of rows, with a line between each two. */
export const Group = ({ children }: PropsWithChildren) => {
  const styles = useStyles(createStyles);
  const shared = useTransferStyles();
  const rows = Children.toArray(children).filter((child) => child !== '');
  return (
    <View style={shared.card}>
      {rows.map((row, index) => (
        <Fragment key={index}>
          {index > 0 ? <View style={[shared.divider, styles.indented]} /> : null}
          {row}
        </Fragment>
      ))}
    </View>
  );
};

interface FieldRowProps extends TextInputProps {
  icon: IconName;
  /** What the field takes: its keyboard, and what it keeps of a typed text. */
  kind?: InputKind;
  /** What stands before the typed text and belongs to it. */
  prefix?: string;
}

/** One line to type in. */
export const FieldRow = ({ icon, kind, prefix, onChangeText, ...field }: FieldRowProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const line = useFormField({ editable: field.editable });
  return (
    <View style={styles.row}>
      <Ionicons name={icon} size={hp(2.3)} color={colors.textMuted} />
      {prefix ? <Text style={styles.prefix}>{prefix}</Text> : null}
      <TextInput
        aria-label={field.placeholder}
        placeholderTextColor={colors.lightGray}
        style={styles.field}
        {...line}
        {...(kind && INPUT_PROPS[kind])}
        {...field}
        onChangeText={onChangeText && ((text) => onChangeText(kind ? sanitize(kind, text) : text))}
      />
    </View>
  );
};

/** A small caption over a group. */
export const SectionLabel = ({ children }: PropsWithChildren) => {
  const styles = useStyles(createStyles);
  return <Text style={styles.label}>{children}</Text>;
};

const createStyles = themed(({ colors }) => ({
  indented: { marginLeft: '15%', height: StyleSheet.hairlineWidth },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: wp(4),
  },
  field: { flex: 1, height: 56, marginLeft: wp(3), color: colors.text, fontSize: hp(1.8) },
  prefix: { marginLeft: wp(3), marginRight: -wp(1.5), color: colors.textMuted, fontSize: hp(1.8) },
  label: {
    marginTop: hp(1.5),
    marginBottom: hp(0.4),
    marginLeft: wp(1),
    color: colors.textMuted,
    fontSize: hp(1.5),
    fontWeight: '600',
  },
}));
