import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useTexts } from './texts';

/** The largest font scale of the title: up to this, two lines hold the longest one on the smallest phone. */
const LARGEST_TITLE = 1.6;

interface PageTitleProps {
  title: string;
  titleLines?: number;
  icon?: 'chevron-back' | 'arrow-back';
  onBack: () => void;
}

/** The head of a page that was opened from another: the way back and the title. Children stand at its right. */
export const PageTitle = ({
  title,
  titleLines = 2,
  icon = 'chevron-back',
  onBack,
  children,
}: PropsWithChildren<PageTitleProps>) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <View style={styles.header}>
      <TouchableOpacity role="button" aria-label="Back" hitSlop={12} onPress={onBack}>
        <Ionicons name={icon} size={hp(3)} color={colors.text} />
      </TouchableOpacity>
      <Text
        role="heading"
        numberOfLines={titleLines}
        maxFontSizeMultiplier={LARGEST_TITLE}
        style={[texts.subheading, styles.title]}
      >
        {title}
      </Text>
      {children}
    </View>
  );
};

const createStyles = themed(() => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    paddingHorizontal: wp(4),
    paddingVertical: hp(0.8),
  },
  title: { flex: 1, marginLeft: wp(2) },
}));
