import { useTexts } from '@/agent/core/components/texts';
import { Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { useStoreStyles } from './useStoreStyles';

/** Tells that a store is switched off, and what cannot be done until it is on again. */
export const InactiveNotice = ({ children }: { children: string }) => {
  const styles = useStoreStyles();
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <View style={styles.notice}>
      <Ionicons name="pause-circle-outline" size={hp(2.6)} color={colors.textMuted} />
      <Text style={[texts.note, { flex: 1 }]}>{children}</Text>
    </View>
  );
};
