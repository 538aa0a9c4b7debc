import { StyleSheet } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ActionButton, type ActionButtonProps, type ButtonLook } from '@/ui/ActionButton';

const { typography } = theme;

export interface CtaProps extends ActionButtonProps {
  /** Whether the button takes the room that the others leave. */
  flex?: boolean;
}

/** A button of the bar under a step, where several stand side by side. */
export const Cta = ({ flex = false, buttonStyle, textStyle, ...button }: CtaProps & { look: ButtonLook }) => (
  <ActionButton
    {...button}
    buttonStyle={[styles.button, flex && styles.flex, buttonStyle]}
    textStyle={[styles.title, textStyle]}
  />
);

/** The second action of a step, beside its main button. */
export const SecondaryCta = (button: CtaProps) => (
  <Cta
    look={{ ...useStyles(createLook), pressedOpacity: 0.7 }}
    iconContainerStyle={styles.nearIcon}
    textStyle={styles.secondary}
    {...button}
  />
);

/** Leads to the step before. */
export const BackCta = (button: Omit<CtaProps, 'title' | 'icon'>) => (
  <SecondaryCta title="Back" icon="chevron-back" {...button} />
);

const styles = StyleSheet.create({
  button: { minHeight: 52, marginVertical: 0, paddingVertical: hp(1.2) },
  flex: { flex: 1 },
  title: { fontSize: typography.sizes.lg, letterSpacing: 0 },
  secondary: { fontSize: typography.sizes.md, fontWeight: '600' },
  nearIcon: { marginRight: 4 },
});

const createLook = themed(({ colors }) => ({
  button: { borderWidth: 1, borderColor: colors.border, backgroundColor: colors.surface },
  disabled: { opacity: 0.5 },
  label: { color: colors.text },
}));
