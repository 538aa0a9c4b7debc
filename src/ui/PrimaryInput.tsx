import type { ReactNode, Ref } from 'react';
import {
  Text,
  View,
  type StyleProp,
  type TextInput,
  type TextInputProps,
  type ViewStyle,
} from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Pressable } from '@/platform/Pressable';
import { TextField } from '@/platform/TextField';
import { ALERT } from '@/platform/toldAtOnce';
import { AmountLine } from './AmountLine';
import { useFormField } from './Form';
import { LabelWithTooltip } from './LabelWithTooltip';
import { useInputStyles } from './useInputStyles';

export interface PrimaryInputProps extends TextInputProps {
  label?: string;
  required?: boolean;
  tooltip?: string;
  error?: string;
  focused?: boolean;
  rightIcon?: ReactNode;
  onRightIconPress?: () => void;
  /** What a screen reader says for `rightIcon`. */
  rightIconLabel?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /** Whether an amount is typed, which then comes as digits and at most one point. */
  isAmount?: boolean;
  ref?: Ref<TextInput>;
}

const LINE_HEIGHT = 19;
const LINES_PADDING = 34;

/** A labelled text field with an error line. The screen holds the text, and tells when it has the focus. */
export const PrimaryInput = ({
  label,
  required = false,
  tooltip,
  error,
  focused = false,
  rightIcon,
  onRightIconPress,
  rightIconLabel,
  containerStyle,
  isAmount = false,
  ref,
  ...field
}: PrimaryInputProps) => {
  const styles = useStyles(createStyles);
  const shared = useInputStyles();
  const Line = isAmount ? AmountLine : TextField;
  const line = useFormField({ ...field, ref });
  // A field that opens a list or the like takes no text either, but is not locked.
  const isLocked = field.editable === false && field.pointerEvents !== 'none';
  return (
    <View style={[shared.holder, containerStyle]}>
      {label ? <LabelWithTooltip label={required ? `${label} *` : label} tooltip={tooltip} /> : null}
      <View
        style={[
          shared.box,
          styles.line,
          field.multiline && styles.growing,
          isLocked && styles.locked,
          focused && styles.focused,
          error ? shared.failed : null,
        ]}
      >
        <Line
          {...line}
          style={[
            shared.text,
            styles.text,
            field.multiline && styles.lines,
            field.multiline && { minHeight: LINES_PADDING + (field.numberOfLines ?? 1) * LINE_HEIGHT },
            isLocked && styles.lockedText,
          ]}
          placeholderTextColor={shared.placeholder.color}
          aria-label={label || field.placeholder}
          {...field}
        />
        {rightIcon && onRightIconPress ? (
          <Pressable
            role="button"
            aria-label={rightIconLabel}
            style={[styles.icon, styles.pressableIcon]}
            disabled={field.editable === false}
            onPress={onRightIconPress}
          >
            {rightIcon}
          </Pressable>
        ) : rightIcon ? (
          <View style={styles.icon}>{rightIcon}</View>
        ) : null}
      </View>
      {error ? (
        <Text {...ALERT} style={shared.error}>
          {error}
        </Text>
      ) : null}
    </View>
  );
};

const createStyles = themed(({ colors, spacing }) => ({
  line: { height: 56 },
  growing: { height: 'auto' },
  locked: { backgroundColor: colors.surfaceAlt },
  focused: { borderColor: colors.primary, backgroundColor: colors.focusBg },
  text: {
    flex: 1,
    // A browser would not let the text shrink, and push the icon out of the box.
    minWidth: 0,
    alignSelf: 'stretch',
    paddingVertical: 8,
  },
  // One line stands in the middle of its box.
  lines: { paddingVertical: LINES_PADDING / 2, textAlignVertical: 'top' },
  lockedText: { color: colors.textMuted },
  icon: { marginLeft: spacing.sm },
  pressableIcon: {
    alignSelf: 'stretch',
    alignItems: 'flex-end',
    justifyContent: 'center',
    minWidth: 44,
  },
}));
