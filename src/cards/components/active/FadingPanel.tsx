/*
 * Keeps its children mounted until their fade-out has ended, by holding `isDrawn` apart from
 * `isShown`.
 */
import { useEffect, useState, type PropsWithChildren } from 'react';
import { Animated } from 'react-native';

const FADE_MS = 300;

/** Fades its children in when they are shown, and out before they go. */
export const FadingPanel = ({ isShown, children }: PropsWithChildren<{ isShown: boolean }>) => {
  const [strength] = useState(() => new Animated.Value(0));
  const [isDrawn, setDrawn] = useState(isShown);
  // Set during the render, so React renders again at once and the children are there when the fade
  // starts.
  if (isShown && !isDrawn) setDrawn(true);
  useEffect(() => {
    const fade = Animated.timing(strength, {
      toValue: isShown ? 1 : 0,
      duration: FADE_MS,
      useNativeDriver: true,
    });
    // A stopped fade reports `finished` as false. Children shown again halfway through their
    // fade-out are therefore not removed.
    fade.start(({ finished }) => {
      if (finished && !isShown) setDrawn(false);
    });
    return () => fade.stop();
  }, [isShown, strength]);
  if (!isDrawn) return null;
  // Coming in, the panel grows with its opacity: at 0.5 the scale is 0.95. Going out, it keeps its
  // full size and only fades.
  const scale = isShown ? strength.interpolate({ inputRange: [0, 1], outputRange: [0.9, 1] }) : 1;
  return (
    <Animated.View
      aria-hidden={!isShown}
      pointerEvents={isShown ? 'auto' : 'none'}
      style={{ opacity: strength, transform: [{ scale }] }}
    >
      {children}
    </Animated.View>
  );
};
