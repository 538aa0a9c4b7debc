import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useWhenSeen } from '@/core/navigation/useWhenSeen';
import { hp } from '@/core/theme/size';
import { refreshStaleStores } from '../data/refreshStores';

type StoreScreenProps = Omit<ComponentProps<typeof TransferScreen>, 'titleLines'>;

/**
 * The shell of every screen of stores. Whenever the person comes back to it, all that was read of stores more
 * than a moment ago is read again.
 */
export const StoreScreen = ({ children, ...page }: StoreScreenProps) => {
  useWhenSeen(refreshStaleStores);
  return (
    <TransferScreen titleLines={1} {...page}>
      {page.hasList ? children : <View style={styles.column}>{children}</View>}
    </TransferScreen>
  );
};

const styles = StyleSheet.create({ column: { flexGrow: 1, gap: hp(1.4) } });
