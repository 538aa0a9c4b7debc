/*
 * Draws the prize wheel and moves it in two stages that share one `turning`. While `spinning` is
 * set without a `landing`, the wheel turns freely; once the parent passes a landing, that turn is
 * halted and a last one brings the chosen segment to the pointer, after which onLanded is called.
 * The result thus comes from outside, and the wheel just shows it.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';
import Svg, { Polygon } from 'react-native-svg';
import { Ionicons } from '@/platform/Ionicons';
import { useTurning } from '@/platform/turning';
import type { Landing } from '../../rules/spinFlow';
import { landingRotation } from '../../rules/spinWheelRules';
import { useBrand } from '../kit/colors';
import { WheelDrawing } from './WheelDrawing';

const FULL_MOTION = { turnMs: 520, landingTurns: 4, landingMs: 3800 };
/** A slow turn, and a short one to land, for people who ask for less motion. */
const REDUCED_MOTION = { turnMs: 1600, landingTurns: 1, landingMs: 700 };

interface SpinWheelProps {
  size: number;
  labels: string[];
  spinning: boolean;
  landing?: Landing;
  /** The segment to highlight. */
  winner?: number;
  onLanded: () => void;
}

/** Turns freely while a spin is under way, then stops with the segment of `landing` under the pointer. */
export const SpinWheel = ({ size, labels, spinning, landing, winner, onLanded }: SpinWheelProps) => {
  const brand = useBrand();
  const { turned, turning } = useTurning();
  const { turnMs, landingTurns, landingMs } = useReducedMotion() ? REDUCED_MOTION : FULL_MOTION;
  // Calls the newest onLanded without making it a dependency, so a parent that passes a new
  // function on each render does not start the landing again.
  const tellLanded = useEffectEvent(onLanded);
  const isFree = spinning && !landing;

  useEffect(() => {
    // Returning halt as the cleanup stops the turn on unmount and when a landing arrives. React
    // runs the cleanups before the new effects, so this halt cannot stop the landing turn that
    // follows.
    if (!isFree) return undefined;
    turning.turn(turnMs);
    return turning.halt;
  }, [isFree, turning, turnMs]);

  useEffect(() => {
    // The effect compares the object, not its idx: the parent has to keep the same landing between
    // renders, or the last turn starts over.
    if (!landing) return undefined;
    // The end depends on the angle that turnTo passes in, so it is given as a function and not as
    // a fixed number.
    const endOf = (angle: number) => landingRotation(angle, landing.idx, landingTurns);
    turning.turnTo(endOf, landingMs, () => tellLanded());
    return turning.halt;
  }, [landing, turning, landingMs, landingTurns]);

  const round = (diameter: number) => ({
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
  });
  // With a size of 300 the box is 300 by 314, the ring 316 across and 8 beyond the wheel on both
  // sides, the hub at top 138 and left 124, and the pointer at left 136, which puts its tip at the
  // centre line. Hub and pointer stand outside the animated view and so keep still.
  return (
    <View aria-hidden style={{ width: size, height: size + POINTER_RISE }}>
      <View style={[styles.ring, round(size + 2 * RING)]} />
      <View style={styles.wheel}>
        <Animated.View renderToHardwareTextureAndroid={spinning} {...turned}>
          <WheelDrawing size={size} labels={labels} winner={winner} />
        </Animated.View>
      </View>
      <View style={[styles.hub, { top: POINTER_RISE + (size - HUB) / 2, left: (size - HUB) / 2 }]}>
        <Ionicons name="gift" size={26} color={brand} />
      </View>
      <Svg width={28} height={22} style={[styles.pointer, { left: size / 2 - 14 }]}>
        <Polygon
          points="2,0 26,0 14,20"
          fill="#FFFFFF"
          stroke="#2B1B0A"
          strokeOpacity={0.15}
          strokeWidth={1}
        />
      </Svg>
    </View>
  );
};

/**
 * The styles below read these while the module loads, so they must stay above them; the component
 * reads them only when it renders.
 */
const POINTER_RISE = 14;
const RING = 8;
const HUB = 52;

/**
 * The shadow settings give the hub its depth on iOS, elevation does so on Android.
 */
const styles = StyleSheet.create({
  ring: {
    position: 'absolute',
    top: POINTER_RISE - RING,
    left: -RING,
    backgroundColor: 'rgba(255,255,255,0.12)',
  },
  wheel: { position: 'absolute', top: POINTER_RISE },
  hub: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    width: HUB,
    height: HUB,
    borderRadius: HUB / 2,
    backgroundColor: '#FFFFFF',
    shadowColor: '#000000',
    shadowOpacity: 0.25,
    shadowRadius: 8,
    shadowOffset: { width: 0, height: 3 },
    elevation: 6,
  },
  pointer: { position: 'absolute', top: 0 },
});
