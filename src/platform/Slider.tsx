import NativeSlider from '@react-native-community/slider';
import { useState } from 'react';

export interface SliderProps {
  label: string;
  /** A whole number from 0 to 100. */
  value: number;
  color: string;
  disabled?: boolean;
  /** On each move of the finger. */
  onSlide: (value: number) => void;
  /** Once it has let go. */
  onRelease: (value: number) => void;
}

/** A thumb on a line. While a finger holds it, nothing else moves it. */
export const Slider = ({ label, value, color, disabled, onSlide, onRelease }: SliderProps) => {
  const [heldFrom, hold] = useState<number>();
  const [hasMoved, setMoved] = useState(false);
  return (
    <NativeSlider
      accessibilityLabel={label}
      minimumValue={0}
      maximumValue={100}
      step={1}
      value={heldFrom ?? value}
      disabled={disabled}
      minimumTrackTintColor={color}
      thumbTintColor={color}
      style={{ flex: 1, height: 44 }}
      onSlidingStart={() => {
        hold(value);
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
