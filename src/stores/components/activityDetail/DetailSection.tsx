/*
 * Puts its children into the shared card style, under a level-two heading. With no title, or an
 * empty one, the heading is left out and the children stand alone.
 */
import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { Capitals } from '@/platform/Capitals';
import { useStoreActivityDetailStyles } from './useStoreActivityDetailStyles';

/** A card of the transfer's page. */
export const DetailSection = ({ title, children }: PropsWithChildren<{ title?: string }>) => {
  const styles = useStoreActivityDetailStyles();
  return (
    <View style={styles.card}>
      {title ? (
        <Capitals role="heading" aria-level={2} style={styles.section}>
          {title}
        </Capitals>
      ) : null}
      {children}
    </View>
  );
};
