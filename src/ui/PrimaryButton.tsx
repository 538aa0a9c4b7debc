import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ActionButton, type ActionButtonProps } from './ActionButton';

export type PrimaryButtonProps = ActionButtonProps;

/** The filled main action of a screen or sheet. */
export const PrimaryButton = (props: PrimaryButtonProps) => (
  <ActionButton look={{ ...useStyles(createLook), pressedOpacity: 0.85 }} {...props} />
);

const createLook = themed(({ colors }) => ({
  button: { backgroundColor: colors.primary },
  disabled: { backgroundColor: colors.lightGray, opacity: 0.5 },
  label: { color: colors.white },
}));
