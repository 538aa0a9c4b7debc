import { Text } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { IconName } from '@/ui/QSTextButton';

interface SmallActionProps {
  title: string;
  icon: IconName;
  tone?: 'primary' | 'muted' | 'error';
  disabled?: boolean;
  onPress: () => void;
}

/** A small button for one of the actions on a row of a list. */
export const SmallAction = ({ title, icon, tone = 'primary', disabled, onPress }: SmallActionProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const color = { primary: colors.primary, muted: colors.textMuted, error: colors.error }[tone];
  return (
    <TouchableOpacity
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      style={[styles.action, disabled && styles.disabled]}
      onPress={onPress}
    >
      <Ionicons name={icon} size={hp(2)} color={color} />
      <Text maxFontSizeMultiplier={1.4} style={[styles.title, { color }]}>
        {title}
      </Text>
    </TouchableOpacity>
  );
};

const createStyles = themed(() => ({
  action: { flexDirection: 'row', alignItems: 'center', gap: wp(1.2), minHeight: 44 },
  disabled: { opacity: 0.45 },
  title: { fontSize: hp(1.6), fontWeight: '700' },
}));
