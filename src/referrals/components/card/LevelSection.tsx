/*
 * Draws one titled section of a referral's network, with a row for each person that shows name,
 * day, amount and status. The caller passes entries already sorted into a level; the rows keep the
 * order of that list.
 */
import { Text, View } from 'react-native';
import { Capitals } from '@/platform/Capitals';
import type { DownlineEntry } from '../../data/referralRecords';
import { shownDay } from '../../rules/referralDates';
import { useReferralStyles } from '../useReferralStyles';
import { StatusTag } from './StatusTag';
import { useRewardDetailsStyles } from './useRewardDetailsStyles';

/** The people on one level behind a referral; nothing where there are none. */
export const LevelSection = ({ title, entries }: { title: string; entries: DownlineEntry[] }) => {
  const shared = useReferralStyles();
  const styles = useRewardDetailsStyles();
  // Stands below both hooks because React needs the same hooks on each render, also when a list
  // goes from empty to filled.
  if (entries.length === 0) return null;
  // The key joins id and place, so two entries that share id 7 still differ as "7 0" and "7 1". A
  // missing amount reads +$0.
  return (
    <View style={styles.section}>
      <Capitals role="heading" style={shared.caption}>
        {title}
      </Capitals>
      {entries.map(({ id, downline, created_at, amount, status }, place) => (
        <View key={`${id} ${place}`} style={styles.entry}>
          <View style={styles.names}>
            <Text style={styles.name}>{downline}</Text>
            <Text style={styles.date}>{shownDay(created_at)}</Text>
          </View>
          <View style={styles.entryEnd}>
            <Text style={styles.figureText}>{`+$${amount ?? 0}`}</Text>
            <StatusTag status={status} />
          </View>
        </View>
      ))}
    </View>
  );
};
