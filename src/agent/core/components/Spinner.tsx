import { ActivityIndicator, Text, View } from 'react-native';
import { useTransferStyles } from '@/agent/core/components/transfer/transferStyles';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';

/** Stands in for a part of the screen that is still being read. */
export const Spinner = ({ text }: { text?: string }) => {
  const shared = useTransferStyles();
  return (
    <View
      style={{ flex: 1, alignItems: 'center', justifyContent: 'center', gap: hp(2), paddingVertical: hp(6) }}
    >
      <ActivityIndicator size="large" color={theme.colors.primary} />
      {text ? <Text style={shared.lead}>{text}</Text> : null}
    </View>
  );
};
