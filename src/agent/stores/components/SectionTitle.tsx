import { Text } from 'react-native';
import { useTexts } from '@/agent/core/components/texts';
import { hp } from '@/core/theme/size';

/** Stands over a group of cards, nearer to them than to what comes before. */
export const SectionTitle = ({ children }: { children: string }) => {
  const texts = useTexts();
  return (
    <Text role="heading" style={[texts.section, { marginTop: hp(1) }]}>
      {children}
    </Text>
  );
};
