import type { ReactElement } from 'react';
import {
  StyleSheet,
  Text,
  View,
  type ColorValue,
  type StyleProp,
  type TextStyle,
  type TouchableOpacityProps,
  type ViewStyle,
} from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

export interface ActionButtonProps extends TouchableOpacityProps {
  title: string;
  loading?: boolean;
  /** Shown beside the spinner, instead of the title, for an answer that takes its time. */
  loadingTitle?: string;
  /** The name of an icon, or an icon as it is drawn. */
  icon?: IconName | ReactElement;
  /** Like `icon`, but after the title. */
  trailing?: IconName | ReactElement;
  buttonStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  iconContainerStyle?: StyleProp<ViewStyle>;
  indicatorStyle?: StyleProp<ViewStyle>;
}

/** What makes one kind of button differ from another. */
export interface ButtonLook {
  button: ViewStyle;
  disabled: ViewStyle;
  label: TextStyle;
  disabledLabel?: TextStyle;
  /** The colour of the spinner that replaces the label; the label's own when missing. */
  spinner?: ColorValue;
  pressedOpacity: number;
}

/** What every main button does: it names itself, tells its state, and takes no tap while it is busy. */
export const ActionButton = ({
  look,
  title,
  loading = false,
  loadingTitle,
  disabled = false,
  icon,
  trailing,
  buttonStyle,
  textStyle,
  iconContainerStyle,
  indicatorStyle,
  ...surface
}: ActionButtonProps & { look: ButtonLook }) => {
  const styles = useStyles(createStyles);
  const isDisabled = loading || Boolean(disabled);
  const color =
    StyleSheet.flatten(textStyle)?.color ?? ((isDisabled && look.disabledLabel?.color) || look.label.color);
  const isTold = loading && loadingTitle !== undefined;
  const text = isTold ? loadingTitle : title;
  const isCovered = loading && !isTold;
  const isPale = isDisabled && !isTold;
  const leading = isTold ? <ActivityIndicator size="small" color={look.label.color} /> : icon;
  const draw = (sign: IconName | ReactElement) =>
    typeof sign === 'string' ? <Ionicons name={sign} size={hp(2.1)} color={color} /> : sign;
  return (
    <TouchableOpacity
      role="button"
      aria-label={text}
      aria-busy={loading}
      aria-disabled={isDisabled}
      disabled={isDisabled}
      activeOpacity={isDisabled ? 1 : look.pressedOpacity}
      style={[styles.button, look.button, isPale && look.disabled, buttonStyle]}
      {...surface}
    >
      {leading ? (
        <View style={[styles.icon, iconContainerStyle, isCovered && styles.unseen]}>{draw(leading)}</View>
      ) : null}
      <Text
        style={[
          styles.label,
          look.label,
          isPale && look.disabledLabel,
          textStyle,
          isCovered && styles.unseen,
        ]}
      >
        {text}
      </Text>
      {trailing ? <View style={[styles.trailing, isCovered && styles.unseen]}>{draw(trailing)}</View> : null}
      {isCovered ? (
        <ActivityIndicator
          size="small"
          color={look.spinner ?? look.label.color}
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
  trailing: { marginLeft: wp(2) },
  // Hidden under the spinner, the label keeps its place, and the button its size.
  unseen: { opacity: 0 },
  label: {
    flexShrink: 1,
    fontSize: typography.sizes.lg,
    fontWeight: typography.weights.bold,
    letterSpacing: 0.3,
    textAlign: 'center',
  },
}));
