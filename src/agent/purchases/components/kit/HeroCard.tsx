import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { wp } from '@/core/theme/size';
import { CK, useBrand } from './colors';

/** A card in the brand's colour, for what the screen is about. */
export const HeroCard = ({ children }: PropsWithChildren) => (
  <View style={[styles.card, { backgroundColor: useBrand() }]}>
    <View style={[styles.shape, styles.large]} />
    <View style={[styles.shape, styles.small]} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  card: { overflow: 'hidden', padding: wp(5), borderRadius: 20 },
  shape: { position: 'absolute', borderRadius: 999, pointerEvents: 'none' },
  large: { top: -70, right: -50, width: 180, height: 180, backgroundColor: 'rgba(255,255,255,0.08)' },
  small: { top: 74, right: -14, width: 36, height: 36, backgroundColor: CK.accent },
});
