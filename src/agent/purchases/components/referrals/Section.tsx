import type { PropsWithChildren, ReactNode } from 'react';
import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';

interface SectionProps {
  title: string;
  text: string;
  /** Stands at the right of the title. */
  beside?: ReactNode;
}

/** A card with a title and an introduction. */
export const Section = ({ title, text, beside, children }: PropsWithChildren<SectionProps>) => {
  const styles = useStyles(createStyles);
  return (
    <View style={[useCardStyle(), styles.card]}>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {beside}
      </View>
      <Text style={styles.text}>{text}</Text>
      {children}
    </View>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  card: { padding: wp(4.5) },
  head: { flexDirection: 'row', alignItems: 'center', gap: wp(3) },
  title: { flex: 1, color: colors.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.lg },
  text: { marginTop: hp(0.5), color: colors.textMuted, fontSize: typography.sizes.base, lineHeight: hp(2.3) },
}));
