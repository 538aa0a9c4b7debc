import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import { useStoreActivityDetailStyles } from './useStoreActivityDetailStyles';

/** A card of the transfer's page. */
export const DetailSection = ({ title, children }: PropsWithChildren<{ title?: string }>) => {
  const styles = useStoreActivityDetailStyles();
  return (
    <View style={styles.card}>
      {title ? (
        <Text role="heading" aria-level={2} style={styles.section}>
          {title}
        </Text>
      ) : null}
      {children}
    </View>
  );
};
