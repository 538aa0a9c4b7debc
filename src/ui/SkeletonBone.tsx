import { useEffect, useState } from 'react';
import {
  Animated,
  Easing,
  StyleSheet,
  Text,
  View,
  type DimensionValue,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

// Darker than the lines between rows: when the pulse has faded it to a third, it must still be seen on white.
const GREY = '#CBD5E1';

interface SkeletonBoneProps {
  width?: DimensionValue;
  height?: DimensionValue;
  borderRadius?: number;
  style?: StyleProp<ViewStyle>;
}

const pulse = (value: Animated.Value, toValue: number) =>
  Animated.timing(value, {
    toValue,
    duration: 1000,
    easing: Easing.inOut(Easing.ease),
    useNativeDriver: true,
  });

/** A grey shape that pulses in the place of what is still loading. */
export const SkeletonBone = ({ width, height, borderRadius = 4, style }: SkeletonBoneProps) => {
  const [opacity] = useState(() => new Animated.Value(0.3));
  useEffect(() => {
    const loop = Animated.loop(Animated.sequence([pulse(opacity, 0.6), pulse(opacity, 0.3)]));
    loop.start();
    return () => loop.stop();
  }, [opacity]);
  return (
    <Animated.View
      aria-hidden
      style={[{ width, height, borderRadius, backgroundColor: GREY, opacity }, style]}
    />
  );
};

/** A bone in the place of one line of text, as high as that text will be with the system's font size. */
export const TextBone = ({
  textStyle,
  width,
}: {
  textStyle: StyleProp<TextStyle>;
  width: DimensionValue;
}) => {
  const { marginTop, marginVertical, ...text } = StyleSheet.flatten(textStyle);
  return (
    <View aria-hidden style={{ marginTop, marginVertical }}>
      <Text style={text}> </Text>
      <SkeletonBone width={width} height="64%" style={styles.onLine} />
    </View>
  );
};

const styles = StyleSheet.create({ onLine: { position: 'absolute', top: '18%' } });
