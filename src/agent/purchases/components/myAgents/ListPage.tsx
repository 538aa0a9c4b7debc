import type { ComponentProps, PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { TransferScreen } from '@/agent/core/components/transfer/TransferScreen';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';

interface ListPageProps extends Pick<ComponentProps<typeof TransferScreen>, 'readings'> {
  title: string;
  subtitle?: string;
  /** Stand at the right of the title. */
  actions?: ReactNode;
  refetch: () => Promise<unknown>;
}

/** A page with cards below each other, which is read again when it is pulled down. */
export const ListPage = ({ actions, refetch, children, ...page }: PropsWithChildren<ListPageProps>) => (
  <TransferScreen {...page} right={actions} onBack={useAppNavigation().goBack} onRefresh={refetch}>
    <View style={styles.column}>{children}</View>
  </TransferScreen>
);

const styles = StyleSheet.create({ column: { flexGrow: 1, gap: hp(1.6) } });
