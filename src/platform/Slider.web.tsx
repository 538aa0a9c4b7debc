/*
 * Lays an invisible range input over a drawn line and thumb: the input takes the pointer and the
 * keys, the drawing follows `shown`. Each change goes to `onSlide`, and the end of the movement to
 * `onRelease` once.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SliderProps } from './Slider';
import { sliderRange } from './sliderRange';

/**
 * The line is inset by half of this on both sides, so at 0% and 100% the thumb ends flush with the
 * box.
 */
const THUMB = 20;

/** A browser's own slider, which also takes fingers and keys, under a line and a thumb in the app's colours. */
export const Slider = ({ label, color, disabled, onSlide, onRelease, ...range }: SliderProps) => {
  const { hasRoom, start, end, place } = sliderRange(range);
  // The value under the user's hand, or undefined when nobody moves it. It goes before `place`, so
  // a value from outside can't pull the thumb away.
  const [held, hold] = useState<number>();
  const shown = held ?? place;
  // The share of the range, not the value itself: from 50 to 150, a value of 75 gives 25%.
  const filled = `${((shown - start) / (end - start)) * 100}%` as const;
  const release = () => {
    // Pointer up, key up and blur can all follow one movement. The first clears `held` and the
    // rest stop here, as does a press that changed nothing.
    if (held === undefined) return;
    hold(undefined);
    onRelease(held);
  };
  return (
    <View style={styles.box}>
      <View style={styles.line}>
        <View style={[styles.filled, { width: filled, backgroundColor: color }]} />
        <View style={[styles.thumb, { left: filled, backgroundColor: color }]} />
      </View>
      <input
        type="range"
        aria-label={label}
        min={start}
        max={end}
        step={1}
        value={shown}
        disabled={disabled || !hasRoom}
        style={{ position: 'absolute', inset: 0, width: '100%', height: '100%', margin: 0, opacity: 0 }}
        onChange={(event) => {
          hold(Number(event.target.value));
          onSlide(Number(event.target.value));
        }}
        onPointerUp={release}
        onKeyUp={release}
        onBlur={release}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  box: { flex: 1, height: 44, justifyContent: 'center' },
  line: { height: 4, marginHorizontal: THUMB / 2, borderRadius: 2, backgroundColor: '#CBD5E1' },
  filled: { height: 4, borderRadius: 2 },
  thumb: {
    position: 'absolute',
    top: 2 - THUMB / 2,
    width: THUMB,
    height: THUMB,
    marginLeft: -THUMB / 2,
    borderRadius: THUMB / 2,
  },
});
