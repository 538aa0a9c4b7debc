import { Text, type StyleProp, type TextStyle } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { CopyButton, type CopyMarks } from '@/ui/CopyButton';

interface CopyLineProps {
  label: string;
  labelStyle?: StyleProp<TextStyle>;
  value: string;
  marks: CopyMarks;
}

/** A value that a payer needs elsewhere, under its label: a tap anywhere on the line copies it. */
export const CopyLine = ({ label, labelStyle, value, marks }: CopyLineProps) => {
  const styles = useStyles(createStyles);
  return (
    <CopyButton what={label} text={value} marks={marks} accessibilityHint={value} style={styles.line}>
      <Text style={[styles.label, labelStyle]}>{label}</Text>
      <Text selectable style={styles.value}>
        {value}
      </Text>
    </CopyButton>
  );
};

CopyLine.isBare = true;

const createStyles = themed(({ colors, typography }) => ({
  line: { minHeight: 60, paddingHorizontal: wp(4), paddingVertical: hp(1) },
  label: { color: colors.textMuted, fontSize: typography.sizes.base },
  value: { marginTop: 2, color: colors.text, fontSize: typography.sizes.md, fontWeight: '600' },
}));
