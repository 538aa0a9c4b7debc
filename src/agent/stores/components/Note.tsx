import type { PropsWithChildren } from 'react';
import { Text } from 'react-native';
import { hp } from '@/core/theme/size';
import { useStoreStyles } from './useStoreStyles';

/** A quiet line of text; centred where it takes the place of a list. */
export const Note = ({ center, children }: PropsWithChildren<{ center?: boolean }>) => {
  const styles = useStoreStyles();
  return (
    <Text style={[styles.muted, center && { marginVertical: hp(2.5), textAlign: 'center' }]}>{children}</Text>
  );
};
