import type { PropsWithChildren } from 'react';
import { Text } from 'react-native';
import { hp } from '@/core/theme/size';
import { useStoreStyles } from './useStoreStyles';

/** A quiet line of text; in the middle where it stands for a list. */
export const Note = ({ center, children }: PropsWithChildren<{ center?: boolean }>) => {
  const styles = useStoreStyles();
  return (
    <Text style={[styles.muted, center && { marginVertical: hp(2.5), textAlign: 'center' }]}>{children}</Text>
  );
};
