/*
 * Lays a page out as a white card below a coloured head with an optional title and back button.
 * The decoration is drawn first, so the head and the card lie over it, and it is hidden from
 * screen readers. The safe area insets are applied here, at the top of the head and at the bottom
 * of the card, so the children need not add them.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { PropsWithChildren } from 'react';
import { StatusBar, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAppNavigation } from '@/core/navigation/hooks';
import { Colors } from '@/core/theme/Colors';
import { wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ON_PRIMARY_PATTERN, ON_PRIMARY_TINT } from '@/ui/cardTokens';

/**
 * The full height of the head, with the top inset inside it. The back button is centred in what
 * the inset leaves: with an inset of 50 its top is 50 + (110 - 50 - 44) / 2 = 58, so its middle
 * lies at 80, halfway between 50 and 110. The 44 is the button's own height and has to change
 * along with the style.
 */
const HEAD = 110;

interface GradientBackgroundProps {
  title?: string;
  showBackButton?: boolean;
}

/** A page on a white card before the brand's colours. */
export const GradientBackground = ({
  title = '',
  showBackButton = true,
  children,
}: PropsWithChildren<GradientBackgroundProps>) => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { top, bottom } = useSafeAreaInsets();
  return (
    <LinearGradient
      colors={[Colors.purple, '#312E81']}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={styles.page}
    >
      <StatusBar barStyle="light-content" />
      <View aria-hidden style={styles.pattern}>
        <View style={[styles.circle, styles.largeCircle]} />
        <View style={[styles.circle, styles.middleCircle]} />
        <View style={[styles.circle, styles.smallCircle]} />
      </View>
      <View style={[styles.head, { paddingTop: top }]}>
        {title ? (
          <Text role="heading" numberOfLines={1} style={styles.title}>
            {title}
          </Text>
        ) : null}
        {showBackButton ? (
          <TouchableOpacity
            role="button"
            aria-label="Go back"
            style={[styles.back, { top: top + (HEAD - top - 44) / 2 }]}
            onPress={() => {
              // On a page with nothing behind it, the press does nothing instead of sending an
              // action that no navigator can handle.
              if (navigation.canGoBack()) navigation.goBack();
            }}
          >
            <Ionicons name="chevron-back" size={24} color={Colors.white} />
          </TouchableOpacity>
        ) : null}
      </View>
      <View style={[styles.card, { paddingBottom: bottom }]}>{children}</View>
    </LinearGradient>
  );
};

/**
 * The head's side padding of 70 keeps a long title away from the back button, which is positioned
 * absolutely and takes no room in the layout. The card cuts off its content so that the children
 * follow its rounded upper corners.
 */
const createStyles = themed(({ colors, typography, borderRadius }) => ({
  page: { flex: 1 },
  // Cut off here: a browser would scroll the page sideways to what lies beyond its edge.
  pattern: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  circle: { position: 'absolute', borderRadius: borderRadius.full, backgroundColor: ON_PRIMARY_PATTERN },
  largeCircle: { top: -60, right: -50, width: 200, height: 200 },
  middleCircle: { top: 40, left: -70, width: 150, height: 150 },
  smallCircle: { top: -30, left: wp(38), width: 100, height: 100 },
  head: { height: HEAD, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 70 },
  title: {
    color: colors.white,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
  },
  back: {
    position: 'absolute',
    left: wp(5),
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
    backgroundColor: ON_PRIMARY_TINT,
  },
  card: {
    flex: 1,
    overflow: 'hidden',
    borderTopLeftRadius: 28,
    borderTopRightRadius: 28,
    backgroundColor: colors.white,
  },
}));
