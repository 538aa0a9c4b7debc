/*
 * Fills the free space with a centred badge, a title and a line of text. One tone picks both the
 * colour of the icon and the paler background of the badge. The block carries the `STATUS` props,
 * as the spinner does.
 */
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { STATUS } from '@/platform/toldAtOnce';
import { useTexts } from './texts';

interface StageMarkProps {
  icon: IconName;
  tone?: 'plain' | 'success' | 'warning' | 'error';
  title: string;
  text: string;
}

/** The state of a deposit, while there is nothing to fill in: a mark, a title and a line. */
export const StageMark = ({ icon, tone = 'plain', title, text }: StageMarkProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  // The theme has no colour named after `plain`, so that tone is mapped to the primary one. The
  // others are looked up by name: `warning` gives `colors.warning`, over a badge in
  // `colors.warningLight`.
  const color = tone === 'plain' ? colors.primary : colors[tone];
  return (
    <View {...STATUS} style={styles.block}>
      <View style={[styles.badge, styles[tone]]}>
        <Ionicons name={icon} size={hp(5)} color={color} />
      </View>
      <Text role="heading" style={[texts.heading, styles.centred]}>
        {title}
      </Text>
      <Text style={[texts.lead, styles.centred]}>{text}</Text>
    </View>
  );
};

/**
 * The four tone names have to stay keys here, because the badge finds its background by
 * `styles[tone]`. Its radius of hp(5) is half its side, which makes it round.
 */
const createStyles = themed(({ colors }) => ({
  block: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: hp(1.5),
    paddingHorizontal: wp(4),
    paddingVertical: hp(3),
  },
  badge: {
    width: hp(10),
    height: hp(10),
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: hp(1),
    borderRadius: hp(5),
  },
  plain: { backgroundColor: colors.primaryLight },
  success: { backgroundColor: colors.successLight },
  warning: { backgroundColor: colors.warningLight },
  error: { backgroundColor: colors.errorLight },
  centred: { textAlign: 'center' },
}));
