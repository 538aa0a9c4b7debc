/*
 * Draws a filled button, orange or, as the share variant, in the snap colour. Two flags stop
 * presses but look different: disabled alone dims the ground and changes the colour of the title,
 * while loading keeps the full ground and puts a spinner in place of icon and title. The label on
 * the Pressable keeps the button named while the title is gone.
 */
import { StyleSheet, Text } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { tovik } from './tovik';

const { typography } = theme;

/** 45 % as the last digits of a colour. The title of a button that waits tells for what, and stays readable. */
const DIMMED = '73';

interface PrimaryButtonProps {
  title: string;
  onPress: () => void;
  disabled?: boolean;
  loading?: boolean;
  variant?: 'primary' | 'share';
  /**
   * Left out, it is the logo for share and none for primary; a given icon replaces either.
   */
  icon?: IconName;
}

/** The main action of a screen, or its share to Snapchat. */
export const PrimaryButton = ({
  title,
  onPress,
  disabled = false,
  loading = false,
  variant = 'primary',
  icon = variant === 'share' ? 'logo-snapchat' : undefined,
}: PrimaryButtonProps) => {
  const isDisabled = disabled || loading;
  // Loading outranks disabled: with both set, the button shows the spinner on the full colour, not
  // the dimmed look.
  const isWaiting = disabled && !loading;
  const color = isWaiting ? tovik.text : tovik.ink;
  // Has to be a colour of six hex digits, since DIMMED is added to the string: #112233 would
  // become #11223373.
  const ground = variant === 'share' ? tovik.snap : tovik.orange;
  return (
    <Pressable
      role="button"
      aria-label={title}
      aria-disabled={isDisabled}
      aria-busy={loading}
      disabled={isDisabled}
      style={({ pressed }) => [
        styles.button,
        { backgroundColor: isWaiting ? ground + DIMMED : ground },
        pressed && styles.pressed,
      ]}
      onPress={onPress}
    >
      {loading ? (
        <ActivityIndicator color={tovik.ink} />
      ) : (
        <>
          {icon ? <Ionicons name={icon} size={hp(2.4)} color={color} /> : null}
          <Text style={[styles.title, { color }]}>{title}</Text>
        </>
      )}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 52,
    paddingHorizontal: 20,
    paddingVertical: 10,
    borderRadius: 26,
  },
  pressed: { opacity: 0.85 },
  title: {
    flexShrink: 1,
    fontSize: typography.sizes.lg,
    fontWeight: '800',
    textAlign: 'center',
  },
});
