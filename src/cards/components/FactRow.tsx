/*
 * Provides a row with a label and its value, and a copy button that can stand behind the value as
 * a child. The row knows nothing of copying; whoever uses it puts the button in and gives it the
 * text. Both take their styles from the same themed set at the end.
 */
import type { ReactNode } from 'react';
import { Text, View, type StyleProp, type TextStyle } from 'react-native';
import { Colors } from '@/core/theme/Colors';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { LABEL_BESIDE, VALUE_BESIDE } from '@/ui/besideEachOther';
import { useCopyMark } from '@/ui/useCopyMark';

const MARK_MS = 2000;

interface CopyButtonProps {
  /**
   * Completes the spoken label, so "card number" gives "Copy card number" and, while the mark is
   * up, "Copied card number".
   */
  what: string;
  /** Without one there is nothing to copy yet. */
  text: string;
  /**
   * Passed on to useCopyMark with the copy; the button itself looks the same either way.
   */
  isSecret?: boolean;
  copiedIcon?: 'checkmark' | 'checkmark-circle';
  onCopied?: () => void;
}

export const CopyButton = ({ what, text, isSecret, copiedIcon = 'checkmark', onCopied }: CopyButtonProps) => {
  const styles = useStyles(createStyles);
  const { isCopied, copy } = useCopyMark(MARK_MS, { isSecret });
  // An empty text greys the icon, and the same test disables the button below, so the look and the
  // behaviour agree.
  const idleColor = text ? Colors.purple : '#ccc';
  return (
    <TouchableOpacity
      role="button"
      aria-label={isCopied ? `Copied ${what}` : `Copy ${what}`}
      aria-disabled={!text}
      disabled={!text}
      style={styles.copy}
      onPress={async () => {
        // The callback waits for the copy and runs only if it reports success, so a caller can
        // confirm it without checking again.
        if (await copy(text)) onCopied?.();
      }}
    >
      <Ionicons
        name={isCopied ? copiedIcon : 'copy-outline'}
        size={20}
        color={isCopied ? 'green' : idleColor}
      />
    </TouchableOpacity>
  );
};

interface FactRowProps {
  label: string;
  labelStyle?: StyleProp<TextStyle>;
  value?: string;
  valueStyle?: StyleProp<TextStyle>;
  numberOfLines?: number;
  /** Stands behind the value. */
  children?: ReactNode;
}

/** One thing that is told of a card, a load or a payment. */
export const FactRow = ({ label, labelStyle, value, valueStyle, numberOfLines, children }: FactRowProps) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <Text style={[styles.label, labelStyle]}>{label}</Text>
      <Text numberOfLines={numberOfLines} style={[styles.value, valueStyle]}>
        {value}
      </Text>
      {children}
    </View>
  );
};

/**
 * The copy button is 44 high. Its negative vertical margins cancel the row's padding, so it does
 * not make the row taller than 48, and the negative right margin moves it outward.
 */
const createStyles = themed(({ colors, spacing, typography }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingVertical: spacing.sm,
    borderBottomWidth: 1,
    borderBottomColor: colors.divider,
  },
  label: { ...LABEL_BESIDE, color: colors.textMuted, fontSize: typography.sizes.base },
  value: {
    ...VALUE_BESIDE,
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  copy: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    marginVertical: -spacing.sm,
    marginRight: -spacing.px.md,
  },
}));
