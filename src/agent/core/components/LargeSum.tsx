import { Text, type StyleProp, type TextStyle } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { useFittingSize } from './figures';

interface LargeSumProps {
  text: string;
  /** Its font size, where the line is long enough. */
  size: number;
  /** The room that the line has. */
  width?: number;
  style?: StyleProp<TextStyle>;
}

/** A sum in large figures, always whole and on one line: a long one is set smaller. */
export const LargeSum = ({ text, size, width = wp(88), style }: LargeSumProps) => {
  const styles = useStyles(createStyles);
  const fontSize = useFittingSize(text, size, width);
  return (
    <Text allowFontScaling={false} numberOfLines={1} style={[styles.sum, { fontSize }, style]}>
      {text}
    </Text>
  );
};

const createStyles = themed(({ colors }) => ({ sum: { color: colors.text, fontFamily: 'MontserratBold' } }));
