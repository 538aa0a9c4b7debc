/*
 * Dresses `ActionButton` for use on cards. The tone picks a background and a label colour, which
 * go down together in `look`. The three style props are merged with the shared shape, the caller's
 * part last, so that a caller can change one detail and keep the rest.
 */
import { StyleSheet } from 'react-native';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ActionButton, type ActionButtonProps } from './ActionButton';
import { ON_PRIMARY_TINT } from './cardTokens';

interface CardButtonProps extends ActionButtonProps {
  /** "glass" and "white" lie on a coloured card, the others on a white one. */
  tone?: 'light' | 'filled' | 'warning' | 'destructive' | 'glass' | 'white';
}

/** An action on a card; several stand beside each other. */
export const CardButton = ({ tone = 'light', ...button }: CardButtonProps) => {
  // Both tables are keyed by tone, so a new tone needs an entry in each: 'filled', for example,
  // takes `primary` from here and `onPrimary` from the labels.
  const grounds = useStyles(createGrounds);
  const labels = useStyles(createLabels);
  return (
    <ActionButton
      look={{ button: grounds[tone], label: labels[tone], disabled: styles.disabled, pressedOpacity: 0.7 }}
      {...button}
      buttonStyle={[styles.button, button.buttonStyle]}
      textStyle={[styles.text, button.textStyle]}
      iconContainerStyle={[styles.icon, button.iconContainerStyle]}
    />
  );
};

/**
 * The same for every tone and free of theme colours, so it can be a plain style sheet, while the
 * two tables below are made from the theme.
 */
const styles = StyleSheet.create({
  button: {
    minHeight: 46,
    marginVertical: 0,
    paddingVertical: hp(0.8),
    paddingHorizontal: wp(3),
    borderRadius: 14,
  },
  disabled: { opacity: 0.5 },
  text: { fontSize: legible(hp(1.6)), letterSpacing: 0 },
  icon: { marginRight: 6 },
});

const createGrounds = themed(({ colors }) => ({
  light: { backgroundColor: colors.primaryLight },
  filled: { backgroundColor: colors.primary },
  warning: { backgroundColor: colors.warningLight },
  destructive: { backgroundColor: colors.errorLight },
  glass: { backgroundColor: ON_PRIMARY_TINT },
  white: { backgroundColor: colors.white },
}));

const createLabels = themed(({ colors }) => ({
  light: { color: colors.primary },
  filled: { color: colors.onPrimary },
  warning: { color: colors.warnignTextDark },
  destructive: { color: colors.error },
  glass: { color: colors.onPrimary },
  white: { color: colors.primary },
}));
