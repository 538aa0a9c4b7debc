import type { StyleProp, ViewStyle } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useAppNavigation } from '@/core/navigation/hooks';
import type { AppMode } from '@/core/state/appMode';
import { useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { Ionicons } from '@/platform/Ionicons';
import { AppModeSwitchRow } from './AppModeSwitchRow';
import { PrimaryButton } from './PrimaryButton';

const LEAVE_AFTER_MS = 300;

interface AccountExitsProps {
  /** The mode that the switch leads to. */
  target: AppMode;
  logoutStyle?: StyleProp<ViewStyle>;
  /** Leads to the welcome once nothing of the session is left. */
  onSignedOut: () => void;
}

/** The two ways out of a mode's home: to the other mode, and out of the account. */
export const AccountExits = ({ target, logoutStyle, onSignedOut }: AccountExitsProps) => {
  const navigation = useAppNavigation();
  const { colors } = useTheme();
  const { signout, loading } = useAuth();
  const runOnce = useOneAtATime();

  const leave = () =>
    runOnce(async () => {
      await signout();
      setTimeout(onSignedOut, LEAVE_AFTER_MS);
    });

  const handleLogout = () =>
    showAlert('Logout', 'Are you sure you want to log out?', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Logout', onPress: () => void leave() },
    ]);

  return (
    <>
      <AppModeSwitchRow navigation={navigation} target={target} />
      <PrimaryButton
        title="Logout"
        loading={loading.signout}
        icon={<Ionicons name="log-out-outline" size={20} color={colors.white} />}
        buttonStyle={[{ backgroundColor: colors.error }, logoutStyle]}
        onPress={handleLogout}
      />
    </>
  );
};
