import { useTexts } from '@/agent/core/components/texts';
import { Text, View } from 'react-native';
import { LinkLine } from '@/agent/core/components/LinkLine';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { wp } from '@/core/theme/size';

interface ReadAgainProps {
  /** Names the part that could not be read. */
  text: string;
  onRetry: () => void;
}

/** Stands in for a part of a screen that could not be read, with a button for another try. */
export const ReadAgain = ({ text, onRetry }: ReadAgainProps) => {
  const shared = useTransferStyles();
  const texts = useTexts();
  return (
    <View role="alert" style={[shared.card, { padding: wp(4), paddingBottom: 0 }]}>
      <Text style={texts.lead}>{text}</Text>
      <LinkLine title="Try again" onPress={onRetry} />
    </View>
  );
};
