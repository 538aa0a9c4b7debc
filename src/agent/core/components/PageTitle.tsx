import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useTexts } from './texts';

/**
 * The largest font scales of the title: up to the first, two lines hold the longest one on the smallest phone;
 * the second is for a title with a line below it or buttons beside it.
 */
const LARGEST_TITLE = 1.6;
export const LARGEST_BESIDE = 1.2;

interface PageTitleProps {
  title: string;
  /** Stands below the title, which then has one line; an empty one as long as there is nothing to say. */
  subtitle?: string;
  titleLines?: number;
  icon?: 'chevron-back' | 'arrow-back';
  onBack: () => void;
}

/** The head of a page that was opened from another: the way back and the title. Children stand at its right. */
export const PageTitle = ({
  title,
  subtitle,
  titleLines = subtitle === undefined ? 2 : 1,
  icon = 'chevron-back',
  onBack,
  children,
}: PropsWithChildren<PageTitleProps>) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const largest = subtitle === undefined ? LARGEST_TITLE : LARGEST_BESIDE;
  return (
    <View style={styles.header}>
      <TouchableOpacity role="button" aria-label="Back" hitSlop={12} onPress={onBack}>
        <Ionicons name={icon} size={hp(3)} color={colors.text} />
      </TouchableOpacity>
      <View style={styles.titles}>
        <Text
          role="heading"
          numberOfLines={titleLines}
          maxFontSizeMultiplier={largest}
          style={texts.subheading}
        >
          {title}
        </Text>
        {subtitle ? (
          <Text numberOfLines={1} maxFontSizeMultiplier={largest} style={texts.small}>
            {subtitle}
          </Text>
        ) : null}
      </View>
      {children}
    </View>
  );
};

const createStyles = themed(() => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    // As high with buttons beside the title as without.
    minHeight: 52,
    paddingHorizontal: wp(4),
    paddingVertical: 4,
  },
  titles: { flex: 1, marginLeft: wp(2) },
}));
