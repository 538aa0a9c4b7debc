/*
 * Draws one circle, looked up in the store by the id from the route. The status and the chair of
 * the turn decide which card, warning and lists the page gets. Shares, nudges and a copied invite
 * all report through the same note. Closing keeps a copy of the circle in local state, which from
 * then on takes the place of the store's answer.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { ChairCard } from '../components/ChairCard';
import { CircleActions } from '../components/circle/CircleActions';
import { InviteRow } from '../components/circle/InviteRow';
import { MemberRow } from '../components/circle/MemberRow';
import { Seats } from '../components/circle/Seats';
import { StateCard } from '../components/circle/StateCard';
import { CircleHeader } from '../components/CircleHeader';
import { CirclePage } from '../components/CirclePage';
import { shared } from '../components/circleStyles';
import { GhostButton } from '../components/kit/GhostButton';
import { PurposeEmoji } from '../components/kit/PurposeEmoji';
import { tovik } from '../components/kit/tovik';
import { TovikFlame } from '../components/kit/TovikFlame';
import { PurposeLine } from '../components/PurposeLine';
import { SeenNote } from '../components/SeenNote';
import type { Circle } from '../data/circleRecords';
import { circleStore, useCircleStore } from '../data/circleStore';
import { useSnapShare } from '../hooks/useSnapShare';
import { chairOf, circleWith, youAreChair, youSent } from '../rules/circleRules';

const { typography } = theme;

/**
 * Comes up only when the store has no circles at all, because an unknown id falls back to the
 * first circle there is.
 */
const ClosedCircle = () => {
  const navigation = useAppNavigation();
  return (
    <CirclePage
      isCentered
      actions={
        <GhostButton title="Back to your circles" tone={tovik.gold} onPress={() => navigation.goBack()} />
      }
    >
      <Text role="heading" style={shared.title}>
        This circle is closed
      </Text>
    </CirclePage>
  );
};

const Purpose = ({ circle }: { circle: Circle }) => (
  <View style={styles.purpose}>
    <PurposeEmoji emoji={circle.purposeEmoji} size={hp(2.6)} />
    <PurposeLine circle={circle} hasMembers style={styles.purposeText} />
  </View>
);

interface OpenCircleProps {
  circle: Circle;
  streak: number;
  /**
   * True once the closed copy is on screen. The page's step then reads "closed" instead of the id
   * and status.
   */
  isClosed: boolean;
  onClose: () => void;
}

/**
 * Keeps `note`, `tell` and `nudge` for itself and hands the rest of the share hook, `isSharing`
 * and `share`, to the actions. A nudge goes past the one-at-a-time guard and leaves `isSharing`
 * alone, so several members can be nudged in a row without the main button showing a load.
 */
const OpenCircle = ({ circle, streak, isClosed, onClose }: OpenCircleProps) => {
  const { note, tell, nudge, ...sharing } = useSnapShare();
  const { id, name, status, day, members, sent, late, inviteCode } = circle;
  // Undefined unless the circle is running. It chooses between the chair card and the state card,
  // and takes the chair out of the member list.
  const chair = chairOf(circle);
  // The warning is for someone who still owes this turn's chair, so the chair and a person who has
  // already sent don't get it.
  const isLate = late && chair && !youAreChair(circle) && !youSent(circle);
  // The chair card's key holds the id and the day, so a new day mounts a fresh card instead of
  // carrying over the state of the last one. `hasSent` is undefined outside a running circle,
  // where "has not sent" would mean nothing.
  return (
    <CirclePage
      step={isClosed ? 'closed' : `${id} ${status}`}
      header={
        <CircleHeader title={name} below={<Purpose circle={circle} />}>
          <TovikFlame count={streak} />
        </CircleHeader>
      }
      actions={<CircleActions circle={circle} {...sharing} onClose={onClose} />}
    >
      {chair ? (
        <ChairCard key={`${id} ${day}`} circle={circle} chair={chair} streak={streak} />
      ) : (
        <StateCard circle={circle} />
      )}
      {isLate ? (
        <Text style={styles.late}>
          {"You're late. Send before the grace time runs out to keep your streak and your reliability."}
        </Text>
      ) : null}
      <SeenNote note={note} />
      {status === 'forming' ? null : (
        <>
          <Text role="heading" aria-level={2} style={shared.section}>
            Seats
          </Text>
          <Seats circle={circle} />
        </>
      )}
      <Text role="heading" aria-level={2} style={shared.section}>
        {status === 'running' ? 'Today' : 'Members'}
      </Text>
      <View style={[shared.card, styles.members]}>
        {members
          .filter((member) => member.name !== chair?.name)
          .map((member, index) => (
            <MemberRow
              key={member.name}
              member={member}
              isFirst={index === 0}
              hasSent={status === 'running' ? sent.includes(member.name) : undefined}
              onNudge={() => void nudge(`@${member.name}, the chair is waiting`, `/circles/${id}`)}
            />
          ))}
      </View>
      <InviteRow inviteCode={inviteCode} onCopied={tell} />
    </CirclePage>
  );
};

/** One savings circle. */
export const TovikCircleDemo = () => {
  const navigation = useAppNavigation();
  const { circleId } = useRouteParams<'TovikCircleDemo'>();
  const { circles, streak } = useCircleStore();
  // The circle that was just closed: it is still seen while its screen slides away.
  const [closed, setClosed] = useState<Circle>();
  // The copy wins over the store. Without it, the lookup would no longer find the closed id and
  // the newest circle would flash up during the way back.
  const circle = closed ?? circleWith(circles, circleId);
  if (!circle) return <ClosedCircle />;
  // Sets the copy before the store changes, so that the render which follows the closing already
  // has it.
  const close = () => {
    setClosed(circle);
    circleStore.close(circle.id);
    navigation.goBack();
  };
  return <OpenCircle circle={circle} streak={streak} isClosed={Boolean(closed)} onClose={close} />;
};

const styles = StyleSheet.create({
  purpose: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  purposeText: { color: tovik.mute, fontSize: typography.sizes.sm },
  late: { color: tovik.red, fontSize: typography.sizes.md, lineHeight: hp(2.4), fontWeight: '600' },
  members: { paddingVertical: 4 },
});
