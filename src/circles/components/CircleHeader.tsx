import type { PropsWithChildren, ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { round, tovik } from './kit/tovik';

const { typography } = theme;

/** The title shares its line with the streak, and grows no further than this with the system's font size. */
const LARGEST_TITLE = 1.4;

interface CircleHeaderProps {
  title: string;
  below?: ReactNode;
}

/** The way back and the title, with the children at the end of the line. */
export const CircleHeader = ({ title, below, children }: PropsWithChildren<CircleHeaderProps>) => {
  const navigation = useAppNavigation();
  return (
    <View style={styles.header}>
      <Pressable role="button" aria-label="Back" style={styles.back} onPress={() => navigation.goBack()}>
        <Ionicons name="chevron-back" size={hp(3)} color={tovik.text} />
      </Pressable>
      <View style={styles.texts}>
        <Text
          role="heading"
          numberOfLines={below ? 1 : 2}
          maxFontSizeMultiplier={LARGEST_TITLE}
          style={styles.title}
        >
          {title}
        </Text>
        {below}
      </View>
      {children}
    </View>
  );
};

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 56,
    paddingLeft: 6,
    paddingRight: 16,
    paddingTop: 10,
    paddingBottom: 4,
  },
  back: round(tovik.tapMin),
  texts: { flex: 1, gap: 4 },
  title: { color: tovik.text, fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
});
