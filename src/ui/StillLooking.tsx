import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';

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

/** Stands above a button that waits for its answer, and says so when that takes long. */
export const StillLooking = ({
  isBusy,
  text = 'This is taking longer than usual. We are still checking whether it went through.',
}: StillLookingProps) => {
  const styles = useStyles(createStyles);
  return useIsLate(isBusy) ? (
    <Text role="status" style={styles.text}>
      {text}
    </Text>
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
