/*
 * Gives `ActionButton` a compact look for use on cards. Two flags choose among three colour pairs
 * of fill and label, which come from the theme, while the measurements are fixed and shared. All
 * other props go through to `ActionButton`.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ActionButton, type ActionButtonProps } from '@/ui/ActionButton';

interface SmallButtonProps extends Omit<ActionButtonProps, 'icon'> {
  icon?: ComponentProps<typeof Ionicons>['name'];
  /** Filled, for the first of several. */
  isPrimary?: boolean;
  /** For what cannot be taken back. */
  isDestructive?: boolean;
}

/** An action on a card; several stand beside each other. */
export const SmallButton = ({ icon, isPrimary, isDestructive, ...button }: SmallButtonProps) => {
  const looks = useStyles(createLooks);
  // The primary look wins if both flags are set, and neither gives the ghost look. The line below
  // must test the flags in the same order, or the label would get the colour of another fill.
  const filled = isPrimary ? looks.primary : isDestructive ? looks.destructive : looks.ghost;
  const label = isPrimary ? looks.onPrimary : isDestructive ? looks.onDestructive : looks.onGhost;
  // The two style props stand after the spread, or the caller's would replace the compact ones.
  // Within each array the caller's style comes last and so wins. The icon takes its colour from
  // the label style to match the text.
  return (
    <ActionButton
      look={{ button: filled, label, disabled: looks.disabled, pressedOpacity: 0.7 }}
      icon={
        icon ? (
          <View style={styles.icon}>
            <Ionicons name={icon} size={hp(2)} color={label.color} />
          </View>
        ) : undefined
      }
      {...button}
      buttonStyle={[styles.button, button.buttonStyle]}
      textStyle={[styles.text, button.textStyle]}
    />
  );
};

const styles = StyleSheet.create({
  button: { minHeight: 44, marginVertical: 0, paddingVertical: hp(0.8), paddingHorizontal: wp(4) },
  text: { fontSize: hp(1.6), letterSpacing: 0 },
  icon: { marginRight: -wp(0.5) },
});

const createLooks = themed(({ colors }) => ({
  primary: { backgroundColor: colors.primary },
  ghost: { backgroundColor: colors.primaryLight },
  destructive: { backgroundColor: colors.errorLight },
  disabled: { opacity: 0.5 },
  onPrimary: { color: colors.onPrimary },
  onGhost: { color: colors.primary },
  onDestructive: { color: colors.error },
}));
