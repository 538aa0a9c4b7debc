import type { PropsWithChildren } from 'react';
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface HomeSectionProps {
  title: string;
  /** Opens the screen with the whole list, of which the section shows the first rows. */
  onSeeAll?: () => void;
}

export const HomeSection = ({ title, onSeeAll, children }: PropsWithChildren<HomeSectionProps>) => {
  const styles = useStyles(createStyles);
  return (
    <View style={styles.section}>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
        {onSeeAll ? (
          <TouchableOpacity role="button" aria-label={`See all, ${title}`} hitSlop={12} onPress={onSeeAll}>
            <Text style={styles.all}>See all</Text>
          </TouchableOpacity>
        ) : null}
      </View>
      {children}
    </View>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  section: { marginTop: hp(3) },
  head: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginBottom: hp(1),
  },
  title: {
    flexShrink: 1,
    marginRight: wp(3),
    color: colors.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
  },
  all: { color: colors.primary, fontSize: typography.sizes.base, fontWeight: '700' },
}));
