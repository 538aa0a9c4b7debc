import type { PropsWithChildren } from 'react';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Pressable } from '@/platform/Pressable';
import { Checkbox } from '@/ui/Checkbox';

interface CheckLineProps {
  /** What a screen reader says for the box. */
  label: string;
  checked: boolean;
  disabled: boolean;
  onChange: (checked: boolean) => void;
}

/** A check box and its text; a tap anywhere on the line turns it. */
export const CheckLine = ({ label, children, ...box }: PropsWithChildren<CheckLineProps>) => {
  const styles = useStyles(createStyles);
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      disabled={box.disabled}
      style={styles.line}
      onPress={() => box.onChange(!box.checked)}
    >
      <Checkbox size="sm" aria-label={label} {...box} />
      {children}
    </Pressable>
  );
};

const createStyles = themed(({ spacing }) => ({
  line: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: spacing.px.sm },
}));
