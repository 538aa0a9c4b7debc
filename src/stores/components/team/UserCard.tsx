/*
 * Draws one member of a team as a card with role, name, email and state, followed by the buttons
 * to edit or remove them. The card starts no request itself: presses go to the parent, whose
 * `change` comes back and decides which button is busy and whether both are locked.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { ActivityIndicator } from '@/platform/ActivityIndicator';
import { Capitals } from '@/platform/Capitals';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { StoreUser } from '../../data/storeRecords';
import { nameOf, type MemberChange } from '../../rules/team/members';
import { useStoreMembersStyles } from './useStoreMembersStyles';

interface UserCardProps {
  member: StoreUser;
  /** What is being done to the member right now. */
  change: MemberChange | undefined;
  onEdit: () => void;
  onRemove: () => void;
}

/** A member of the team, with the ways to change or remove them. The owner has neither. */
export const UserCard = ({ member, change, onEdit, onRemove }: UserCardProps) => {
  const styles = useStoreMembersStyles();
  const { colors } = useTheme();
  const { role, user_name, email, active } = member;
  // `name` is the key, the start of the spoken label and the value compared with `change`, so it
  // has to match the values of `MemberChange`. With `change` at 'Edit', the edit button shows the
  // spinner, the remove button fades to 0.4, and neither can be pressed.
  const actions = [
    { name: 'Edit', icon: 'create-outline', color: colors.primary, onPress: onEdit },
    { name: 'Remove', icon: 'trash-outline', color: colors.error, onPress: onRemove },
  ] as const;
  // The buttons are left out only where `role` is exactly 'owner'; an empty `user_name` leaves out
  // its line.
  return (
    <View style={styles.card}>
      <View style={styles.facts}>
        <Capitals style={styles.role}>{role}</Capitals>
        {user_name ? <Text style={styles.name}>{user_name}</Text> : null}
        <Text style={styles.email}>{email}</Text>
        <Capitals
          style={[styles.state, active && styles.active]}
        >{`• ${active ? 'Active' : 'Disabled'}`}</Capitals>
      </View>
      {role === 'owner'
        ? null
        : actions.map(({ name, icon, color, onPress }) => (
            <TouchableOpacity
              key={name}
              role="button"
              aria-label={`${name} ${nameOf(member)}`}
              aria-busy={change === name}
              aria-disabled={change !== undefined}
              disabled={change !== undefined}
              style={[styles.action, change && change !== name && styles.off]}
              onPress={onPress}
            >
              {change === name ? (
                <ActivityIndicator size="small" color={color} />
              ) : (
                <Ionicons name={icon} size={22} color={color} />
              )}
            </TouchableOpacity>
          ))}
    </View>
  );
};
