import { StyleSheet } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ActionButton, type ActionButtonProps } from './ActionButton';

export type PrimaryButtonProps = ActionButtonProps;

/**
 * The filled main action of a screen or sheet. As long as it can't be pressed it often says what is missing, so it
 * can be read then too; a button in a colour of its own only turns pale.
 */
export const PrimaryButton = (props: PrimaryButtonProps) => {
  const { waiting, waitingLabel, ...look } = useStyles(createLook);
  const hasOwnColor = Boolean(StyleSheet.flatten(props.buttonStyle)?.backgroundColor);
  const isWaiting = props.disabled && !props.loading && !hasOwnColor;
  return (
    <ActionButton
      look={{
        ...look,
        ...(isWaiting && { disabled: waiting, disabledLabel: waitingLabel }),
        pressedOpacity: 0.85,
      }}
      {...props}
    />
  );
};

const createLook = themed(({ colors }) => ({
  button: { backgroundColor: colors.primary },
  disabled: { backgroundColor: colors.lightGray, opacity: 0.5 },
  label: { color: colors.white },
  waiting: { backgroundColor: colors.border },
  waitingLabel: { color: colors.darkGray },
}));
