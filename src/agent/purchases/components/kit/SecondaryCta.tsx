/*
 * Draws an outlined button with an optional icon before its title, in fixed palette colours
 * instead of the brand's. A single flag blocks the press and fades the whole button to half
 * opacity. Screen readers get the label, or the title when no label is passed.
 */
import { StyleSheet, Text } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import type { IconName } from '@/ui/QSTextButton';
import { CK } from './colors';

interface SecondaryCtaProps {
  title: string;
  /** Where the title alone does not tell all. */
  label?: string;
  icon?: IconName;
  /**
   * Reaches Pressable both as its own switch and as aria-disabled, so the state is announced as
   * well as enforced.
   */
  disabled?: boolean;
  onPress: () => void;
}

/** The other way on, beside the main button of a step. */
export const SecondaryCta = ({ title, label, icon, disabled = false, onPress }: SecondaryCtaProps) => (
  <Pressable
    role="button"
    aria-label={label ?? title}
    aria-disabled={disabled}
    disabled={disabled}
    style={[styles.button, disabled && styles.disabled]}
    onPress={onPress}
  >
    {icon ? <Ionicons name={icon} size={18} color={CK.text} /> : null}
    <Text style={styles.title}>{title}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    minHeight: 52,
    paddingHorizontal: wp(4),
    borderWidth: 1,
    borderColor: CK.border,
    borderRadius: 14,
    backgroundColor: '#FFFFFF',
  },
  disabled: { opacity: 0.5 },
  title: { color: CK.text, fontSize: hp(1.8), fontWeight: '600' },
});
