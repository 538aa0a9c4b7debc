/*
 * Lists the fields of one sent invite as label and value pairs in a scrolling sheet. Values are
 * shown as they come, dates included, and can be selected for copying.
 */
import { Text, View } from 'react-native';
import { SheetScrollView } from '@/ui/Sheet';
import type { EmailInvite } from '../../data/referralRecords';
import { referralCodeChoice } from '../../rules/invites';
import { useMyInviteStyles } from './useMyInviteStyles';

/** All that is known of an invite, as the server tells it. */
export const InviteDetail = ({ invite }: { invite: EmailInvite }) => {
  const styles = useMyInviteStyles();
  // The order here is the order on the screen, and the labels are the keys. The fallback below
  // uses ||, so an empty message reads N/A just as a missing one does.
  const details = [
    ['Email Invite Sent At', invite.invited_at],
    ['Ref No.', invite.id],
    ['Name', invite.name],
    ['Email', invite.email],
    ['Message', invite.message],
    ['Include Referral Code in Links?', referralCodeChoice(invite)],
    ['Status', invite.status],
  ] as const;
  return (
    <SheetScrollView contentContainerStyle={styles.sheet}>
      {details.map(([label, value]) => (
        <View key={label} style={styles.detail}>
          <Text style={styles.detailLabel}>{label}</Text>
          <Text selectable style={styles.detailValue}>
            {value || 'N/A'}
          </Text>
        </View>
      ))}
    </SheetScrollView>
  );
};
