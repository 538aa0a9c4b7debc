/*
 * Draws an `ActionButton` in an outlined look taken from the current theme; the caller's props are
 * spread last, so they win over what is set here.
 */
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ActionButton, type ActionButtonProps } from './ActionButton';

type SecondaryButtonProps = Omit<ActionButtonProps, 'iconContainerStyle' | 'indicatorStyle'>;

/** The outlined second action beside or below a `PrimaryButton`. */
export const SecondaryButton = (props: SecondaryButtonProps) => (
  <ActionButton look={{ ...useStyles(createLook), pressedOpacity: 0.7 }} {...props} />
);

/**
 * The `80` adds an alpha of 128 out of 255, about half, so `colors.primary` has to be a six-digit
 * hex colour.
 */
const createLook = themed(({ colors }) => ({
  button: {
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
  label: { color: colors.text },
  disabledLabel: { color: colors.lightGray },
}));
