/*
 * Wraps TransferScreen with a one-line title: children of a page with hasList go in directly,
 * others are stacked in a growing column.
 */
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { hp } from '@/core/theme/size';

/**
 * Leaves out titleLines, because the spread after it would override the fixed 1.
 */
type StoreScreenProps = Omit<ComponentProps<typeof TransferScreen>, 'titleLines'>;

/** The shell of every screen of stores. */
export const StoreScreen = ({ children, ...page }: StoreScreenProps) => (
  <TransferScreen titleLines={1} {...page}>
    {page.hasList ? children : <View style={styles.column}>{children}</View>}
  </TransferScreen>
);

const styles = StyleSheet.create({ column: { flexGrow: 1, gap: hp(1.4) } });
