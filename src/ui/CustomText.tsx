import { memo, type ReactNode } from 'react';
import { StyleSheet, Text, type StyleProp, type TextStyle } from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { legible, wp } from '@/core/theme/size';

interface CustomTextProps {
  style?: StyleProp<TextStyle>;
  children?: ReactNode;
}

const DEFAULT_SIZE = 4;
const DEFAULT_LINE = 5.5;

/** A single style gives its size in percent of the window's width; a list of styles never sets it. */
const sizeOf = (style: StyleProp<TextStyle>): TextStyle => {
  const { fontSize, lineHeight }: TextStyle =
    style && typeof style === 'object' && !Array.isArray(style) ? (style as TextStyle) : {};
  const wanted = wp(fontSize || DEFAULT_SIZE);
  const size = legible(wanted);
  return {
    fontSize: size,
    lineHeight: lineHeight || (wp(fontSize ? fontSize + 1 : DEFAULT_LINE) * size) / wanted,
  };
};

/** The older screens' text. */
export const CustomText = memo(function CustomText({ style, children }: CustomTextProps) {
  return <Text style={[styles.base, style, sizeOf(style)]}>{children}</Text>;
});

const styles = StyleSheet.create({ base: { color: Colors.black, fontFamily: 'MontserratRegular' } });
