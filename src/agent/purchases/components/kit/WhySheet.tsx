/*
 * Shows a slide-up panel that sets a raw account number beside the buyer's readable name, then
 * lists three gains. The panel keeps no state: the parent owns its visibility, and the panel's own
 * close, the cross and the "Got it" button all end in the same onClose. The name is only
 * displayed, and the sample account above it is fixed text. Brand colours are applied while
 * rendering, on top of a static stylesheet.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { hp, wp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { SlideUpPanel } from '@/ui/SlideUpPanel';
import { CK, useBrand } from './colors';
import { PrimaryCta } from './PrimaryCta';

const { typography } = theme;

/**
 * Used twice, as the title handed to the panel and as the heading inside the scrolled content, so
 * a change here reaches both.
 */
const TITLE = "A wallet nobody can read doesn't get paid";

/**
 * Pairs of a large value and the small text below it. The value is also the React key, so no two
 * pairs may share one. They stand side by side in equal widths, which means a fourth pair would
 * narrow them all.
 */
const GAINS = [
  ['150+', 'currencies you can receive'],
  ['<5s', 'to settle a payment'],
  ['Forever', 'yours, no subscription'],
];

interface WhySheetProps {
  visible: boolean;
  /**
   * Must make the parent set visible to false, because nothing in here hides the panel by itself.
   */
  onClose: () => void;
  name: string;
}

/** Explains what a readable name is good for. */
export const WhySheet = ({ visible, onClose, name }: WhySheetProps) => {
  // Read in the component and merged inline, since the stylesheet below is built once at module
  // load, where no hook can run.
  const brand = useBrand();
  // Added to a fixed 24 below the content, so the last button clears the system bar: an inset of
  // 34 gives 58, and an inset of 0 still leaves 24.
  const { bottom } = useSafeAreaInsets();
  // With "handled", a tap on a button counts even while a keyboard is open, instead of being spent
  // on closing it. The cross is 36 wide, and its hitSlop of 6 on each side makes the touch area
  // 48. The values shrink to stay on one line and ignore the system font scale, while the small
  // texts may grow by 15 percent at most.
  return (
    <SlideUpPanel isOpen={visible} title={TITLE} hasCloseButton onClose={onClose} style={styles.sheet}>
      <View style={styles.grab} />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, { paddingBottom: bottom + 24 }]}
      >
        <View style={styles.head}>
          <Text role="heading" style={styles.title}>
            {TITLE}
          </Text>
          <Pressable role="button" aria-label="Close" hitSlop={6} style={styles.close} onPress={onClose}>
            <Ionicons name="close" size={20} color={CK.textMuted} />
          </Pressable>
        </View>
        <Text style={styles.text}>
          A name works like a domain for your agent&apos;s wallet. Easy to read, remember and trust.
        </Text>
        <View style={styles.box}>
          <View style={styles.boxHead}>
            <Text style={styles.overline}>WITHOUT A NAME</Text>
            <Text style={[styles.badge, styles.warning]}>One typo, money lost</Text>
          </View>
          <Text numberOfLines={1} style={styles.account}>
            0.0.7654321 <Text style={styles.muted}>or 0x7f3a9b2c8e4d1f6a5b9c3e2d8f…</Text>
          </Text>
        </View>
        <View style={[styles.box, { borderColor: brand, backgroundColor: CK.brandTint }]}>
          <View style={styles.boxHead}>
            <Text style={[styles.overline, { color: brand }]}>WITH YOUR NAME</Text>
            <Text style={[styles.badge, styles.success]}>Easy to pay</Text>
          </View>
          <Text style={[styles.name, { color: brand }]}>{name}</Text>
        </View>
        <View style={styles.gains}>
          {GAINS.map(([value, text]) => (
            <View key={value} style={styles.gain}>
              <Text
                numberOfLines={1}
                adjustsFontSizeToFit
                allowFontScaling={false}
                style={[styles.value, { color: brand }]}
              >
                {value}
              </Text>
              <Text maxFontSizeMultiplier={1.15} style={styles.small}>
                {text}
              </Text>
            </View>
          ))}
        </View>
        <PrimaryCta title="Got it" onPress={onClose} />
      </ScrollView>
    </SlideUpPanel>
  );
};

/**
 * The grab bar and the cross are rounded by half their height, 2 of 4 and 18 of 36. The badge
 * needs its hidden overflow, because a Text may otherwise paint its background past the rounded
 * corners.
 */
const styles = StyleSheet.create({
  sheet: { paddingTop: hp(1.2), borderTopLeftRadius: 24, borderTopRightRadius: 24 },
  grab: { alignSelf: 'center', width: 40, height: 4, borderRadius: 2, backgroundColor: CK.track },
  content: { gap: hp(1.6), paddingHorizontal: wp(5), paddingTop: hp(1.6) },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: wp(3) },
  title: {
    flex: 1,
    color: CK.text,
    fontFamily: 'MontserratBold',
    fontSize: typography.sizes.xl,
    lineHeight: hp(3.1),
  },
  close: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: CK.field,
  },
  text: { color: CK.textMuted, fontSize: typography.sizes.md, lineHeight: hp(2.4) },
  box: {
    gap: hp(1),
    padding: wp(3.5),
    borderWidth: 1,
    borderColor: CK.border,
    borderRadius: 14,
    backgroundColor: CK.unselected,
  },
  boxHead: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: wp(2) },
  overline: {
    flexGrow: 1,
    color: CK.textSubtle,
    fontSize: typography.sizes.sm,
    fontWeight: '700',
    letterSpacing: 0.6,
  },
  badge: {
    overflow: 'hidden',
    paddingHorizontal: wp(2.4),
    paddingVertical: 3,
    borderRadius: 999,
    fontSize: typography.sizes.sm,
    fontWeight: '700',
  },
  warning: { backgroundColor: CK.warningBg, color: CK.warning },
  success: { backgroundColor: CK.successBg, color: CK.success },
  account: { color: CK.text, fontSize: typography.sizes.md },
  muted: { color: CK.textSubtle },
  name: { fontSize: typography.sizes.lg, fontWeight: '700' },
  gains: { flexDirection: 'row', gap: wp(2.5) },
  gain: { flex: 1, gap: 2, padding: wp(3), borderRadius: 14, backgroundColor: CK.bg },
  value: { fontFamily: 'MontserratBold', fontSize: typography.sizes.xl },
  small: { color: CK.textMuted, fontSize: typography.sizes.sm, lineHeight: hp(2) },
});
