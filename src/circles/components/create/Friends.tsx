import { StyleSheet, Text, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { theme } from '@/core/theme/theme';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { type CircleMember, MIN_MEMBERS } from '../../data/circleRecords';
import { SAMPLE_FRIENDS } from '../../data/demoCircles';
import { shared } from '../circleStyles';
import { Avatar } from '../kit/Avatar';
import { round, tovik } from '../kit/tovik';

const { typography } = theme;

const SEAT = hp(5.6);

interface FriendsProps {
  members: CircleMember[];
  isInviting: boolean;
  onInvite: () => void;
}

/** The friends who have joined already, and the button that invites more. */
export const Friends = ({ members, isInviting, onInvite }: FriendsProps) => {
  const isDisabled = isInviting || members.length > SAMPLE_FRIENDS.length;
  const free = Math.max(0, MIN_MEMBERS - members.length);
  return (
    <View style={[shared.card, styles.card]}>
      <View style={styles.people}>
        {members.map(({ name, color }) => (
          <Avatar key={name} name={name} color={color} size={SEAT} />
        ))}
        {Array.from({ length: free }, (_, index) => (
          <View key={index} style={styles.free}>
            <Ionicons name="person-add-outline" size={SEAT * 0.4} color={tovik.dim} />
          </View>
        ))}
      </View>
      <Pressable
        role="button"
        aria-disabled={isDisabled}
        aria-busy={isInviting}
        disabled={isDisabled}
        style={({ pressed }) => [styles.invite, pressed && shared.pressed, isDisabled && styles.disabled]}
        onPress={onInvite}
      >
        <Ionicons name="logo-snapchat" size={hp(2.2)} color={tovik.ink} />
        <Text style={styles.inviteText}>Invite on Snapchat</Text>
      </Pressable>
    </View>
  );
};

const styles = StyleSheet.create({
  card: { gap: 16 },
  people: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  free: { ...round(SEAT), borderWidth: 1.5, borderStyle: 'dashed', borderColor: tovik.dim },
  invite: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 48,
    paddingHorizontal: 16,
    borderRadius: 24,
    backgroundColor: tovik.snap,
  },
  disabled: { opacity: 0.45 },
  inviteText: { flexShrink: 1, color: tovik.ink, fontSize: typography.sizes.md, fontWeight: '800' },
});
