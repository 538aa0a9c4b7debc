import type { Circle, CircleMember } from '../data/circleRecords';
import { useCircleSend } from '../hooks/useCircleSend';
import type { useSnapShare } from '../hooks/useSnapShare';
import { PrimaryButton } from './kit/PrimaryButton';

interface InviteButtonProps extends Pick<ReturnType<typeof useSnapShare>, 'isSharing' | 'share'> {
  circle: Circle;
}

/** The button of a circle that still waits for friends. */
export const InviteButton = ({ circle: { name, inviteCode }, isSharing, share }: InviteButtonProps) => (
  <PrimaryButton
    variant="share"
    title="Invite on Snapchat"
    loading={isSharing}
    onPress={() => void share(`Join ${name} on Tovik`, `/circles/join/${inviteCode}`)}
  />
);

interface SendButtonProps {
  circle: Circle;
  chair: CircleMember;
}

/** The button for a person who has not sent to today's chair yet. */
export const SendButton = ({ circle: { id, amount }, chair }: SendButtonProps) => {
  const { isSending, send } = useCircleSend();
  return (
    <PrimaryButton title={`Send $${amount} to @${chair.name}`} loading={isSending} onPress={() => send(id)} />
  );
};
