/*
 * Shows the rewards due as one large sum, with three smaller tiles below it. There are three
 * states: loading, loaded, and no summary, which is told as a failed load. The sums go through one
 * helper, so they share symbol and code, and the tiles share a font size taken from their widest
 * sum.
 */
import { Text, View } from 'react-native';
import { UNKNOWN_AMOUNT } from '@/agent/core/rules/formats';
import { hp, legible, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { ON_PRIMARY_TINT } from '@/ui/cardTokens';
import { useFittingSize, widthInEms } from '@/ui/figures';
import { HeroCard, HeroSum, HeroText } from '@/ui/HeroCard';
import type { AgentReferralPage } from '../../data/referralRecords';
import { formatReward } from '../../rules/referralRules';

interface RewardsCardProps {
  /**
   * When this is undefined and isLoading is false, the card says that the rewards could not be
   * loaded.
   */
  summary?: AgentReferralPage;
  isLoading: boolean;
  symbol: string;
  code: string;
}

/** What the user's referrals have brought, and what they can still bring. */
export const RewardsCard = ({ summary, isLoading, symbol, code }: RewardsCardProps) => {
  const styles = useStyles(createStyles);
  const reward = (amount: number) => formatReward(amount, symbol, code);
  // Without a summary this is an empty array rather than an early return, so the sizing hook below
  // still runs on every render.
  const tiles = summary
    ? [
        { label: 'Could still earn', sum: reward(summary.total_possible_reward) },
        { label: 'Paid out', sum: reward(summary.total_paid_reward) },
        { label: 'Per friend', sum: reward(summary.base_reward_local) },
      ]
    : [];
  // All three sums have the same font size, so that the longest one fits.
  const widest = tiles.reduce((wide, { sum }) => (widthInEms(sum) > widthInEms(wide) ? sum : wide), '0');
  // The search for the widest sum starts at '0', which leaves something to measure when there are
  // no tiles.
  const fontSize = legible(useFittingSize(widest, hp(1.9), wp(19)));
  // Loading wins over a summary that is already there: the large sum turns to its waiting form and
  // the tiles go. The sums in the tiles ignore the system font scale because their size was worked
  // out to fit; the labels may grow up to 1.3 times.
  return (
    <HeroCard style={styles.card}>
      <HeroText>Rewards due</HeroText>
      {isLoading ? (
        <HeroSum what="your rewards" note="" />
      ) : (
        <HeroSum
          sum={summary ? reward(summary.total_earned_reward) : UNKNOWN_AMOUNT}
          note={summary ? `${code} · paid on the 15th of every month` : "Couldn't load your rewards"}
        />
      )}
      {tiles.length > 0 && !isLoading ? (
        <View style={styles.tiles}>
          {tiles.map(({ label, sum }) => (
            <View key={label} style={styles.tile}>
              <Text allowFontScaling={false} style={[styles.tileSum, { fontSize }]}>
                {sum}
              </Text>
              <Text maxFontSizeMultiplier={1.3} style={styles.label}>
                {label}
              </Text>
            </View>
          ))}
        </View>
      ) : null}
    </HeroCard>
  );
};

const createStyles = themed(({ colors, typography }) => ({
  // As high as with its sums, so that the page below does not jump when these have been read.
  card: { minHeight: hp(22.3) },
  tiles: { flexDirection: 'row', gap: wp(2), marginTop: hp(2) },
  tile: {
    flex: 1,
    gap: 2,
    paddingHorizontal: wp(2.2),
    paddingVertical: hp(1.2),
    borderRadius: 14,
    backgroundColor: ON_PRIMARY_TINT,
  },
  tileSum: { color: colors.onPrimary, fontFamily: 'MontserratBold' },
  label: { color: colors.onPrimary, fontSize: typography.sizes.sm, opacity: 0.9 },
}));
