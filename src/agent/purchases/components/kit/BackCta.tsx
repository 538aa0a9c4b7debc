import { StyleSheet, Text } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { CK } from './colors';

export const BackCta = ({ onPress }: { onPress: () => void }) => (
  <Pressable role="button" style={styles.button} onPress={onPress}>
    <Ionicons name="chevron-back" size={18} color={CK.text} />
    <Text style={styles.title}>Back</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    minHeight: 52,
    paddingHorizontal: wp(4),
    borderWidth: 1,
    borderColor: CK.border,
    borderRadius: 14,
    backgroundColor: '#FFFFFF',
  },
  title: { color: CK.text, fontSize: hp(1.8), fontWeight: '600' },
});
