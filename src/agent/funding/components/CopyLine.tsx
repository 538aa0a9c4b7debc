import { Text } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Capitals } from '@/platform/Capitals';
import { CopyButton, type CopyMarks } from '@/ui/CopyButton';

interface CopyLineProps {
  label: string;
  /** Whether the label is written in capitals. */
  isUpper?: boolean;
  value: string;
  marks: CopyMarks;
}

/** A value that a payer needs elsewhere, under its label: a tap anywhere on the line copies it. */
export const CopyLine = ({ label, isUpper, value, marks }: CopyLineProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const Label = isUpper ? Capitals : Text;
  return (
    <CopyButton what={label} text={value} marks={marks} accessibilityHint={value} style={styles.line}>
      <Label style={texts.note}>{label}</Label>
      <Text selectable style={texts.item}>
        {value}
      </Text>
    </CopyButton>
  );
};

CopyLine.isBare = true;

const createStyles = themed(() => ({
  line: { minHeight: 60, paddingHorizontal: wp(4), paddingVertical: hp(1) },
}));
