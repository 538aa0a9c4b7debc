import type { StyleProp, ViewStyle } from 'react-native';
import { leaveAccount } from '@/core/auth/leaveAccount';
import { useAppNavigation } from '@/core/navigation/hooks';
import type { AppMode } from '@/core/state/appMode';
import { useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { AppModeSwitchRow } from './AppModeSwitchRow';
import { PrimaryButton } from './PrimaryButton';

interface AccountExitsProps {
  /** The mode that the switch leads to. */
  target: AppMode;
  logoutStyle?: StyleProp<ViewStyle>;
}

/** The two ways out of a mode's home: to the other mode, and out of the account. */
export const AccountExits = ({ target, logoutStyle }: AccountExitsProps) => {
  const navigation = useAppNavigation();
  const { colors } = useTheme();

  const handleLogout = () =>
    showAlert('Logout', 'Are you sure you want to log out?', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Logout', isWayOut: true, onPress: () => void leaveAccount('Splash') },
    ]);

  return (
    <>
      <AppModeSwitchRow navigation={navigation} target={target} />
      <PrimaryButton
        title="Logout"
        icon="log-out-outline"
        buttonStyle={[{ backgroundColor: colors.error }, logoutStyle]}
        onPress={handleLogout}
      />
    </>
  );
};
