/*
 * Renders a text that acts as a button, with its touch area taken from the shared transfer styles.
 */
import { Text } from 'react-native';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useTexts } from './texts';
import { useTransferStyles } from './transfer/transferStyles';

interface LinkLineProps {
  title: string;
  /**
   * Blocks the tap, dims the line to 0.45 opacity and is told to screen readers, so the three
   * cannot disagree.
   */
  disabled?: boolean;
  onPress: () => void;
}

/** A less important action, under the main button or in a form. */
export const LinkLine = ({ title, disabled = false, onPress }: LinkLineProps) => {
  const shared = useTransferStyles();
  const texts = useTexts();
  return (
    <TouchableOpacity
      role="button"
      aria-disabled={disabled}
      disabled={disabled}
      style={[shared.linkArea, disabled && { opacity: 0.45 }]}
      onPress={onPress}
    >
      <Text style={texts.link}>{title}</Text>
    </TouchableOpacity>
  );
};
