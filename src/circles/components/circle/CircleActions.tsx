/*
 * Picks the buttons for a circle from its status and the person's part in it. The checks run from
 * top to bottom and the first match wins, so their order decides; sharing is what remains when
 * none applies.
 */
import { useAppNavigation } from '@/core/navigation/hooks';
import type { Circle } from '../../data/circleRecords';
import { circleStore } from '../../data/circleStore';
import type { useSnapShare } from '../../hooks/useSnapShare';
import { chairCaption, chairOf, potOf, youAreChair, youSent } from '../../rules/circleRules';
import { InviteButton, SendButton } from '../ChairButtons';
import { GhostButton } from '../kit/GhostButton';
import { PrimaryButton } from '../kit/PrimaryButton';
import { tovik } from '../kit/tovik';

interface CircleActionsProps extends Pick<ReturnType<typeof useSnapShare>, 'isSharing' | 'share'> {
  circle: Circle;
  onClose: () => void;
}

/** The one thing to do with a circle as it stands. */
export const CircleActions = ({ circle, isSharing, share, onClose }: CircleActionsProps) => {
  const navigation = useAppNavigation();
  const { id, name, status, organizer } = circle;
  const chair = chairOf(circle);

  // Only the organizer may start again or close. Other members of a complete circle fall through
  // to the checks below.
  if (status === 'complete' && organizer)
    return (
      <>
        <PrimaryButton
          title="Reshuffle and go again"
          icon="shuffle"
          onPress={() => circleStore.reshuffle(id)}
        />
        <GhostButton title="Close the circle" tone={tovik.red} onPress={onClose} />
      </>
    );
  if (status === 'forming') return <InviteButton circle={circle} isSharing={isSharing} share={share} />;
  // Must come before the send button, or the chair could be offered to send to their own turn.
  if (youAreChair(circle))
    return (
      <PrimaryButton
        title={`See your $${potOf(circle)} pot`}
        icon="trophy"
        onPress={() => navigation.navigate('TovikCircleReceipt', { circleId: id, kind: 'payout' })}
      />
    );
  // There may be no chair, and the send button needs one for its title.
  if (chair && !youSent(circle)) return <SendButton circle={circle} chair={chair} />;
  // The caption names the chair if there is one, and otherwise just the circle.
  return (
    <PrimaryButton
      variant="share"
      title="Share"
      loading={isSharing}
      onPress={() => void share(chair ? chairCaption(circle, chair) : `${name} on Tovik`, `/circles/${id}`)}
    />
  );
};
