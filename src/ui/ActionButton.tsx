import type { ReactNode } from 'react';
import {
  ActivityIndicator,
  StyleSheet,
  Text,
  View,
  type StyleProp,
  type TextStyle,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

export interface ActionButtonProps extends TouchableOpacityProps {
  title: string;
  loading?: boolean;
  icon?: ReactNode;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  iconContainerStyle?: StyleProp<ViewStyle>;
  indicatorStyle?: StyleProp<ViewStyle>;
}

/** What makes one kind of button differ from another. */
interface Look {
  button: ViewStyle;
  disabled: ViewStyle;
  label: TextStyle;
  disabledLabel?: TextStyle;
  pressedOpacity: number;
}

/** What every main button does: it names itself, tells its state, and takes no tap while it is busy. */
export const ActionButton = ({
  look,
  title,
  loading = false,
  disabled = false,
  icon,
  buttonStyle,
  textStyle,
  iconContainerStyle,
  indicatorStyle,
  ...surface
}: ActionButtonProps & { look: Look }) => {
  const styles = useStyles(createStyles);
  const isDisabled = loading || Boolean(disabled);
  return (
    <TouchableOpacity
      role="button"
      aria-label={title}
      aria-busy={loading}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      activeOpacity={isDisabled ? 1 : look.pressedOpacity}
      style={[styles.button, look.button, isDisabled && look.disabled, buttonStyle]}
      {...surface}
    >
      {icon ? <View style={[styles.icon, iconContainerStyle, loading && styles.unseen]}>{icon}</View> : null}
      <Text
        style={[
          styles.label,
          look.label,
          isDisabled && look.disabledLabel,
          textStyle,
          loading && styles.unseen,
        ]}
      >
        {title}
      </Text>
      {loading ? (
        <ActivityIndicator
          size="small"
          color={look.label.color}
          style={[StyleSheet.absoluteFill, indicatorStyle]}
        />
      ) : null}
    </TouchableOpacity>
  );
};

const createStyles = themed(({ borderRadius, typography }) => ({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 48,
    marginVertical: hp(2.5),
    paddingVertical: hp(2),
    paddingHorizontal: wp(4),
    borderRadius: borderRadius.lg,
  },
  icon: { marginRight: wp(2) },
  // The label keeps its place under the spinner, and the button its size.
  unseen: { opacity: 0 },
  label: {
    flexShrink: 1,
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.bold,
    letterSpacing: 0.3,
    textAlign: 'center',
  },
}));
