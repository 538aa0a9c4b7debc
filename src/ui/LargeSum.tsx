import { Text, type StyleProp, type TextStyle } from 'react-native';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { useFittingSize } from './figures';

/** The height of the sum's line, in parts of the font size. */
export const SUM_LINE = 1.3;

interface LargeSumProps {
  text: string;
  /** The font size of the sum where the line is long enough. */
  size: number;
  /** The room that the line has. */
  width?: number;
  /** A longer sum that stands beside this one, which then takes its size. */
  beside?: string;
  style?: StyleProp<TextStyle>;
}

/**
 * A sum in large figures, always whole and on one line: a long one is set smaller. A text that would get too
 * small to read, such as a name, takes several lines.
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
