import { StyleSheet } from 'react-native';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ActionButton, type ActionButtonProps } from './ActionButton';

export type PrimaryButtonProps = ActionButtonProps;

/**
 * The filled main action of a screen or sheet. As long as it can't be pressed it often says what is missing, so it
 * can be read then too; a button in a colour of its own only turns pale.
 */
export const PrimaryButton = (props: PrimaryButtonProps) => {
  const { pale, paleLabel, ...look } = useStyles(createLook);
  const hasOwnColor = Boolean(StyleSheet.flatten(props.buttonStyle)?.backgroundColor);
  return (
    <ActionButton
      look={{
        ...look,
        ...(!hasOwnColor && { disabled: pale, disabledLabel: paleLabel, spinner: paleLabel.color }),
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
  pale: { backgroundColor: colors.border },
  paleLabel: { color: colors.darkGray },
}));
