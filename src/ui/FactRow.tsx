import { isValidElement, type ReactNode } from 'react';
import {
  Text,
  useWindowDimensions,
  View,
  type StyleProp,
  type TextProps,
  type TextStyle,
} from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { LABEL_BESIDE, VALUE_BESIDE } from './besideEachOther';

interface FactRowProps extends Pick<TextProps, 'numberOfLines' | 'ellipsizeMode' | 'selectable'> {
  /** A text, or what shows the label in its own way; the same holds for the value. */
  label: ReactNode;
  labelStyle?: StyleProp<TextStyle>;
  value: ReactNode;
  valueStyle?: StyleProp<TextStyle>;
  /** Parts the row from the one before it, or after it. */
  line?: 'above' | 'below';
  /** Stands behind the value, such as a `CopyButton`. */
  children?: ReactNode;
}

/** One fact: its label, and the value at the other edge. */
export const FactRow = ({ label, labelStyle, value, valueStyle, line, children, ...text }: FactRowProps) => {
  const styles = useStyles(createStyles);
  // With large texts an amount would break within its digits, so it goes below its label where both need the room.
  const isWrapping = useWindowDimensions().fontScale > 1 && !children;
  return (
    <View style={[styles.row, line && styles[line], isWrapping && styles.wrapping]}>
      {isValidElement(label) ? label : <Text style={[styles.label, labelStyle]}>{label}</Text>}
      {isValidElement(value) ? (
        value
      ) : (
        <Text {...text} style={[styles.value, isWrapping ? styles.whole : styles.beside, valueStyle]}>
          {value}
        </Text>
      )}
      {children ? <View style={styles.behind}>{children}</View> : null}
    </View>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 44,
    paddingVertical: spacing.sm,
  },
  above: { minHeight: 48, borderTopWidth: 1, borderTopColor: colors.border },
  below: { minHeight: 48, borderBottomWidth: 1, borderBottomColor: colors.border },
  label: { ...LABEL_BESIDE, color: colors.textMuted, fontSize: typography.sizes.base },
  value: {
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  beside: VALUE_BESIDE,
  wrapping: { flexWrap: 'wrap' },
  whole: { flexGrow: 1, flexShrink: 1, textAlign: 'right' },
  // A button is higher than a line of text, and has room around its icon.
  behind: { marginVertical: -spacing.sm, marginRight: -spacing.px.md },
}));
