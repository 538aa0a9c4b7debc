/*
 * Fills the space with a centred message and one button that leads to buying an agent name, which
 * brings a spin. The words are fixed and the parent decides what onGetAgent opens; SpinNotice has
 * the same layout with words from outside.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { AccentCta } from './AccentCta';

/** Shown when no spin is left: tells how to get the next one. */
export const OutOfSpins = ({ onGetAgent }: { onGetAgent: () => void }) => (
  <View style={styles.block}>
    <View style={styles.sign}>
      <Ionicons name="gift-outline" size={44} color="#FFFFFF" />
    </View>
    <Text role="heading" style={styles.title}>
      No spins right now
    </Text>
    <Text style={styles.text}>Each agent name you buy comes with a spin for a free wallet.</Text>
    <AccentCta title="Get an agent" onPress={onGetAgent} />
  </View>
);

/**
 * flexGrow lets the block fill a taller parent, so its content can be centred. The bottom padding
 * lifts that content a little above the middle.
 */
const styles = StyleSheet.create({
  block: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: hp(1.6),
    paddingHorizontal: wp(10),
    paddingBottom: hp(10),
  },
  sign: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 88,
    height: 88,
    marginBottom: hp(0.6),
    borderRadius: 44,
    backgroundColor: 'rgba(255,255,255,0.14)',
  },
  title: { color: '#FFFFFF', fontFamily: 'MontserratBold', fontSize: hp(2.6), textAlign: 'center' },
  text: {
    marginBottom: hp(1),
    color: 'rgba(255,255,255,0.85)',
    fontSize: hp(1.8),
    lineHeight: hp(2.6),
    textAlign: 'center',
  },
});
