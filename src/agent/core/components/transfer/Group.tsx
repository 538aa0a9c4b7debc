import { Children, Fragment, isValidElement, type PropsWithChildren, type ReactNode } from 'react';
import { Text, useWindowDimensions, View, type TextInputProps } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TextField } from '@/platform/TextField';
import { ALERT } from '@/platform/toldAtOnce';
import { useFormField } from '@/ui/Form';
import { useFocusFor } from '@/ui/FormScrollView';
import type { FieldMark } from '@/ui/mistakes';
import { INPUT_PROPS, sanitize, type InputKind } from '../../rules/textInput';
import { useTexts } from '../texts';
import { useTransferStyles } from './transferStyles';

const ROW_PADDING = wp(4);
const ICON = hp(2.3);
const ICON_GAP = wp(3);
const TEXT_START = ROW_PADDING + ICON + ICON_GAP;
const CAPTION_TOP = 7;
const CAPTION_LINE = hp(1.9);

/** Whether a row begins with its text, without an icon; a component tells so by its property `isBare`. */
const isBare = (row: ReactNode) =>
  isValidElement(row) && typeof row.type === 'function' && 'isBare' in row.type;

/** A card of rows, with a line between each two. */
export const Group = ({ children }: PropsWithChildren) => {
  const shared = useTransferStyles();
  const rows = Children.toArray(children).filter((child) => child !== '');
  return (
    <View style={shared.card}>
      {rows.map((row, index) => (
        <Fragment key={index}>
          {index > 0 ? (
            <View style={[shared.divider, { marginLeft: isBare(row) ? ROW_PADDING : TEXT_START }]} />
          ) : null}
          {row}
        </Fragment>
      ))}
    </View>
  );
};

export const RowError = ({ message }: { message?: string }) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return message ? (
    <Text {...ALERT} style={[texts.error, styles.error]}>
      {message}
    </Text>
  ) : null;
};

interface FieldRowProps extends TextInputProps, FieldMark {
  icon: IconName;
  /** The kind of text: it decides on the keyboard, and on the characters that are kept. */
  kind?: InputKind;
  /** A text that stands before the typed one and belongs to it. */
  prefix?: string;
}

/**
 * One line to type in. The field's name stands in it while it is empty, and small above the text afterwards.
 */
export const FieldRow = ({ icon, kind, prefix, error, focusFor, onChangeText, ...field }: FieldRowProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { fontScale } = useWindowDimensions();
  const { whole, input } = useFocusFor(focusFor);
  const line = useFormField({ ref: input, editable: field.editable });
  const underCaption = field.value
    ? { paddingTop: CAPTION_TOP + CAPTION_LINE * fontScale, paddingBottom: CAPTION_TOP }
    : null;
  return (
    <View ref={whole}>
      <View style={styles.row}>
        <Ionicons name={icon} size={ICON} color={colors.textMuted} />
        <View style={styles.entry}>
          {prefix ? <Text style={[styles.prefix, underCaption]}>{prefix}</Text> : null}
          <TextField
            aria-label={field.placeholder}
            placeholderTextColor={colors.lightGray}
            style={[styles.field, underCaption]}
            {...line}
            {...(kind && INPUT_PROPS[kind])}
            {...field}
            onChangeText={onChangeText && ((text) => onChangeText(kind ? sanitize(kind, text) : text))}
          />
          {field.value ? (
            <Text aria-hidden numberOfLines={1} style={styles.caption}>
              {field.placeholder}
            </Text>
          ) : null}
        </View>
      </View>
      <RowError message={error} />
    </View>
  );
};

/** A small caption over a group. */
export const SectionLabel = ({ children }: PropsWithChildren) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return <Text style={[texts.label, styles.label]}>{children}</Text>;
};

const createStyles = themed(({ colors, typography }) => ({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingHorizontal: ROW_PADDING },
  entry: { flex: 1, flexDirection: 'row', alignItems: 'center', marginLeft: ICON_GAP },
  field: {
    flex: 1,
    // Lets the field shrink: a browser gives every field a width of its own.
    minWidth: 0,
    minHeight: 56,
    padding: 0,
    color: colors.text,
    fontSize: typography.sizes.md,
  },
  prefix: { marginRight: wp(1.5), color: colors.textMuted, fontSize: typography.sizes.md },
  // The caption lies over the field, and lets a tap through to it.
  caption: {
    position: 'absolute',
    top: CAPTION_TOP,
    left: 0,
    right: 0,
    color: colors.textMuted,
    fontSize: typography.sizes.sm,
    lineHeight: CAPTION_LINE,
    pointerEvents: 'none',
  },
  error: { marginLeft: TEXT_START, marginRight: ROW_PADDING, marginBottom: hp(1.1) },
  label: { marginTop: hp(1.5), marginBottom: hp(0.4) },
}));
