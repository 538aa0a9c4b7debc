import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { StoreUser } from '../../data/storeRecords';
import { nameOf } from '../../rules/team/members';
import { useStoreMembersStyles } from './useStoreMembersStyles';

interface UserCardProps {
  member: StoreUser;
  onEdit: () => void;
  onRemove: () => void;
}

/** Somebody of the team. The owner stays. */
export const UserCard = ({ member, onEdit, onRemove }: UserCardProps) => {
  const styles = useStoreMembersStyles();
  const { colors } = useTheme();
  const { role, user_name, email, active } = member;
  const actions = [
    { name: 'Edit', icon: 'pencil-outline', color: colors.primary, onPress: onEdit },
    { name: 'Remove', icon: 'trash-outline', color: colors.error, onPress: onRemove },
  ] as const;
  return (
    <View style={styles.card}>
      <View style={styles.facts}>
        <Text style={styles.role}>{role}</Text>
        {user_name ? <Text style={styles.name}>{user_name}</Text> : null}
        <Text style={styles.email}>{email}</Text>
        <Text style={[styles.state, active && styles.active]}>{`• ${active ? 'Active' : 'Disabled'}`}</Text>
      </View>
      {role === 'owner'
        ? null
        : actions.map(({ name, icon, color, onPress }) => (
            <TouchableOpacity
              key={name}
              role="button"
              aria-label={`${name} ${nameOf(member)}`}
              style={styles.action}
              onPress={onPress}
            >
              <Ionicons name={icon} size={22} color={color} />
            </TouchableOpacity>
          ))}
    </View>
  );
};
