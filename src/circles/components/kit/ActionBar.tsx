import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

/** Holds the buttons at the foot of a screen. */
export const ActionBar = ({ children }: PropsWithChildren) => <View style={styles.bar}>{children}</View>;

const styles = StyleSheet.create({ bar: { gap: 4, paddingHorizontal: 16, paddingTop: 8 } });
