import { Text } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/** Stands in a field whose choices could not be read; a tap reads them again. */
export const RetryLine = ({ what, onRetry }: { what: string; onRetry: () => void }) => {
  const texts = useTexts();
  return (
    <TouchableOpacity role="button" style={{ minHeight: 44, justifyContent: 'center' }} onPress={onRetry}>
      <Text style={texts.error}>{`Couldn't load ${what}. Tap to try again.`}</Text>
    </TouchableOpacity>
  );
};
