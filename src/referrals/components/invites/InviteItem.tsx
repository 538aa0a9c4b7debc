/*
 * Draws one sent invite as a card of four labelled lines with a View button below. Pressing the
 * card or the button calls the same onPress, and what opens then is up to the caller.
 */
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { Pressable } from '@/platform/Pressable';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { capitalizeWords } from '@/ui/format';
import type { EmailInvite } from '../../data/referralRecords';
import { recipientOf } from '../../rules/invites';
import { useMyInviteStyles } from './useMyInviteStyles';

interface InviteItemProps {
  item: EmailInvite;
  onPress: () => void;
}

/** One invite that was sent. */
export const InviteItem = ({ item, onPress }: InviteItemProps) => {
  const styles = useMyInviteStyles();
  const { colors } = useTheme();
  // The status line alone brings a style, laid over the common value style to change its color.
  // That color is the same for whatever status the invite has; the words tell them apart.
  const lines = [
    { label: 'Name:', value: item.name },
    { label: 'Email:', value: item.email },
    { label: 'Invite Sent:', value: item.invited_at },
    { label: 'Status:', value: capitalizeWords(item.status), style: styles.status },
  ];
  // The card is a larger target for touch and stays out of the tab order and the accessibility
  // elements. The button takes that part, and its label names the recipient so that several View
  // buttons in a list can be told apart.
  return (
    <Pressable accessible={false} tabIndex={-1} style={styles.card} onPress={onPress}>
      {lines.map(({ label, value, style }) => (
        <View key={label} style={styles.line}>
          <Text style={styles.label}>{label}</Text>
          <Text style={[styles.value, style]}>{value}</Text>
        </View>
      ))}
      <TouchableOpacity
        role="button"
        aria-label={`View invite for ${recipientOf(item)}`}
        style={styles.view}
        onPress={onPress}
      >
        <Ionicons name="eye-outline" size={20} color={colors.primary} />
        <Text style={styles.viewText}>View</Text>
      </TouchableOpacity>
    </Pressable>
  );
};
