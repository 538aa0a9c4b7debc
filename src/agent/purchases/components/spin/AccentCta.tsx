import { ActivityIndicator, StyleSheet, Text } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import type { IconName } from '@/ui/QSTextButton';
import { CK } from '../kit/colors';

interface AccentCtaProps {
  title: string;
  icon?: IconName;
  busy?: boolean;
  disabled?: boolean;
  /** Takes the room that the row leaves. */
  flex?: boolean;
  onPress: () => void;
}

/** The button that invites to a spin, or to what brings one. */
export const AccentCta = ({
  title,
  icon,
  busy = false,
  disabled = false,
  flex = false,
  onPress,
}: AccentCtaProps) => (
  <Pressable
    role="button"
    aria-busy={busy}
    aria-disabled={disabled}
    disabled={disabled}
    style={({ pressed }) => [
      styles.button,
      flex && styles.flex,
      disabled && !busy && styles.disabled,
      (busy || pressed) && styles.dimmed,
    ]}
    onPress={onPress}
  >
    {busy ? <ActivityIndicator size="small" color={CK.onAccent} /> : null}
    {icon && !busy ? <Ionicons name={icon} size={20} color={CK.onAccent} /> : null}
    <Text style={styles.title}>{title}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: wp(2),
    minHeight: 52,
    paddingHorizontal: wp(6),
    paddingVertical: hp(1.2),
    borderRadius: 14,
    backgroundColor: CK.accent,
  },
  flex: { flex: 1 },
  disabled: { opacity: 0.5 },
  dimmed: { opacity: 0.7 },
  title: { flexShrink: 1, color: CK.onAccent, fontSize: hp(1.9), fontWeight: '700', textAlign: 'center' },
});
