import NativeSlider from '@react-native-community/slider';
import { useState } from 'react';
import { sliderRange } from './sliderRange';

export interface SliderProps {
  label: string;
  value: number;
  /** The ends of the line, 0 and 100 unless given. The thumb moves in steps of 1, in a long range of more. */
  minimum?: number;
  maximum?: number;
  color: string;
  disabled?: boolean;
  /** Called on each move of the finger. */
  onSlide: (value: number) => void;
  /** Called once the finger has let go. */
  onRelease: (value: number) => void;
}

/** A thumb on a line. While a finger holds it, nothing else moves it. */
export const Slider = ({ label, color, disabled, onSlide, onRelease, ...range }: SliderProps) => {
  const { hasRoom, start, end, place, step } = sliderRange(range);
  const [heldFrom, hold] = useState<number>();
  const [hasMoved, setMoved] = useState(false);
  return (
    <NativeSlider
      accessibilityLabel={label}
      minimumValue={start}
      maximumValue={end}
      step={step}
      value={heldFrom ?? place}
      disabled={disabled || !hasRoom}
      minimumTrackTintColor={color}
      thumbTintColor={color}
      style={{ flex: 1, height: 44 }}
      onSlidingStart={() => {
        hold(place);
        setMoved(false);
      }}
      onValueChange={(next) => {
        setMoved(true);
        onSlide(next);
      }}
      onSlidingComplete={(end) => {
        hold(undefined);
        if (hasMoved) onRelease(end);
      }}
    />
  );
};
