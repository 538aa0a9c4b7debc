/*
 * Shows one referred person as a card and, in a bottom sheet, the network behind that person. The
 * card and the sheet read the same activity record, and both take their amounts from
 * referralFigures, so the two agree. The button opens the sheet through a ref and the sheet's
 * header closes it the same way; no open state is kept here. Inside the sheet, the levels are
 * drawn by LevelSection, which leaves out a level without people.
 */
import { useRef } from 'react';
import { Text, View } from 'react-native';
import { Capitals } from '@/platform/Capitals';
import { AppBottomSheet, type BottomSheetHandle } from '@/ui/AppBottomSheet';
import { EmptyState } from '@/ui/EmptyState';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { SheetScrollView } from '@/ui/Sheet';
import { SheetHeader } from '@/ui/SheetHeader';
import type { CardReferralActivity } from '../../data/referralRecords';
import { shownDay } from '../../rules/referralDates';
import { referralFigures } from '../../rules/rewards';
import { useReferralStyles } from '../useReferralStyles';
import { LevelSection } from './LevelSection';
import { StatusTag } from './StatusTag';
import { useRewardDetailsStyles } from './useRewardDetailsStyles';

/**
 * The reached look comes second in the array, so its background and text color replace the muted
 * ones of the plain badge. Without isReached the badge stays muted.
 */
const Badge = ({ text, isReached = false }: { text: string; isReached?: boolean }) => {
  const styles = useRewardDetailsStyles();
  return <Text style={[styles.badge, isReached && styles.reachedBadge]}>{text}</Text>;
};

/**
 * The content of the sheet: three totals on top, then the people of level 2 and level 3.
 */
const Network = ({ activity }: { activity: CardReferralActivity }) => {
  const styles = useRewardDetailsStyles();
  // One call gives both the totals and the lists. The test for an empty network below relies on
  // count being the number 0, not on the lengths of level2 and level3.
  const { count, paid, possibleFromDownlines, level2, level3 } = referralFigures(activity);
  // Labels double as keys and must differ. The first box names its style as undefined so that the
  // three objects have the same shape; its value then keeps the plain color of figureText.
  const boxes = [
    { label: 'Downlines', value: count, style: undefined },
    { label: 'Total Paid', value: paid, style: styles.paid },
    { label: 'Possible Downline Rewards', value: possibleFromDownlines, style: styles.possible },
  ];
  return (
    <SheetScrollView contentContainerStyle={styles.sheet}>
      <View style={styles.boxes}>
        {boxes.map(({ label, value, style }) => (
          <View key={label} style={styles.box}>
            <Text style={styles.boxText}>{label}</Text>
            <Text style={[styles.figureText, style]}>{value}</Text>
          </View>
        ))}
      </View>
      {count === 0 ? (
        <EmptyState
          icon="people-outline"
          title="No network yet"
          subtitle="Whoever joins through this person shows up here"
        />
      ) : null}
      <LevelSection title="Level 2 Referrals" entries={level2} />
      <LevelSection title="Level 3 Referrals" entries={level3} />
    </SheetScrollView>
  );
};

/** Somebody whom the user referred, how far that person has come, and the way to the network behind. */
export const ReferralDetailCard = ({ activity }: { activity: CardReferralActivity }) => {
  const shared = useReferralStyles();
  const styles = useRewardDetailsStyles();
  // Holds null until the sheet has mounted, which is why open and close are called with ?. and do
  // nothing before that.
  const sheet = useRef<BottomSheetHandle>(null);
  const { referee, status, sign_up_date, is_funded, card_applied, card_activated } = activity;
  // The card needs just these two amounts; Network works out the rest from the same record.
  const { possible, paid } = referralFigures(activity);
  // Missing data drops out rather than leaving gaps: without sign_up_date there is no Joined line,
  // and without referee the button has no aria-label of its own, so "of undefined" is never read
  // out. With a referee, the label tells the buttons of several cards apart for a screen reader.
  return (
    <View style={shared.card}>
      <View style={styles.head}>
        <View style={styles.names}>
          <Text style={styles.name}>{referee}</Text>
          {sign_up_date ? <Text style={styles.date}>{`Joined ${shownDay(sign_up_date)}`}</Text> : null}
        </View>
        <StatusTag status={status} />
      </View>
      <View style={styles.badges}>
        <Badge text={is_funded ? 'Verified' : 'Unverified'} isReached={is_funded} />
        <Badge text="Applied" isReached={card_applied} />
        <Badge text={card_activated ? 'Activated' : 'Not Activated'} isReached={card_activated} />
      </View>
      <View style={styles.figures}>
        <View style={styles.figure}>
          <Capitals style={shared.caption}>Possible Reward</Capitals>
          <Text style={styles.figureText}>{possible}</Text>
        </View>
        <View style={styles.figure}>
          <Capitals style={shared.caption}>Paid</Capitals>
          <Text style={[styles.figureText, styles.paid]}>{paid}</Text>
        </View>
      </View>
      <PrimaryButton
        title="Earnings & Network"
        aria-label={referee ? `Earnings & Network of ${referee}` : undefined}
        buttonStyle={styles.open}
        onPress={() => sheet.current?.open()}
      />
      <AppBottomSheet
        ref={sheet}
        headerComponent={<SheetHeader title="Network Performance" onClose={() => sheet.current?.close()} />}
      >
        <Network activity={activity} />
      </AppBottomSheet>
    </View>
  );
};
