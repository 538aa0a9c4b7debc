import { ActivityIndicator, Text, View } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';

/** Stands in for a part of the screen that is still being read. */
export const Spinner = ({ text }: { text?: string }) => {
  const texts = useTexts();
  return (
    <View
      style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: hp(2), paddingVertical: hp(6) }}
    >
      <ActivityIndicator aria-label="Loading" size="large" color={theme.colors.primary} />
      {text ? <Text style={texts.lead}>{text}</Text> : null}
    </View>
  );
};
