/*
 * Greets the user by first name and gives access to the referral dialog and the notifications. The
 * dialog is opened by local state, while the bell leaves for another screen through navigation.
 * The greeting takes the free width and is cut to one line, so a long name does not push the
 * buttons away.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { greetUser } from '@/ui/format';
import { NotificationBell } from '@/ui/HeaderButton';
import { ReferEarnModal } from '../ReferEarnModal';
import { useDashboardStyles } from './useDashboardStyles';

/** Beside the name there is room for two short words, whatever the system's font size. */
const LARGEST_LABEL = 1.3;

export const DashboardHeader = () => {
  const navigation = useAppNavigation();
  const styles = useDashboardStyles();
  const { colors } = useTheme();
  // The user may be absent. The name is then empty and loses its heading role, so no empty heading
  // is announced.
  const { user } = useAuth();
  // Set by the button and reset by the dialog's onClose; the dialog stays mounted in both states.
  const [isReferring, setReferring] = useState(false);
  return (
    <View style={styles.header}>
      <View style={styles.greeting}>
        <Text numberOfLines={1} style={styles.hello}>
          {greetUser()}
        </Text>
        <Text role={user?.first_name ? 'heading' : undefined} numberOfLines={1} style={styles.name}>
          {user?.first_name}
        </Text>
      </View>
      <TouchableOpacity role="button" style={styles.refer} onPress={() => setReferring(true)}>
        <Ionicons name="gift-outline" size={18} color={colors.primary} />
        <Text maxFontSizeMultiplier={LARGEST_LABEL} style={styles.referText}>
          Refer & Earn
        </Text>
      </TouchableOpacity>
      <NotificationBell isLocked={false} onPress={() => navigation.navigate('NotificationList')} />
      <ReferEarnModal visible={isReferring} navigation={navigation} onClose={() => setReferring(false)} />
    </View>
  );
};
