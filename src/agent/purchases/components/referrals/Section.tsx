/*
 * Frames its children in a card, below a title row and an introduction. It holds no state and
 * knows nothing of what it frames.
 */
import type { PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';

interface SectionProps {
  title: string;
  text: string;
  /** Stands at the right of the title. */
  beside?: ReactNode;
}

/** A card with a title and an introduction. */
export const Section = ({ title, text, beside, children }: PropsWithChildren<SectionProps>) => {
  const texts = useTexts();
  return (
    <View style={[useCardStyle(), styles.card]}>
      <View style={styles.head}>
        <Text role="heading" style={[texts.section, styles.title]}>
          {title}
        </Text>
        {beside}
      </View>
      <Text style={[texts.note, styles.text]}>{text}</Text>
      {children}
    </View>
  );
};

/**
 * The title's flex takes the free width, which puts `beside` at the right edge and makes a long
 * title wrap instead of pushing it out.
 */
const styles = StyleSheet.create({
  card: { padding: wp(4.5) },
  head: { flexDirection: 'row', alignItems: 'center', gap: wp(3) },
  title: { flex: 1 },
  text: { marginTop: hp(0.5) },
});
