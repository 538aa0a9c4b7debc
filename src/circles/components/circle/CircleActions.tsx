import { useAppNavigation } from '@/core/navigation/hooks';
import type { Circle } from '../../data/circleRecords';
import { circleStore } from '../../data/circleStore';
import { useCircleSend } from '../../hooks/useCircleSend';
import type { useSnapShare } from '../../hooks/useSnapShare';
import { chairCaption, chairOf, potOf, youAreChair, youSent } from '../../rules/circleRules';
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
  const { isSending, send } = useCircleSend();
  const { id, name, amount, status, organizer, inviteCode } = circle;
  const chair = chairOf(circle);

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
  if (status === 'forming')
    return (
      <PrimaryButton
        variant="share"
        title="Invite on Snapchat"
        loading={isSharing}
        onPress={() => void share(`Join ${name} on Tovik`, `/circles/join/${inviteCode}`)}
      />
    );
  if (youAreChair(circle))
    return (
      <PrimaryButton
        title={`See your $${potOf(circle)} pot`}
        icon="trophy"
        onPress={() => navigation.navigate('TovikCircleReceipt', { circleId: id, kind: 'payout' })}
      />
    );
  if (chair && !youSent(circle))
    return (
      <PrimaryButton
        title={`Send $${amount} to @${chair.name}`}
        loading={isSending}
        onPress={() => send(id)}
      />
    );
  return (
    <PrimaryButton
      variant="share"
      title="Share"
      loading={isSharing}
      onPress={() => void share(chair ? chairCaption(circle, chair) : `${name} on Tovik`, `/circles/${id}`)}
    />
  );
};
