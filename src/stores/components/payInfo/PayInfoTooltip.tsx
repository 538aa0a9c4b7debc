import { useState, type ReactNode } from 'react';
import { Animated, Text, View } from 'react-native';
import { usePaymentInfoStyles } from './usePaymentInfoStyles';

const FADES_IN_MS = 200;
const RISES_BY = 10;
/** The largest font scale of the bubble: a larger text over the first button would reach under the header. */
const LARGEST = 1.1;

interface PayInfoTooltipProps {
  text: string;
  /** Draws the explained button, which has to report when it is held and when it is let go. */
  children: (held: { onPressIn: () => void; onPressOut: () => void }) => ReactNode;
}

/** Explains a button for as long as it is held down. */
export const PayInfoTooltip = ({ text, children }: PayInfoTooltipProps) => {
  const styles = usePaymentInfoStyles();
  const [progress] = useState(() => new Animated.Value(0));
  const [isShown, setShown] = useState(false);

  const fadeTo = (toValue: number, then?: () => void) =>
    Animated.timing(progress, { toValue, duration: FADES_IN_MS, useNativeDriver: true }).start(
      ({ finished }) => {
        if (finished) then?.();
      },
    );
  const onPressIn = () => {
    setShown(true);
    fadeTo(1);
  };
  const onPressOut = () => fadeTo(0, () => setShown(false));

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [RISES_BY, 0] });
  return (
    <View>
      {isShown ? (
        <Animated.View
          role="tooltip"
          pointerEvents="none"
          style={[styles.tooltip, { opacity: progress, transform: [{ translateY }] }]}
        >
          <View style={styles.bubble}>
            <Text maxFontSizeMultiplier={LARGEST} style={styles.bubbleText}>
              {text}
            </Text>
          </View>
          <View style={styles.arrow} />
        </Animated.View>
      ) : null}
      {children({ onPressIn, onPressOut })}
    </View>
  );
};
