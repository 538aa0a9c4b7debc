import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { WHITE_CARD } from './cardTokens';

/** The card around the rows of a menu, each an `OptionItem`. */
export const OptionMenu = ({ children }: PropsWithChildren) => (
  <View style={styles.card}>
    <View style={styles.rows}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  card: { overflow: 'hidden', ...WHITE_CARD },
  // Each row ends in a line; that of the last one lies outside the card.
  rows: { marginBottom: -1 },
});
