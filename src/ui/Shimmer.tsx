/*
 * Draws loading placeholders whose light moves in step. `Shimmer` loops one animated value and
 * passes its position, the colours and the band's width down through `LightContext`; each
 * `ShimmerBone` reads them and draws its own gradient, clipped to its shape.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { createContext, useContext, useEffect, useState, type PropsWithChildren } from 'react';
import {
  Animated,
  Easing,
  StyleSheet,
  useWindowDimensions,
  View,
  type EasingFunction,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';

const SWEEP_MS = 1400;
const BAND = wp(60);

interface Light {
  base: string;
  highlight: string;
  band: number;
  position: Animated.AnimatedInterpolation<number> | null;
}

/**
 * Used by a bone outside any `Shimmer`: with no position it is a still shape in the base colour.
 */
const LightContext = createContext<Light>({
  base: Colors.lightPurple,
  highlight: '#F2F8FC',
  band: BAND,
  position: null,
});

interface ShimmerProps {
  base?: string;
  highlight?: string;
  /** How wide the band of light is, and how it moves. */
  band?: number;
  sweepMs?: number;
  easing?: EasingFunction;
}

/** A page that is still loading: one band of light sweeps over all the bones inside. */
export const Shimmer = ({
  base = Colors.lightPurple,
  highlight = '#F2F8FC',
  band = BAND,
  sweepMs = SWEEP_MS,
  easing = Easing.linear,
  children,
}: PropsWithChildren<ShimmerProps>) => {
  const [sweep] = useState(() => new Animated.Value(0));
  // A changed duration or easing stops the loop and starts a new one, so an `easing` function
  // written inline would restart it whenever the caller renders.
  useEffect(() => {
    const loop = Animated.loop(
      Animated.timing(sweep, {
        toValue: 1,
        duration: sweepMs,
        easing,
        useNativeDriver: true,
      }),
    );
    loop.start();
    return () => loop.stop();
  }, [sweep, sweepMs, easing]);
  // The position counts from each bone's own left edge. With a band of 200 and a window of 400 it
  // runs from -200, just out of sight, to 400; a bone 100 wide has light on it only until 100,
  // half of a linear sweep.
  const position = sweep.interpolate({
    inputRange: [0, 1],
    outputRange: [-band, useWindowDimensions().width],
  });
  return (
    <LightContext value={{ base, highlight, band, position }}>
      <View accessible role="progressbar" aria-label="Loading">
        {children}
      </View>
    </LightContext>
  );
};

/** A shape in the place of a text, a picture or a button. */
export const ShimmerBone = ({ style }: { style?: StyleProp<ViewStyle> }) => {
  const { base, highlight, band, position } = useContext(LightContext);
  return (
    <View style={[styles.bone, { backgroundColor: base }, style]}>
      {position ? (
        <Animated.View style={[styles.band, { width: band, transform: [{ translateX: position }] }]}>
          <LinearGradient
            colors={[base, highlight, base]}
            start={{ x: 0, y: 0 }}
            end={{ x: 1, y: 0 }}
            style={StyleSheet.absoluteFill}
          />
        </Animated.View>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  bone: { overflow: 'hidden', borderRadius: 4 },
  band: { position: 'absolute', top: 0, bottom: 0, left: 0 },
});
