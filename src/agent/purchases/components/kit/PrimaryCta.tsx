import { StyleSheet, Text } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import type { IconName } from '@/ui/QSTextButton';
import { CK, useBrand } from './colors';

interface PrimaryCtaProps {
  title: string;
  onPress: () => void;
  disabled?: boolean;
  loading?: boolean;
  icon?: IconName;
  trailing?: IconName;
  /** Takes the room that the row leaves. */
  flex?: boolean;
}

/** The main button of a step. */
export const PrimaryCta = ({
  title,
  onPress,
  disabled = false,
  loading = false,
  icon,
  trailing,
  flex = false,
}: PrimaryCtaProps) => {
  const brand = useBrand();
  const isDisabled = disabled || loading;
  const color = isDisabled ? CK.disabledText : '#FFFFFF';
  return (
    <Pressable
      role="button"
      aria-disabled={isDisabled}
      aria-busy={loading}
      disabled={isDisabled}
      style={({ pressed }) => [
        styles.button,
        flex && styles.flex,
        { backgroundColor: isDisabled ? CK.disabledBg : brand, opacity: pressed ? 0.85 : 1 },
      ]}
      onPress={onPress}
    >
      {icon ? <Ionicons name={icon} size={18} color={color} /> : null}
      <Text style={[styles.title, { color }]}>{loading ? 'Working…' : title}</Text>
      {trailing ? <Ionicons name={trailing} size={18} color={color} /> : null}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: wp(2),
    minHeight: 52,
    paddingHorizontal: wp(4),
    paddingVertical: hp(1.2),
    borderRadius: 14,
  },
  flex: { flex: 1 },
  title: { flexShrink: 1, fontSize: hp(1.9), fontWeight: '700', textAlign: 'center' },
});
