/*
 * Collects a draft in local state and, after a short pause, turns it into a sealed circle in the
 * store. Changes from the form call off a sealing that is under way, while invites only raise the
 * number of friends. Once the circle has been added, its id and seal are kept in state and the
 * sealed view replaces the form.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Form } from '@/ui/Form';
import { CircleHeader } from '../components/CircleHeader';
import { CirclePage } from '../components/CirclePage';
import { shared } from '../components/circleStyles';
import { CircleForm } from '../components/create/CircleForm';
import { Friends } from '../components/create/Friends';
import { type SealedCircle, SealedView } from '../components/create/SealedView';
import { PrimaryButton } from '../components/kit/PrimaryButton';
import { tovik } from '../components/kit/tovik';
import { SeenNote } from '../components/SeenNote';
import { MAX_MEMBERS } from '../data/circleRecords';
import { circleStore } from '../data/circleStore';
import { SAMPLE_FRIENDS } from '../data/demoCircles';
import { useAfterPause } from '../hooks/useAfterPause';
import { useSnapShare } from '../hooks/useSnapShare';
import {
  blockerOf,
  type CircleDraft,
  EMPTY_DRAFT,
  hourLabel,
  membersOf,
  sealCode,
  sealedCircle,
} from '../rules/newCircle';

const { typography } = theme;

/**
 * The time in which the button shows its load and an edit can still call the sealing off.
 */
const SEAL_MS = 900;

/** Sets up a savings circle, and seals the order of its seats. */
export const TovikCircleNew = () => {
  const [draft, setDraft] = useState(EMPTY_DRAFT);
  const [sealed, setSealed] = useState<SealedCircle>();
  const { isSharing, note, share } = useSnapShare();
  // The person's own seat is included, so an empty draft counts one member and two friends make
  // three.
  const members = membersOf(draft);
  const {
    isWaiting: isSealing,
    start: seal,
    stop,
  } = useAfterPause(SEAL_MS, () => {
    // This runs with the draft of the latest render, not the one from the press, so a friend who
    // joins during the pause is sealed in as well. Adding comes first because the sealed view
    // needs the id that it returns.
    const circleId = circleStore.add(sealedCircle(draft));
    setSealed({ circleId, code: sealCode(), seats: members.length, revealHour: draft.revealHour });
  });
  // The first thing that is missing, or undefined when the draft is ready. It serves as the
  // button's title and also disables it: with everything filled in and one friend, the button
  // reads "Waiting for friends (2 of 3 minimum)".
  const blocker = blockerOf(draft);
  const { amount, cadence, revealHour } = draft;
  const isDaily = cadence === 'daily';

  const edit = (change: Partial<CircleDraft>) => {
    // An edit stops the sealing that is under way, so that the circle is sealed as it is shown.
    stop();
    // Merges into the current draft rather than the rendered one, so two changes in the same batch
    // don't undo each other.
    setDraft((current) => ({ ...current, ...change }));
  };

  // A tap while another share is under way ends at the check, so two quick taps bring one friend
  // and not two. The count stops at the number of sample friends or at one below `MAX_MEMBERS`,
  // whichever is lower, since the person fills a seat.
  const invite = async () => {
    const caption = `Join ${draft.name.trim() || 'my circle'} on Tovik`;
    if (!(await share(caption, '/circles/join/NEW'))) return;
    // The friends of this demo accept whatever became of the share.
    setDraft((current) => ({
      ...current,
      invited: Math.min(SAMPLE_FRIENDS.length, MAX_MEMBERS - 1, current.invited + 1),
    }));
  };

  // Has to stay below the hooks, which must run in the same order at each render.
  if (sealed) return <SealedView {...sealed} />;
  // The summary waits for a second member, because the pot of a person alone would be $0. At $5
  // with three members it promises 5 * (3 - 1) = $10.
  return (
    <Form>
      <CirclePage
        header={<CircleHeader title="New circle" />}
        actions={
          <PrimaryButton
            title={blocker ?? 'Seal and start'}
            disabled={Boolean(blocker)}
            loading={isSealing}
            onPress={seal}
          />
        }
      >
        <CircleForm draft={draft} onChange={edit} />
        <View style={styles.group}>
          <Text style={shared.name}>{`Friends (${members.length} of ${MAX_MEMBERS})`}</Text>
          <Friends members={members} isInviting={isSharing} onInvite={() => void invite()} />
        </View>
        <SeenNote note={note} />
        {members.length > 1 ? (
          <Text style={styles.summary}>
            {`Everyone sends $${amount} ${isDaily ? 'a day' : 'a week'}. Each person gets a $${amount * (members.length - 1)} pot once.`}
          </Text>
        ) : null}
        <View style={styles.promise}>
          <Ionicons name="lock-closed" size={hp(2.4)} color={tovik.gold} />
          <Text style={[shared.body, styles.fill]}>
            {`When you seal, the order is shuffled and locked. Nobody, not even you, can change it or see it early. One chair opens each ${isDaily ? 'night' : 'week'} at ${hourLabel(revealHour)}.`}
          </Text>
        </View>
      </CirclePage>
    </Form>
  );
};

const styles = StyleSheet.create({
  group: { gap: 10 },
  fill: { flex: 1 },
  summary: { color: tovik.text, fontSize: typography.sizes.md, fontWeight: '600', lineHeight: hp(2.5) },
  promise: {
    flexDirection: 'row',
    gap: 14,
    padding: 16,
    borderWidth: 1,
    borderColor: tovik.panel,
    borderRadius: 20,
  },
});
