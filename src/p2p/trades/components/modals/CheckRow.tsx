/*
 * Draws one row of icon and text that acts as a single check box. It keeps no state: `checked`
 * comes from the parent, and a tap only calls `onToggle`.
 */
import { Text } from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';

interface CheckRowProps {
  label: string;
  checked: boolean;
  /**
   * Gets no new value, so the parent has to flip its own. Until `checked` changes, the row looks
   * the same after a tap.
   */
  onToggle: () => void;
}

/** A statement with a check box; a tap anywhere on the row ticks it. */
export const CheckRow = ({ label, checked, onToggle }: CheckRowProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <Pressable
      role="checkbox"
      aria-checked={checked}
      aria-label={label}
      style={styles.row}
      onPress={onToggle}
    >
      <Ionicons
        name={checked ? 'checkbox' : 'square-outline'}
        size={26}
        color={checked ? colors.primary : colors.lightGray}
      />
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  );
};

/**
 * `flex: 1` lets a long label wrap beside the icon; `minHeight` keeps a one-line row easy to hit.
 */
const createStyles = themed(({ colors, typography }) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48, paddingVertical: 8 },
  label: {
    flex: 1,
    color: colors.text,
    fontSize: typography.sizes.md,
    lineHeight: typography.lineHeights.normal,
  },
}));
