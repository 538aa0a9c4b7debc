/*
 * Lets the user choose between all and unread notifications, and mark them all as read. The choice
 * and the unread count are held by the caller; presses only report back through callbacks. The two
 * pills form a radio group, so a screen reader presents them as alternatives, of which one is
 * checked.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { Text, View } from 'react-native';
import { useTheme } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { useNotificationListStyles } from './useNotificationListStyles';

interface PillProps {
  title: string;
  isChosen: boolean;
  /**
   * At 0, or when left out, the badge is not drawn and the label is the bare title. With 3, the
   * label reads "Unread, 3".
   */
  count?: number;
  onPress: () => void;
}

/**
 * The chosen looks come second in each style array, so they override the plain ones and leave
 * everything else in place.
 */
const Pill = ({ title, isChosen, count = 0, onPress }: PillProps) => {
  const styles = useNotificationListStyles();
  return (
    <TouchableOpacity
      role="radio"
      aria-checked={isChosen}
      aria-label={count > 0 ? `${title}, ${count}` : title}
      style={[styles.pill, isChosen && styles.chosen]}
      onPress={onPress}
    >
      <Text style={[styles.pillText, isChosen && styles.chosenText]}>{title}</Text>
      {count > 0 ? (
        <View style={[styles.badge, isChosen && styles.chosenBadge]}>
          <Text style={[styles.badgeText, isChosen && styles.chosenBadgeText]}>{count}</Text>
        </View>
      ) : null}
    </TouchableOpacity>
  );
};

interface NotificationFilterProps {
  isUnreadOnly: boolean;
  /**
   * Feeds the badge and also decides whether "Mark all read" is drawn: at 0 there is nothing to
   * mark.
   */
  unreadTotal: number;
  /**
   * Receives the wanted value, not a request to toggle: "All" passes false and "Unread" true, so
   * pressing the chosen pill repeats the present value.
   */
  onChange: (isUnreadOnly: boolean) => void;
  onMarkAll: () => void;
}

/** The line above the notifications: shows all or only the unread, and marks them as read. */
export const NotificationFilter = ({
  isUnreadOnly,
  unreadTotal,
  onChange,
  onMarkAll,
}: NotificationFilterProps) => {
  const styles = useNotificationListStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.header}>
      <View role="radiogroup" aria-label="Show" style={styles.pills}>
        <Pill title="All" isChosen={!isUnreadOnly} onPress={() => onChange(false)} />
        <Pill title="Unread" isChosen={isUnreadOnly} count={unreadTotal} onPress={() => onChange(true)} />
      </View>
      {unreadTotal > 0 ? (
        <TouchableOpacity role="button" style={styles.markAll} onPress={onMarkAll}>
          <MaterialCommunityIcons aria-hidden name="check-all" size={18} color={colors.primary} />
          <Text style={styles.markAllText}>Mark all read</Text>
        </TouchableOpacity>
      ) : null}
    </View>
  );
};
