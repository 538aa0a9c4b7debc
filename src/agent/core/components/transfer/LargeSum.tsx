/*
 * Draws a sum on one line in a font size fitted to its text and to a fixed share of the screen's
 * width.
 */
import { Text, type StyleProp, type TextStyle } from 'react-native';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { useFittingSize } from './figures';

/** A sum in large figures, always whole and on one line. */
export const LargeSum = ({
  text,
  size,
  style,
}: {
  text: string;
  size: number;
  /**
   * Applied last, so a font size given here would override the fitted one.
   */
  style?: StyleProp<TextStyle>;
}) => {
  const styles = useStyles(createStyles);
  const fontSize = useFittingSize(text, size, wp(88));
  return (
    <Text allowFontScaling={false} numberOfLines={1} style={[styles.sum, { fontSize }, style]}>
      {text}
    </Text>
  );
};

const createStyles = themed(({ colors }) => ({
  sum: { color: colors.text, fontFamily: 'MontserratBold', textAlign: 'center' },
}));
