import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface SmallActionFaceProps {
  title: string;
  icon: IconName;
  tone?: 'primary' | 'muted' | 'error';
}

/** How such an action looks, for one that is more than a button. */
export const SmallActionFace = ({ title, icon, tone = 'primary' }: SmallActionFaceProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const color = { primary: colors.primary, muted: colors.textMuted, error: colors.error }[tone];
  return (
    <View style={styles.face}>
      <Ionicons name={icon} size={hp(2)} color={color} />
      <Text maxFontSizeMultiplier={1.4} style={[styles.title, { color }]}>
        {title}
      </Text>
    </View>
  );
};

interface SmallActionProps extends SmallActionFaceProps {
  /** Names it where the title alone does not tell what it acts on. */
  label?: string;
  disabled?: boolean;
  onPress: () => void;
}

/** A small button for one of the actions on a row of a list. */
export const SmallAction = ({ label, disabled, onPress, ...face }: SmallActionProps) => (
  <TouchableOpacity
    role="button"
    aria-label={label}
    aria-disabled={disabled}
    disabled={disabled}
    style={disabled && { opacity: 0.5 }}
    onPress={onPress}
  >
    <SmallActionFace {...face} />
  </TouchableOpacity>
);

const createStyles = themed(({ typography }) => ({
  face: { flexDirection: 'row', alignItems: 'center', gap: wp(1.2), minHeight: 44 },
  title: { fontSize: typography.sizes.base, fontWeight: '700' },
}));
