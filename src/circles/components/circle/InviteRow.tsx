import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { useCopyMark } from '@/ui/useCopyMark';
import { snapLink } from '../../data/shareToSnapchat';
import { shared } from '../circleStyles';
import { tovik } from '../kit/tovik';

const SCHEME = /^https?:\/\//i;

interface InviteRowProps {
  inviteCode: string;
  onCopied: (note: string) => void;
}

/** Copies the link to a circle. */
export const InviteRow = ({ inviteCode, onCopied }: InviteRowProps) => {
  const { copy } = useCopyMark();
  const copyLink = async () => {
    const link = snapLink(`/circles/join/${inviteCode}`).replace(SCHEME, '');
    if (await copy(link)) onCopied(`Invite link copied: ${link}`);
  };
  return (
    <Pressable
      role="button"
      style={({ pressed }) => [shared.card, styles.row, pressed && shared.pressed]}
      onPress={() => void copyLink()}
    >
      <Ionicons name="link" size={hp(2.6)} color={tovik.gold} />
      <View style={styles.texts}>
        <Text style={shared.name}>Invite link</Text>
        <Text style={shared.small}>{inviteCode}</Text>
      </View>
      <Ionicons name="copy-outline" size={hp(2.4)} color={tovik.mute} />
    </Pressable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  texts: { flex: 1, gap: 2 },
});
