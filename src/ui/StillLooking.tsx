import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { STATUS } from '@/platform/toldAtOnce';
import { useFocusFor } from './FormScrollView';

const LATE_AFTER_MS = 5000;
/** By then a request has ended, with or without an answer: nobody has to wait on the screen any more. */
export const ANSWERED_WITHIN_MS = 12_000;

/** Whether something that was asked for takes longer than people expect: its answer may be lost by then. */
export const useIsLate = (isBusy: boolean, afterMs = LATE_AFTER_MS): boolean => {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isBusy) return undefined;
    const timer = setTimeout(() => setLate(true), afterMs);
    return () => {
      clearTimeout(timer);
      setLate(false);
    };
  }, [isBusy, afterMs]);
  return isBusy && isLate;
};

interface StillLookingProps {
  isBusy: boolean;
  text?: string;
}

/** Stands below a button that waits for its answer. When that takes long it says so, and comes into sight. */
export const StillLooking = ({
  isBusy,
  text = 'This is taking longer than usual. We are still waiting for an answer.',
}: StillLookingProps) => {
  const styles = useStyles(createStyles);
  const isLate = useIsLate(isBusy);
  const { whole } = useFocusFor(isLate ? text : undefined);
  return isLate ? (
    <View ref={whole} {...STATUS}>
      <Text style={styles.text}>{text}</Text>
    </View>
  ) : null;
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  text: {
    marginVertical: spacing.sm,
    color: colors.textMuted,
    fontSize: typography.sizes.base,
    lineHeight: typography.lineHeights.normal,
    textAlign: 'center',
  },
}));
