import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';

interface LargeSumProps {
  children: string;
  /** How many characters the line holds at full size. */
  fits: number;
  style: StyleProp<TextStyle>;
}

/** A sum in large figures, on one line and never cut: a long one is set smaller. */
export const LargeSum = ({ children, fits, style }: LargeSumProps) => {
  const { fontSize = 0 } = StyleSheet.flatten(style);
  // By its length, since a browser cannot fit a text into its line; a phone also fits in what a large font adds.
  const scale = Math.min(1, fits / children.length);
  return (
    <Text
      adjustsFontSizeToFit
      numberOfLines={1}
      style={[{ fontFamily: 'MontserratBold' }, style, { fontSize: fontSize * scale }]}
    >
      {children}
    </Text>
  );
};
