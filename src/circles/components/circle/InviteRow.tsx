/*
 * Shows a circle's invite code and copies the matching link on a tap. The link is built from the
 * code, the copying is done by the shared hook, and the screen hears of it through onCopied.
 */
import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { CopyButton, type CopyMarks } from '@/ui/CopyButton';
import { useCopyMark } from '@/ui/useCopyMark';
import { snapLink } from '../../data/shareToSnapchat';
import { shared } from '../circleStyles';
import { tovik } from '../kit/tovik';

const SCHEME = /^https?:\/\//i;

interface InviteRowProps {
  inviteCode: string;
  onCopied: (note: string) => void;
}

/** Copies the link to a circle. The screen tells so in a note, so the row itself shows no mark. */
export const InviteRow = ({ inviteCode, onCopied }: InviteRowProps) => {
  const { copy } = useCopyMark();
  // The shortened link is also what gets copied, not just what the note shows.
  const link = snapLink(`/circles/join/${inviteCode}`).replace(SCHEME, '');
  // Tells the screen only when the copy succeeded, and hands the result on to the CopyButton
  // either way.
  const copyAndTell: CopyMarks['copy'] = async (text) => {
    const isDone = await copy(text);
    if (isDone) onCopied(`Invite link copied: ${text}`);
    return isDone;
  };
  return (
    <CopyButton
      what="invite link"
      text={link}
      marks={{ copiedField: undefined, copy: copyAndTell }}
      accessibilityHint={inviteCode}
      style={shared.card}
      icon={() => ({ color: tovik.mute })}
    >
      <View style={styles.row}>
        <Ionicons name="link" size={hp(2.6)} color={tovik.gold} />
        <View style={styles.texts}>
          <Text style={shared.name}>Invite link</Text>
          <Text style={shared.small}>{inviteCode}</Text>
        </View>
      </View>
    </CopyButton>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  texts: { flex: 1, gap: 2 },
});
