import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { whiteCard } from './pageFrame';

/** The card around the rows of a menu, each an `OptionItem`. */
export const OptionMenu = ({ children }: PropsWithChildren) => (
  <View style={styles.card}>
    <View style={styles.rows}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  card: { overflow: 'hidden', ...whiteCard },
  // Each row ends in a line; that of the last one lies outside the card.
  rows: { marginBottom: -1 },
});
