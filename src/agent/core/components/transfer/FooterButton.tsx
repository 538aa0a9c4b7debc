import { hp } from '@/core/theme/size';
import { PrimaryButton, type PrimaryButtonProps } from '@/ui/PrimaryButton';

/** The main button of a screen of agent mode. */
export const FooterButton = ({ buttonStyle, ...button }: PrimaryButtonProps) => (
  <PrimaryButton {...button} buttonStyle={[{ marginVertical: hp(1) }, buttonStyle]} />
);
