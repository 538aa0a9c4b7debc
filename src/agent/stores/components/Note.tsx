import type { PropsWithChildren } from 'react';
import { Text } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp } from '@/core/theme/size';

/** A quiet line of text; centred where it takes the place of a list. */
export const Note = ({ center, children }: PropsWithChildren<{ center?: boolean }>) => {
  const texts = useTexts();
  return (
    <Text style={[texts.note, center && { marginVertical: hp(2.5), textAlign: 'center' }]}>{children}</Text>
  );
};
