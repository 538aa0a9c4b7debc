/*
 * Shows the user's whole card network in three blocks: people per level, events by state, and the
 * reward that each level brings. Counts come from the stats prop, while the rewards are constants
 * of this module. Without stats the layout stays whole and the five counts read UNKNOWN, so
 * nothing jumps when the figures arrive.
 */
import { Text, View } from 'react-native';
import { FactRow } from '@/ui/FactRow';
import type { CardReferralStats } from '../../rules/referralStats';
import { UNKNOWN } from '../../rules/rewards';
import { useReferralStyles } from '../useReferralStyles';
import { useCardReferralsStyles } from './useCardReferralsStyles';

/**
 * Plain text that is not calculated from stats, so a change of the rewards must be made here by
 * hand. The labels serve as React keys too and must stay unique.
 */
const POLICY = [
  ['Direct Referrals (L1)', '$10.00'],
  ['Downline Level 2', '$10.00'],
  ['Downline Level 3', '$5.00'],
] as const;

/**
 * Passed to FactRow as a label, to put a colored dot before the name. The color comes from the
 * caller and is laid over the dot style, which has none.
 */
const State = ({ name, color }: { name: string; color: string }) => {
  const styles = useCardReferralsStyles();
  return (
    <View style={styles.state}>
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text style={styles.stateText}>{name}</Text>
    </View>
  );
};

/** How many stand on each level of the user's network, and what each level brings. */
export const NetworkSummary = ({ stats }: Partial<Pick<CardReferralStats, 'stats'>>) => {
  const shared = useReferralStyles();
  const styles = useCardReferralsStyles();
  // The counts stay undefined while stats is missing. The fallback below uses ??, so a real count
  // of 0 is shown as 0 and not as UNKNOWN.
  const levels = [
    ['Level 1', stats?.direct],
    ['Level 2', stats?.level2],
    ['Level 3', stats?.level3],
  ] as const;
  return (
    <>
      <View style={styles.levels}>
        {levels.map(([label, count]) => (
          <View key={label} style={styles.level}>
            <Text style={styles.levelCount}>{count ?? UNKNOWN}</Text>
            <Text style={styles.levelText}>{label}</Text>
          </View>
        ))}
      </View>
      <View style={[shared.card, styles.rows]}>
        <Text role="heading" style={styles.heading}>
          Event Status
        </Text>
        <FactRow
          line="above"
          label={<State name="Pending" color="#F59E0B" />}
          value={stats?.pending ?? UNKNOWN}
        />
        <FactRow line="above" label={<State name="Paid" color="#10B981" />} value={stats?.paid ?? UNKNOWN} />
      </View>
      <View style={[shared.card, styles.rows]}>
        <Text role="heading" style={styles.heading}>
          Rewards Policy
        </Text>
        {POLICY.map(([label, reward]) => (
          <FactRow key={label} line="above" label={label} value={reward} />
        ))}
      </View>
    </>
  );
};
