import Ionicons from '@expo/vector-icons/Ionicons';
import { StackActions } from '@react-navigation/native';
import { useAuth } from '@/core/auth/useAuth';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { AppModeSwitchRow } from '@/ui/AppModeSwitchRow';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { useAccountStyles } from './useAccountStyles';

const LEAVE_AFTER_MS = 300;

/** The two ways out of the legacy home: to agent mode, and out of the account. */
export const AccountExits = () => {
  const navigation = useAppNavigation();
  const styles = useAccountStyles();
  const { colors } = useTheme();
  const { signout, loading } = useAuth();
  const runOnce = useOneAtATime();

  const leave = () =>
    runOnce(async () => {
      await signout();
      setTimeout(() => navigation.dispatch(StackActions.replace('Splash')), LEAVE_AFTER_MS);
    });

  const handleLogout = () =>
    showAlert('Logout', 'Are you sure you want to log out?', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Logout', onPress: () => void leave() },
    ]);

  return (
    <>
      <AppModeSwitchRow navigation={navigation} target="agent" />
      <PrimaryButton
        title="Logout"
        loading={loading.signout}
        icon={<Ionicons name="log-out-outline" size={20} color={colors.white} />}
        buttonStyle={styles.logout}
        onPress={handleLogout}
      />
    </>
  );
};
