import { Text, type StyleProp, type TextStyle } from 'react-native';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { useFittingSize } from './figures';

/** The height of its line, in parts of the font size. */
export const SUM_LINE = 1.3;

interface LargeSumProps {
  text: string;
  /** Its font size, where the line is long enough. */
  size: number;
  /** The room that the line has. */
  width?: number;
  /** A longer sum beside it, whose size it takes. */
  beside?: string;
  style?: StyleProp<TextStyle>;
}

/**
 * A sum in large figures, always whole and on one line: a long one is set smaller. A name that would be too small
 * to read then takes several.
 */
export const LargeSum = ({ text, size, width = wp(88), beside = text, style }: LargeSumProps) => {
  const styles = useStyles(createStyles);
  const fittingSize = useFittingSize(beside, size, width);
  const fits = legible(fittingSize) === fittingSize;
  const fontSize = fits ? fittingSize : hp(2.4);
  return (
    <Text
      allowFontScaling={false}
      numberOfLines={fits ? 1 : undefined}
      style={[styles.sum, { fontSize, lineHeight: fontSize * SUM_LINE }, style]}
    >
      {text}
    </Text>
  );
};

const createStyles = themed(({ colors }) => ({ sum: { color: colors.text, fontFamily: 'MontserratBold' } }));
