/*
 * Lays a fading "Copied!" tip over the plain copy button. The tip is mounted only while the copy
 * mark reads as copied, and its fade starts on mount, so the mark's time and the animation are
 * built from the same two constants.
 */
import { useEffect, useState } from 'react';
import { Animated, Text, View } from 'react-native';
import { CopyButton as PlainCopyButton } from '@/ui/CopyButton';
import { useCopyMark } from '@/ui/useCopyMark';
import { useStoreActivityDetailStyles } from './useStoreActivityDetailStyles';

const FADE_MS = 200;
const SHOWN_MS = 1000;

const CopiedTip = () => {
  const styles = useStoreActivityDetailStyles();
  const [opacity] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: FADE_MS, useNativeDriver: true });
    const show = Animated.sequence([fade(1), Animated.delay(SHOWN_MS), fade(0)]);
    show.start();
    // Stops the native animation if the tip goes away before the sequence ends.
    return () => show.stop();
  }, [opacity]);
  return (
    <Animated.View style={[styles.tip, { opacity }]}>
      <Text numberOfLines={1} style={styles.tipText}>
        Copied!
      </Text>
    </Animated.View>
  );
};

/** Copies a value, and shows "Copied!" for a moment. */
export const CopyButton = ({ label, text }: { label: string; text: string }) => {
  // 200 + 1000 + 200 = 1400 ms, the full length of the tip's sequence; the two must change
  // together.
  const marks = useCopyMark(FADE_MS + SHOWN_MS + FADE_MS);
  return (
    <View>
      <PlainCopyButton what={label} text={text} marks={marks} />
      {marks.isCopied ? <CopiedTip /> : null}
    </View>
  );
};
