/*
 * Lays out one titled block of a screen: a head line with the title and, at its right, a "See all"
 * link, then the children the caller passes. The link is drawn only if there is a handler for it.
 */
import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useTexts } from './texts';

interface HomeSectionProps {
  title: string;
  /** Opens the screen with the whole list, of which the section shows the first rows. */
  onSeeAll?: () => void;
}

/**
 * The spoken label carries the title, so that "See all, Activity" can be told from the same link
 * in another section.
 */
export const HomeSection = ({ title, onSeeAll, children }: PropsWithChildren<HomeSectionProps>) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text role="heading" style={[texts.section, styles.title]}>
          {title}
        </Text>
        {onSeeAll ? (
          <TouchableOpacity role="button" aria-label={`See all, ${title}`} hitSlop={12} onPress={onSeeAll}>
            <Text style={texts.smallLink}>See all</Text>
          </TouchableOpacity>
        ) : null}
      </View>
      {children}
    </View>
  );
};

/**
 * Texts do not shrink in a row by default in React Native; `flexShrink` makes a long title wrap
 * instead of pushing the link out.
 */
const createStyles = themed(() => ({
  section: { marginTop: hp(3) },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: hp(1),
  },
  title: { flexShrink: 1, marginRight: wp(3) },
}));
