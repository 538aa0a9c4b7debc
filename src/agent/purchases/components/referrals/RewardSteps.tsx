/*
 * A card whose head opens and closes a numbered explanation of the referral rewards. The open
 * state lives here, starts closed and is lost when the card unmounts. All the words are fixed:
 * nothing here works out or checks the amounts and the payout day that they quote.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useCardStyle } from '@/agent/core/components/cardStyle';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

/**
 * The order of the entries gives the numbers in the circles. Titles are React keys, and so are the
 * bullets within a step, so neither may repeat. The amounts and the 15th are plain text that has
 * to be changed by hand together with the real rules; RewardsCard names the 15th as well.
 */
const STEPS: { title: string; text: string; bullets?: string[] }[] = [
  {
    title: 'Share your link',
    text: 'Send your link or code to friends, family or your network.',
  },
  {
    title: 'They make a qualifying transaction',
    text: 'Any one of these, in USDq:',
    bullets: [
      'Swap at least 10 USDq in total to another currency',
      'Send at least 20 USDq in total to another account',
      'Move money between their bank and USDq',
    ],
  },
  {
    title: 'You get paid',
    text: 'The reward is queued for the next payout. Rewards are paid on the 15th of every month for the month before.',
  },
];

/** Explains how a referral turns into money, once somebody opens it. */
export const RewardSteps = () => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { colors } = useTheme();
  const [isOpen, setOpen] = useState(false);
  // useCardStyle is a hook although it stands in the markup. That works because this outer View is
  // returned on every render; inside the part that depends on isOpen it would break the order of
  // hooks.
  return (
    <View style={[useCardStyle(), styles.card]}>
      <TouchableOpacity
        role="button"
        aria-expanded={isOpen}
        style={styles.head}
        onPress={() => setOpen(!isOpen)}
      >
        <Text style={[texts.section, styles.heading]}>How rewards work</Text>
        <Ionicons name={isOpen ? 'chevron-up' : 'chevron-down'} size={hp(2.4)} color={colors.textMuted} />
      </TouchableOpacity>
      {isOpen ? (
        <View style={styles.steps}>
          {STEPS.map(({ title, text, bullets = [] }, index) => (
            <View key={title} style={styles.step}>
              <View style={styles.circle}>
                <Text allowFontScaling={false} style={texts.smallLink}>
                  {index + 1}
                </Text>
              </View>
              <View style={styles.texts}>
                <Text style={texts.strong}>{title}</Text>
                <Text style={texts.note}>{text}</Text>
                {bullets.map((bullet) => (
                  <Text key={bullet} style={texts.note}>{`• ${bullet}`}</Text>
                ))}
              </View>
            </View>
          ))}
          <Text style={texts.note}>Only USDq transactions count toward qualifying.</Text>
        </View>
      ) : null}
    </View>
  );
};

/**
 * The heading's flex pushes the chevron to the right edge. The circle has a fixed width of 28 with
 * a radius of half that, which is why its number does not grow with the system font: a scaled one
 * could spill over the edge.
 */
const createStyles = themed(({ colors }) => ({
  card: { paddingHorizontal: wp(4.5) },
  head: { flexDirection: 'row', alignItems: 'center', gap: wp(3), minHeight: 56 },
  heading: { flex: 1 },
  steps: { gap: hp(1.8), paddingBottom: hp(2) },
  step: { flexDirection: 'row', gap: wp(3) },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 28,
    height: 28,
    borderRadius: 14,
    backgroundColor: colors.primaryLight,
  },
  texts: { flex: 1, gap: 3, paddingTop: 3 },
}));
