/*
 * Gives the shared exits the legacy account styles and, after signing out, replaces the current
 * screen with Splash, so going back can't return to it.
 */
import { StackActions } from '@react-navigation/native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { AccountExits as Exits } from '@/ui/AccountExits';
import { useAccountStyles } from './useAccountStyles';

/** The ways out of the legacy home. */
export const AccountExits = () => {
  const navigation = useAppNavigation();
  const styles = useAccountStyles();
  return (
    <Exits
      target="agent"
      logoutStyle={styles.logout}
      onSignedOut={() => navigation.dispatch(StackActions.replace('Splash'))}
    />
  );
};
