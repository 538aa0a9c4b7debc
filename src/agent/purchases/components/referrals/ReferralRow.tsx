/*
 * Lays out one referral: name and reward side by side, then a note on when the person joined and
 * whether they have transacted, then a badge if there is a reward status. Dates, sums and status
 * looks come from referralRules, so the row decides only what to leave out.
 */
import { Text, View } from 'react-native';
import { StatusBadge } from '@/agent/core/components/StatusBadge';
import { useTexts } from '@/agent/core/components/texts';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import type { AgentReferral, RewardCurrency } from '../../data/referralRecords';
import { formatSignupDate, referralReward, referralStatus } from '../../rules/referralRules';

interface ReferralRowProps {
  referral: AgentReferral;
  currency: RewardCurrency;
}

/** A person who signed up with the user's link, and the reward for that. */
export const ReferralRow = ({ referral, currency }: ReferralRowProps) => {
  const styles = useStyles(createStyles);
  const texts = useTexts();
  const { referee_name, signup_date, referee_has_transaction, reward_status } = referral;
  // An empty result drops the date from the note, which then reads "Has transacted" instead of
  // "Joined … · Has transacted".
  const joined = formatSignupDate(signup_date);
  const did = referee_has_transaction ? 'Has transacted' : 'No transactions yet';
  return (
    <View style={styles.row}>
      <View style={styles.top}>
        <Text numberOfLines={1} style={[texts.strong, styles.name]}>
          {referee_name || 'Unnamed'}
        </Text>
        <Text style={styles.reward}>{referralReward(referral, currency)}</Text>
      </View>
      <Text style={texts.note}>{joined ? `Joined ${joined} · ${did}` : did}</Text>
      {reward_status ? (
        <View style={styles.badge}>
          <StatusBadge {...referralStatus(reward_status)} />
        </View>
      ) : null}
    </View>
  );
};

/**
 * The name takes the free width and is cut to one line, while the reward stops at 55% so that a
 * long sum cannot squeeze the name out. Digits of equal width keep the sums of neighbouring rows
 * aligned.
 */
const createStyles = themed(({ colors, typography }) => ({
  row: { gap: 3, paddingVertical: hp(1.5) },
  top: { flexDirection: 'row', gap: wp(3) },
  name: { flex: 1 },
  badge: { flexDirection: 'row', marginTop: 4 },
  reward: {
    maxWidth: '55%',
    color: colors.text,
    fontSize: typography.sizes.md,
    fontWeight: '600',
    fontVariant: ['tabular-nums'],
    textAlign: 'right',
  },
}));
