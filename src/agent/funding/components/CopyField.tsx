/*
 * Shows a long value in a monospace box that is itself the copy button. One string is drawn,
 * copied and given as the accessibility hint, so what is seen and what is copied cannot differ.
 */
import { useTexts } from '@/agent/core/components/texts';
import { Text, View } from 'react-native';
import { useFieldStyles } from '@/agent/core/components/LabeledInput';
import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { CopyButton, type CopyMarks } from '@/ui/CopyButton';

interface CopyFieldProps {
  /**
   * Without a label, or with an empty one, no label line is drawn.
   */
  label?: string;
  value: string;
  /**
   * Names the copied thing for CopyButton; it is not drawn here.
   */
  what: string;
  marks?: CopyMarks;
}

/** A text that is too long to type off: a tap anywhere on it copies it. */
export const CopyField = ({ label, value, what, marks }: CopyFieldProps) => {
  const styles = useStyles(createStyles);
  const field = useFieldStyles();
  const texts = useTexts();
  return (
    <View>
      {label ? <Text style={texts.label}>{label}</Text> : null}
      <CopyButton what={what} text={value} marks={marks} accessibilityHint={value} style={field.box}>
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
