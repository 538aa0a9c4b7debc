/*
 * Draws a coloured bar with the icon and name of a card's kind, and the picture of that kind below
 * it. All three are looked up from `cardType` alone.
 */
import { Image, Text, View } from 'react-native';
import { hp, panelHeight, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { getCardDisplayName, getCardIcon, getCardImage } from '../../rules/cardDisplay';

/** The kind of a card over its picture. */
export const CardFace = ({ cardType }: { cardType?: string }) => {
  // `cardType` may be absent, and it is handed on unchanged, so the lookups in `cardDisplay` have
  // to accept `undefined`. The picture is hidden from screen readers because the heading already
  // says its name.
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  return (
    <>
      <View style={styles.header}>
        <Ionicons name={getCardIcon(cardType)} size={hp(3)} color={colors.white} />
        <Text role="heading" style={styles.name}>
          {getCardDisplayName(cardType)}
        </Text>
      </View>
      <View style={[styles.frame, cardType === 'plastic' && styles.upright]}>
        <Image source={getCardImage(cardType)} resizeMode="contain" style={styles.picture} aria-hidden />
      </View>
    </>
  );
};

/**
 * For a plastic card `upright` is laid over `frame` and wins where both set a value: the height
 * goes from `panelHeight(25)` to `panelHeight(45)`, and the 12 above the picture becomes padding
 * instead of margin.
 */
const createStyles = themed(({ colors, spacing, typography, borderRadius }) => ({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.px.sm,
    minHeight: 52,
    paddingHorizontal: spacing.px.lg,
    borderRadius: borderRadius.lg,
    backgroundColor: colors.primary,
  },
  name: {
    flexShrink: 1,
    color: colors.white,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.lg,
    letterSpacing: 1,
  },
  frame: { alignSelf: 'center', width: wp(90), height: panelHeight(25), marginTop: 12 },
  upright: { height: panelHeight(45), marginTop: 0, paddingTop: 12 },
  picture: { width: '100%', height: '100%' },
}));
