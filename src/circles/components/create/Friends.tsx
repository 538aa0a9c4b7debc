/*
 * Shows who has joined a circle, the seats still free up to the minimum, and the invite button. It
 * is driven by props alone: the caller supplies the members and says when an invitation is under
 * way, which makes the button busy.
 */
import { StyleSheet, View } from 'react-native';
import { hp } from '@/core/theme/size';
import { Ionicons } from '@/platform/Ionicons';
import { type CircleMember, MIN_MEMBERS } from '../../data/circleRecords';
import { SAMPLE_FRIENDS } from '../../data/demoCircles';
import { shared } from '../circleStyles';
import { Avatar } from '../kit/Avatar';
import { PrimaryButton } from '../kit/PrimaryButton';
import { round, tovik } from '../kit/tovik';

const SEAT = hp(5.6);

interface FriendsProps {
  /**
   * Names serve as React keys below, so no two members may share one.
   */
  members: CircleMember[];
  isInviting: boolean;
  onInvite: () => void;
}

/** The friends who have joined already, and the button that invites more. */
export const Friends = ({ members, isInviting, onInvite }: FriendsProps) => {
  // With a minimum of 3, say, one member leaves 2 dashed seats, while five members would give -2,
  // which is held at 0.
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
      <PrimaryButton
        variant="share"
        title="Invite on Snapchat"
        disabled={members.length > SAMPLE_FRIENDS.length}
        loading={isInviting}
        onPress={onInvite}
      />
    </View>
  );
};

const styles = StyleSheet.create({
  card: { gap: 16 },
  people: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  free: { ...round(SEAT), borderWidth: 1.5, borderStyle: 'dashed', borderColor: tovik.dim },
});
