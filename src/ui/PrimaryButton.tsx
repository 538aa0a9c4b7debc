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

export interface PrimaryButtonProps extends TouchableOpacityProps {
  title: string;
  loading?: boolean;
  icon?: ReactNode;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  iconContainerStyle?: StyleProp<ViewStyle>;
  indicatorStyle?: StyleProp<ViewStyle>;
}

/** The filled main action of a screen or sheet. */
export const PrimaryButton = ({
  title,
  loading = false,
  disabled = false,
  icon,
  buttonStyle,
  textStyle,
  iconContainerStyle,
  indicatorStyle,
  ...surface
}: PrimaryButtonProps) => {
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
      activeOpacity={isDisabled ? 1 : 0.85}
      style={[styles.button, isDisabled && styles.disabled, buttonStyle]}
      {...surface}
    >
      {loading ? (
        <ActivityIndicator size="small" color={colors.white} style={indicatorStyle} />
      ) : (
        <>
          {icon ? <View style={[styles.icon, iconContainerStyle]}>{icon}</View> : null}
          <Text style={[styles.label, textStyle]}>{title}</Text>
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
    backgroundColor: colors.primary,
  },
  disabled: { backgroundColor: colors.lightGray, opacity: 0.5 },
  icon: { marginRight: wp(2) },
  label: {
    color: colors.white,
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.bold,
    letterSpacing: 0.3,
    textAlign: 'center' as const,
  },
});
