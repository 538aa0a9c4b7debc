import { useTexts } from './texts';
import { Text } from 'react-native';
import { useTransferStyles } from './transfer/transferStyles';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/** A less important action, under the main button or in a form. */
export const LinkLine = ({ title, onPress }: { title: string; onPress: () => void }) => {
  const shared = useTransferStyles();
  const texts = useTexts();
  return (
    <TouchableOpacity role="button" style={shared.linkArea} onPress={onPress}>
      <Text style={texts.link}>{title}</Text>
    </TouchableOpacity>
  );
};
