import { useState } from 'react';
import type { SliderProps } from './Slider';

/** A browser's own, which also takes fingers and keys. */
export const Slider = ({ label, value, color, disabled, onSlide, onRelease }: SliderProps) => {
  const [held, hold] = useState<number>();
  const release = () => {
    if (held === undefined) return;
    hold(undefined);
    onRelease(held);
  };
  return (
    <input
      type="range"
      aria-label={label}
      min={0}
      max={100}
      step={1}
      value={held ?? value}
      disabled={disabled}
      style={{ flex: 1, minWidth: 0, height: 44, margin: 0, accentColor: color }}
      onChange={(event) => {
        hold(Number(event.target.value));
        onSlide(Number(event.target.value));
      }}
      onPointerUp={release}
      onKeyUp={release}
      onBlur={release}
    />
  );
};
