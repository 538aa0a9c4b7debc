import { hp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { PrimaryButton, type PrimaryButtonProps } from '@/ui/PrimaryButton';

/**
 * The main button of a screen of agent mode. As long as it can't be pressed it says what is missing, and can be
 * read.
 */
export const FooterButton = ({ buttonStyle, textStyle, ...button }: PrimaryButtonProps) => {
  const styles = useStyles(createStyles);
  const isWaiting = button.disabled && !button.loading;
  return (
    <PrimaryButton
      {...button}
      buttonStyle={[styles.button, isWaiting && styles.waiting, buttonStyle]}
      textStyle={[isWaiting && styles.waitingText, textStyle]}
    />
  );
};

const createStyles = themed(({ colors }) => ({
  button: { marginVertical: hp(1) },
  waiting: { backgroundColor: colors.border, opacity: 1 },
  waitingText: { color: colors.darkGray },
}));
