import { ActivityIndicator, Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import type { StoreUser } from '../../data/storeRecords';
import { nameOf } from '../../rules/team/members';
import { useStoreMembersStyles } from './useStoreMembersStyles';

interface UserCardProps {
  member: StoreUser;
  isRemoving: boolean;
  canRemove: boolean;
  onEdit: () => void;
  onRemove: () => void;
}

/** A member of the team, with the ways to change or remove them. The owner has neither. */
export const UserCard = ({ member, isRemoving, canRemove, onEdit, onRemove }: UserCardProps) => {
  const styles = useStoreMembersStyles();
  const { colors } = useTheme();
  const { role, user_name, email, active } = member;
  const actions = [
    {
      name: 'Edit',
      icon: 'create-outline',
      color: colors.primary,
      isBusy: false,
      isOff: false,
      onPress: onEdit,
    },
    {
      name: 'Remove',
      icon: 'trash-outline',
      color: colors.error,
      isBusy: isRemoving,
      isOff: !canRemove,
      onPress: onRemove,
    },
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
        : actions.map(({ name, icon, color, isBusy, isOff, onPress }) => (
            <TouchableOpacity
              key={name}
              role="button"
              aria-label={`${name} ${nameOf(member)}`}
              aria-busy={isBusy}
              aria-disabled={isOff}
              disabled={isOff}
              style={[styles.action, isOff && !isBusy && styles.off]}
              onPress={onPress}
            >
              {isBusy ? (
                <ActivityIndicator size="small" color={color} />
              ) : (
                <Ionicons name={icon} size={22} color={color} />
              )}
            </TouchableOpacity>
          ))}
    </View>
  );
};
