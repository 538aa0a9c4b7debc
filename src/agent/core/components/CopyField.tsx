/*
 * Shows a long text in a box that is itself a `CopyButton`, with an optional label above. The box
 * borrows the look of the form's input fields, so it lines up with them.
 */
import type { ComponentProps } from 'react';
import { Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { CopyButton } from '@/ui/CopyButton';
import { useFieldStyles } from './LabeledInput';
import { useTexts } from './texts';

/**
 * Taken from `CopyButton`'s own props, so their types follow that component. They are spread
 * before `text` and the style, which therefore cannot be overridden from outside.
 */
interface CopyFieldProps extends Pick<ComponentProps<typeof CopyButton>, 'what' | 'marks' | 'field'> {
  label?: string;
  value: string;
}

/** A text that is too long to type off, such as an address: a tap anywhere on its box copies it. */
export const CopyField = ({ label, value, ...copy }: CopyFieldProps) => {
  const styles = useStyles(createStyles);
  const field = useFieldStyles();
  const texts = useTexts();
  // The full value serves as the copied text, the accessibility hint and the visible text, which
  // can also be selected by hand.
  return (
    <View>
      {label ? <Text style={texts.label}>{label}</Text> : null}
      <CopyButton {...copy} text={value} accessibilityHint={value} style={[field.box, field.fixed]}>
        <Text selectable style={styles.value}>
          {value}
        </Text>
      </CopyButton>
    </View>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  value: {
    color: colors.text,
    fontFamily: 'monospace',
    fontSize: typography.sizes.base,
    lineHeight: hp(2.3),
  },
}));
