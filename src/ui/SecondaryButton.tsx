import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  Text,
  View,
  type StyleProp,
  type TextStyle,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native';
import { hp, wp } from '@/core/theme/size';
import type { Theme } from '@/core/theme/theme';
import { useStyles, useTheme } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface SecondaryButtonProps extends TouchableOpacityProps {
  title: string;
  loading?: boolean;
  icon?: ReactNode;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The outlined second action beside or below a `PrimaryButton`. */
export const SecondaryButton = ({
  title,
  loading = false,
  disabled = false,
  icon,
  buttonStyle,
  textStyle,
  ...surface
}: SecondaryButtonProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const isDisabled = loading || Boolean(disabled);
  return (
    <TouchableOpacity
      role="button"
      aria-label={title}
      aria-busy={loading}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      activeOpacity={isDisabled ? 1 : 0.7}
      style={[styles.button, isDisabled && styles.disabled, buttonStyle]}
      {...surface}
    >
      {loading ? (
        <ActivityIndicator size="small" color={colors.text} />
      ) : (
        <>
          {icon ? <View style={styles.icon}>{icon}</View> : null}
          <Text style={[styles.label, isDisabled && styles.disabledLabel, textStyle]}>{title}</Text>
        </>
      )}
    </TouchableOpacity>
  );
};

const createStyles = ({ colors, borderRadius, typography }: Theme) => ({
  button: {
    flexDirection: 'row' as const,
    alignItems: 'center' as const,
    justifyContent: 'center' as const,
    minHeight: 48,
    marginVertical: hp(2.5),
    paddingVertical: hp(2),
    paddingHorizontal: wp(4),
    borderRadius: borderRadius.lg,
    borderWidth: 1.5,
    borderColor: `${colors.primary}80`,
    backgroundColor: colors.white,
    shadowColor: colors.primary,
    shadowOffset: { width: 0, height: 2 },
    shadowOpacity: 0.1,
    shadowRadius: 4,
    elevation: 2,
  },
  disabled: { borderColor: colors.lightGray, opacity: 0.5 },
  icon: { marginRight: wp(2) },
  label: {
    color: colors.text,
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.bold,
    letterSpacing: 0.3,
    textAlign: 'center' as const,
  },
  disabledLabel: { color: colors.lightGray },
});
