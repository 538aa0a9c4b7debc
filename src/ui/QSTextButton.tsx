/*
 * Draws a centred text button with an optional icon before its title, and hands all props it does
 * not use itself to the touchable.
 */
import {
  Text,
  type StyleProp,
  type TextStyle,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface QSTextButtonProps extends TouchableOpacityProps {
  title: string;
  icon?: IconName;
  iconSize?: number;
  /**
   * Applies to the icon alone; without it the icon takes the theme's primary colour, as the title
   * does unless `textStyle` changes it.
   */
  iconColor?: string;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A text link with an optional icon, for light actions. */
export const QSTextButton = ({
  title,
  icon,
  iconSize = 18,
  iconColor,
  buttonStyle,
  textStyle,
  ...surface
}: QSTextButtonProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // The spread comes last, so a caller's `role` or `aria-label` wins. A plain `style` would
  // replace the whole array, base layout included; `buttonStyle` is merged over it instead.
  return (
    <TouchableOpacity role="button" aria-label={title} style={[styles.button, buttonStyle]} {...surface}>
      {icon ? <Ionicons name={icon} size={iconSize} color={iconColor ?? colors.primary} /> : null}
      <Text style={[styles.label, icon && styles.besideIcon, textStyle]}>{title}</Text>
    </TouchableOpacity>
  );
};

const createStyles = themed(({ colors, spacing, typography }) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    marginTop: spacing.sm,
  },
  label: {
    color: colors.primary,
    fontSize: typography.sizes.base,
    fontWeight: typography.weights.semibold,
  },
  besideIcon: { marginLeft: spacing.xs },
}));
