/*
 * Draws one notification as a pressable row with an icon, title, time and message. The wording is
 * resolved first, because the icon and the failure check both work on the resolved title. Read
 * state and failure are then judged separately, so a row can be both unread and failed.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { Text, View } from 'react-native';
import type { UserNotification } from '@/core/push/NotificationRepository';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import {
  getNotificationMeta,
  hasFailed,
  resolveNotificationContent,
  splitAtAmount,
  typePrefix,
} from '../../rules/notificationContent';
import { timeOfDay } from '../../rules/notificationPages';
import { useNotificationListStyles } from './useNotificationListStyles';

const NotificationMessage = ({ message }: { message: string }) => {
  const styles = useNotificationListStyles();
  // With an amount found, the text and the amount go on lines of their own, uncut. Otherwise the
  // whole message is trimmed and limited to two lines.
  const parts = splitAtAmount(message);
  if (!parts) {
    return (
      <Text numberOfLines={2} style={styles.message}>
        {message.trim()}
      </Text>
    );
  }
  return (
    <>
      <Text style={styles.message}>{parts.text}</Text>
      <Text style={styles.amount}>{parts.amount}</Text>
    </>
  );
};

interface NotificationRowProps {
  notification: UserNotification;
  onPress: (notification: UserNotification) => void;
}

export const NotificationRow = ({ notification, onPress }: NotificationRowProps) => {
  const styles = useNotificationListStyles();
  const { title, message } = resolveNotificationContent(notification);
  // The params may be missing; both helpers below then get undefined.
  const slug = notification.params?.slug;
  const { icon, badgeColor, iconColor } = getNotificationMeta(typePrefix(notification), title, slug);
  // A null, missing or empty read_at counts as unread.
  const isUnread = !notification.read_at;
  // The `failed` style stands last in the array, so on an unread failed row its border and ground
  // win, and only the dot still tells that it is unread. A failed row does not dim when pressed,
  // yet onPress still runs.
  const isFailed = hasFailed(title, slug);
  return (
    <TouchableOpacity
      role="button"
      activeOpacity={isFailed ? 1 : 0.7}
      style={[
        styles.row,
        (isUnread || isFailed) && styles.marked,
        isUnread && styles.unread,
        isFailed && styles.failed,
      ]}
      onPress={() => onPress(notification)}
    >
      <View style={[styles.icon, { backgroundColor: badgeColor }]}>
        <MaterialCommunityIcons aria-hidden name={icon} size={22} color={iconColor} />
      </View>
      <View style={styles.words}>
        <View style={styles.heading}>
          {isUnread ? <View role="img" aria-label="Unread" style={styles.dot} /> : null}
          <Text numberOfLines={1} style={styles.title}>
            {title}
          </Text>
          <Text style={styles.time}>{timeOfDay(notification)}</Text>
        </View>
        <NotificationMessage message={message} />
      </View>
    </TouchableOpacity>
  );
};
