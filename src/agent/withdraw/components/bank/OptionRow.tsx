/*
 * Draws one option with its radio or checkbox icon, a title, and optional text, amount and button.
 * It keeps no state: the caller passes `checked` and decides in `onPress` whether that means
 * choosing or toggling, so the same row serves lists with one choice and single ticks.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';

/**
 * Each pair is ordered off, then on, because the row picks by index: 0 for unchecked, 1 for
 * checked.
 */
const ICONS = {
  radio: ['radio-button-off', 'radio-button-on'],
  checkbox: ['square-outline', 'checkbox'],
} as const;

interface OptionRowProps {
  /**
   * Sets both the icon pair and the role that assistive technology is told.
   */
  role: 'radio' | 'checkbox';
  checked: boolean;
  onPress: () => void;
  title: string;
  text?: string;
  /** A text at the right, such as an amount. */
  value?: string;
  /** A button beside the row, which is no part of the option. */
  action?: ReactNode;
}

/** A line of a group that is chosen, or ticked. */
export const OptionRow = ({ role, checked, onPress, title, text, value, action }: OptionRowProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // The action is a sibling of the pressable area, not a child, so pressing it doesn't also choose
  // the option.
  return (
    <View style={styles.line}>
      <Pressable role={role} aria-checked={checked} style={styles.row} onPress={onPress}>
        <Ionicons
          name={ICONS[role][checked ? 1 : 0]}
          size={hp(2.6)}
          color={checked ? colors.primary : colors.lightGray}
        />
        <View style={styles.texts}>
          <Text style={texts.item}>{title}</Text>
          {text ? <Text style={texts.note}>{text}</Text> : null}
        </View>
        {value ? <Text style={styles.value}>{value}</Text> : null}
      </Pressable>
      {action}
    </View>
  );
};

/**
 * The row takes the width that the action leaves, and grows beyond its minimum height when texts
 * wrap. Equal-width digits keep amounts in neighbouring rows aligned.
 */
const createStyles = themed(({ colors, typography }) => ({
  line: { flexDirection: 'row', alignItems: 'center' },
  row: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: wp(4),
    paddingVertical: hp(1),
  },
  texts: { flex: 1, marginLeft: wp(3) },
  value: {
    flexShrink: 1,
    marginLeft: wp(3),
    color: colors.text,
    fontSize: typography.sizes.base,
    fontWeight: '700',
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
}));
