/*
 * Draws a ring that gains a brand-coloured border and dot when on. It handles no press and has no
 * role, so the row around it must supply both.
 */
import { StyleSheet, View } from 'react-native';
import { CK } from '../kit/colors';

interface RadioProps {
  on: boolean;
  brand: string;
}

/** The mark of a row that can be chosen. */
export const Radio = ({ on, brand }: RadioProps) => (
  <View style={[styles.ring, on && { borderColor: brand }]}>
    {on ? <View style={[styles.dot, { backgroundColor: brand }]} /> : null}
  </View>
);

/**
 * Inside its two borders the 22 ring leaves 18, so the dot of 10 has 4 free on each side.
 */
const styles = StyleSheet.create({
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 22,
    height: 22,
    borderWidth: 2,
    borderColor: CK.track,
    borderRadius: 11,
  },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
