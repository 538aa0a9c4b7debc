/*
 * Renders a tappable row: an icon in a round tile, a title over a line of text, and a chevron. The
 * place of the row on its card goes to `useCardStyle`, and the row's own style is laid over the
 * result, so it wins where both set the same property.
 */
import { Text, View } from 'react-native';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useTexts } from './texts';
import { useCardStyle, type PlaceOnCard } from './cardStyle';

/**
 * Both place flags may be left out and then count as true: a row on its own is first and last at
 * once. A row in the middle of a card needs both passed as false.
 */
interface LinkRowProps extends Partial<PlaceOnCard> {
  icon: IconName;
  title: string;
  text: string;
  /**
   * Left out, the title takes as many lines as it needs.
   */
  titleLines?: number;
  onPress: () => void;
}

/** A row that opens another screen, with a word on what is there. */
export const LinkRow = ({
  icon,
  title,
  text,
  titleLines,
  onPress,
  isFirst = true,
  isLast = true,
}: LinkRowProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <TouchableOpacity role="button" style={[useCardStyle({ isFirst, isLast }), styles.row]} onPress={onPress}>
      <View style={styles.tile}>
        <Ionicons name={icon} size={hp(2.3)} color={colors.primary} />
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={titleLines} style={texts.item}>
          {title}
        </Text>
        <Text style={texts.note}>{text}</Text>
      </View>
      <Ionicons name="chevron-forward" size={hp(2.1)} color={colors.lightGray} />
    </TouchableOpacity>
  );
};

/**
 * The tile is a circle because its radius, hp(2.3), is half its side of hp(4.6). The texts take
 * the width left over, so long ones wrap and the chevron stays at the edge.
 */
const createStyles = themed(({ colors }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: hp(8),
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(1.4),
  },
  tile: {
    width: hp(4.6),
    height: hp(4.6),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: hp(2.3),
    backgroundColor: colors.primaryLight,
  },
  texts: { flex: 1, gap: hp(0.3), marginHorizontal: wp(3.5) },
}));
