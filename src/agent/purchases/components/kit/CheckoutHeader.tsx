/*
 * Draws the top row of the checkout, a round back button beside a fixed title. Where the button
 * leads is up to the caller through onBack.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { CK } from './colors';

const { typography } = theme;

/**
 * The button holds only an icon, so it needs the label for a screen reader to name it.
 */
export const CheckoutHeader = ({ onBack }: { onBack: () => void }) => (
  <View style={styles.header}>
    <Pressable role="button" aria-label="Back" style={styles.back} onPress={onBack}>
      <Ionicons name="arrow-back" size={20} color={CK.text} />
    </Pressable>
    <Text role="heading" style={styles.title}>
      Get an agent
    </Text>
  </View>
);

/**
 * A radius of 22 on a square of 44 makes the button a circle; change the two together.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3),
    paddingHorizontal: wp(5),
    paddingVertical: hp(1),
  },
  back: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 44,
    height: 44,
    borderWidth: 1,
    borderColor: CK.border,
    borderRadius: 22,
    backgroundColor: '#FFFFFF',
  },
  title: { flex: 1, color: CK.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
});
