/*
 * Draws a round icon button and, built on it, a bell with an unread badge. The count comes from
 * `AppContext`, while the lock and the tap handler come from the caller. The badge is a sibling
 * laid over the button: it lets touches through and is hidden from screen readers, so they get the
 * count from the button's label instead.
 */
import SimpleLineIcons from '@expo/vector-icons/SimpleLineIcons';
import { useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AppContext } from '@/core/state/AppContext';
import { Colors } from '@/core/theme/Colors';
import { TouchableOpacity } from '@/platform/TouchableOpacity';

interface HeaderButtonProps {
  icon: 'arrow-left' | 'bell';
  label: string;
  /**
   * Changes the look alone: `onPress` is handed on all the same, so a caller that wants no action
   * while locked has to see to that in its handler.
   */
  isLocked: boolean;
  onPress: () => void;
}

/** A round button in the header of a shell; dimmed while the header is locked. */
export const HeaderButton = ({ icon, label, isLocked, onPress }: HeaderButtonProps) => (
  <TouchableOpacity
    role="button"
    aria-label={label}
    activeOpacity={0.7}
    hitSlop={4}
    style={[styles.button, isLocked && styles.locked]}
    onPress={onPress}
  >
    <SimpleLineIcons aria-hidden name={icon} size={16} color={isLocked ? '#CCCCCC' : Colors.black} />
  </TouchableOpacity>
);

/** The bell with the unread count of the whole app. */
export const NotificationBell = ({ isLocked, onPress }: Pick<HeaderButtonProps, 'isLocked' | 'onPress'>) => {
  const { notificationCount = 0 } = useContext(AppContext);
  // At 0 there is neither a badge nor a number in the label. The label tells the exact count while
  // the badge stops at 99, so 120 is read as "120 unread" and drawn as `99+`.
  const hasNews = notificationCount > 0;
  return (
    <View>
      <HeaderButton
        icon="bell"
        label={hasNews ? `Notifications, ${notificationCount} unread` : 'Notifications'}
        isLocked={isLocked}
        onPress={onPress}
      />
      {hasNews ? (
        <View aria-hidden pointerEvents="none" style={styles.badge}>
          <Text allowFontScaling={false} style={styles.count}>
            {notificationCount > 99 ? '99+' : notificationCount}
          </Text>
        </View>
      ) : null}
    </View>
  );
};

const styles = StyleSheet.create({
  button: {
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: Colors.greyStroke,
    borderRadius: 20,
  },
  locked: { borderColor: '#EEEEEE', opacity: 0.7 },
  badge: {
    position: 'absolute',
    top: 0,
    right: -6,
    minWidth: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    borderRadius: 9,
    backgroundColor: Colors.red,
  },
  count: { color: Colors.white, fontSize: 11, fontWeight: 'bold', lineHeight: 14 },
});
