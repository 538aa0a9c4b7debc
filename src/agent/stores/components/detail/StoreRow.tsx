/*
 * Draws a tappable row with an icon, two texts and a chevron, and leaves it to onPress where the
 * tap leads.
 */
import { Text, View } from 'react-native';
import { useCardStyle, type PlaceOnCard } from '@/agent/core/components/cardStyle';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { IconName } from '@/ui/QSTextButton';

/**
 * Partial makes isFirst and isLast optional. Both default to true, so a row given neither is
 * styled as a card of its own; in a group of three, the middle row needs false for both.
 */
interface StoreRowProps extends Partial<PlaceOnCard> {
  icon: IconName;
  title: string;
  body: string;
  onPress: () => void;
}

/** Leads from a store to one of its screens. */
export const StoreRow = ({ icon, title, body, onPress, isFirst = true, isLast = true }: StoreRowProps) => {
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  // useCardStyle is a hook, even though it is called within the JSX, so no early return may be put
  // above it. The row's own styles come second and win where both set the same property.
  return (
    <TouchableOpacity role="button" style={[useCardStyle({ isFirst, isLast }), styles.row]} onPress={onPress}>
      <View style={styles.tile}>
        <Ionicons name={icon} size={hp(2.3)} color={colors.primary} />
      </View>
      <View style={styles.texts}>
        <Text style={styles.title}>{title}</Text>
        <Text style={styles.body}>{body}</Text>
      </View>
      <Ionicons name="chevron-forward" size={hp(2.1)} color={colors.lightGray} />
    </TouchableOpacity>
  );
};

/**
 * The radius of the tile is half its side, 2.3 against 4.6, which makes it round.
 */
const createStyles = themed(({ colors }) => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: wp(3.5),
    minHeight: hp(7.6),
    paddingHorizontal: wp(3.5),
    paddingVertical: hp(1.1),
  },
  tile: {
    width: hp(4.6),
    height: hp(4.6),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: hp(2.3),
    backgroundColor: colors.primaryLight,
  },
  texts: { flex: 1, gap: 2 },
  title: { color: colors.text, fontSize: hp(1.8), fontWeight: '600' },
  body: { color: colors.textMuted, fontSize: legible(hp(1.5)) },
}));
