/*
 * Draws a pressable menu row with an icon in a round tile, a title, an optional badge and a
 * chevron. The row holds no state: a press goes straight to the caller's onPress. Its place among
 * its neighbours comes in through the PlaceOnCard props, which are passed on untouched to
 * useCardStyle.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { type PlaceOnCard, useCardStyle } from '@/agent/core/components/cardStyle';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/**
 * Extends PlaceOnCard so that a list can tell the row where it stands on the card.
 */
interface MenuItemProps extends PlaceOnCard {
  icon: IconName;
  title: string;
  badge?: ReactNode;
  onPress: () => void;
}

/** A row of the profile's menu. */
export const MenuItem = ({ icon, title, badge, onPress, ...place }: MenuItemProps) => {
  // The style hooks, useCardStyle in the markup included, must run on every render, so no early
  // return belongs ahead of them.
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  return (
    <TouchableOpacity role="button" style={[useCardStyle(place), styles.row]} onPress={onPress}>
      <View style={styles.tile}>
        <Ionicons name={icon} size={hp(2.3)} color={colors.primary} />
      </View>
      <View style={styles.texts}>
        <Text style={[texts.item, styles.title]}>{title}</Text>
        {badge}
      </View>
      <Ionicons name="chevron-forward" size={hp(2.1)} color={colors.lightGray} style={styles.chevron} />
    </TouchableOpacity>
  );
};

/**
 * The tile is round because its radius is half its side: hp(2.3) against hp(4.6). Change the two
 * together.
 */
const createStyles = themed(({ colors }) => ({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: hp(7), paddingHorizontal: wp(3.5) },
  tile: {
    width: hp(4.6),
    height: hp(4.6),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: hp(2.3),
    backgroundColor: colors.primaryLight,
  },
  // Where large texts leave no room beside the title, the badge stands below it.
  texts: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: wp(2),
    rowGap: hp(0.4),
    marginLeft: wp(3.5),
    paddingVertical: hp(1),
  },
  title: { flexShrink: 1 },
  chevron: { marginLeft: wp(2) },
}));
