/*
 * Shows the profile tab: a header with the person's name and verification state, a menu to the
 * other account pages, and the ways out of the account. AccountPage reads the profile and the
 * verification, chooses between error, skeleton and full page, and hands both results to the
 * header. A failed profile read also goes to useSessionTimeout, which ends the session if the
 * server refused it. A failed verification read does not block the page; the header offers a retry
 * instead.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Image, Text, View } from 'react-native';
import { isSessionRefused } from '@/core/auth/confirmSession';
import { tellSessionTimedOut } from '@/core/auth/leaveAccount';
import { useAuth } from '@/core/auth/useAuth';
import { useUser, useUserVerification } from '@/core/data/userHooks';
import type { UserProfile } from '@/core/data/userRecords';
import { useAppNavigation } from '@/core/navigation/hooks';
import { STATUS_COLORS } from '@/core/theme/statusColors';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { ALERT } from '@/platform/toldAtOnce';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { AccountExits } from '@/ui/AccountExits';
import { ErrorState } from '@/ui/ErrorState';
import { useTabBarSpace } from '@/ui/tabBarSpace';
import { TabContainer } from '@/ui/TabContainer';
import { AccountMenuItem } from '../components/AccountMenuItem';
import { AccountPageSkeleton } from '../components/AccountPageSkeleton';
import { ReferEarnModal } from '../components/ReferEarnModal';
import { useAccountStyles } from '../components/useAccountStyles';

/**
 * Ends the session when the server refuses to give the profile, unless the HTTP client has done so and told the
 * person.
 */
const useSessionTimeout = (failure: Error | null) => {
  const { user } = useAuth();

  // An effect event sees the current user without making the effect depend on it. Were user a
  // dependency, a change of user would run the check again on an old failure.
  const tell = useEffectEvent(() => {
    if (user) tellSessionTimedOut();
  });

  // Runs when the failure changes, so further renders with the same error do not report it again.
  useEffect(() => {
    if (isSessionRefused(failure)) tell();
  }, [failure]);
};

interface HeaderProps {
  profile: UserProfile;
  /**
   * Handed down by the page, so the header and the page's waiting state go by the same query.
   */
  verification: ReturnType<typeof useUserVerification>;
}

const Header = ({ profile, verification }: HeaderProps) => {
  const navigation = useAppNavigation();
  // Three states are kept apart: verified, not verified, and unknown. The button to verify needs
  // data that has arrived, so a failed check leads to a retry and does not call the person
  // unverified.
  const { isVerified, verificationQuery } = verification;
  // A retry without data puts the query back to loading, which clears isLoadingError. The count of
  // earlier errors tells this from the first load, so the notice stays in place, with its button
  // disabled, until the retry ends.
  const isRetrying = verificationQuery.isLoading && verificationQuery.errorUpdateCount > 0;
  const styles = useAccountStyles();
  const { colors } = useTheme();
  return (
    <View style={styles.header}>
      <View>
        <Image
          source={require('../../../../../assets/images/icons/account.png')}
          style={styles.avatar}
          aria-hidden
        />
        {isVerified ? (
          <View role="img" aria-label="Verified" style={styles.badge}>
            <Ionicons name="shield-checkmark" size={18} color={colors.success} />
          </View>
        ) : null}
      </View>
      <Text style={styles.name}>{`${profile.first_name ?? ''} ${profile.last_name ?? ''}`}</Text>
      <Text style={styles.email}>{profile.email}</Text>
      {verificationQuery.isLoadingError || isRetrying ? (
        <>
          <Text {...ALERT} style={styles.email}>
            {"We couldn't check whether your account is verified."}
          </Text>
          <TouchableOpacity
            role="button"
            aria-label={isRetrying ? 'Retrying...' : 'Retry'}
            aria-busy={isRetrying}
            disabled={isRetrying}
            style={styles.verify}
            onPress={() => void verificationQuery.refetch()}
          >
            <Text style={styles.verifyText}>{isRetrying ? 'Retrying...' : 'Retry'}</Text>
          </TouchableOpacity>
        </>
      ) : null}
      {verificationQuery.data && !isVerified ? (
        <TouchableOpacity
          role="button"
          style={styles.verify}
          onPress={() => navigation.navigate('AccountVerification', { IsVerified: false })}
        >
          <Text style={styles.verifyText}>Verify Account</Text>
        </TouchableOpacity>
      ) : null}
    </View>
  );
};

const Menu = () => {
  const navigation = useAppNavigation();
  const styles = useAccountStyles();
  const { colors } = useTheme();
  // Refer & Earn opens a dialog over this page, where the other rows navigate away, so its state
  // lives here.
  const [isReferring, setReferring] = useState(false);
  return (
    <View style={styles.card}>
      <AccountMenuItem
        icon="settings-outline"
        title="Account Settings"
        color={colors.primaryLight}
        iconColor={colors.primary}
        onPress={() => navigation.navigate('Settings')}
      />
      <AccountMenuItem
        icon="notifications-outline"
        title="Notification Settings"
        color={colors.warningLight}
        iconColor={colors.warnignTextDark}
        onPress={() => navigation.navigate('NotificationSettings')}
      />
      <AccountMenuItem
        icon="people-outline"
        title="My Contacts"
        color={colors.successLight}
        iconColor={STATUS_COLORS.success}
        onPress={() => navigation.navigate('MyContacts')}
      />
      <AccountMenuItem
        icon="person-add-outline"
        title="My Invites"
        color={colors.secondaryLight}
        iconColor={colors.secondary}
        onPress={() => navigation.navigate('MyInvites')}
      />
      <AccountMenuItem
        icon="megaphone-outline"
        title="Refer & Earn"
        color="#FCE7F3"
        iconColor="#BE185D"
        onPress={() => setReferring(true)}
      />
      <AccountMenuItem
        isLast
        icon="help-circle-outline"
        title="Support"
        color={colors.surfaceAlt}
        iconColor={colors.darkGray}
        onPress={() => navigation.navigate('Support')}
      />
      <ReferEarnModal visible={isReferring} navigation={navigation} onClose={() => setReferring(false)} />
    </View>
  );
};

/** The door to everything about one's account in legacy mode. */
export const AccountPage = () => {
  const styles = useAccountStyles();
  const space = useTabBarSpace();
  const { profileQuery } = useUser();
  // Read at the top, before any branch, because hooks must run in the same order at each render.
  const verification = useUserVerification();
  const { verificationQuery } = verification;
  const profile = profileQuery.data;
  // After a first failure the page shows without the verification, while the read is tried again.
  const isWaiting = !verificationQuery.isFetched && verificationQuery.failureCount === 0;
  // Called whichever body is shown, so a refused session ends even while an earlier profile is
  // still on the screen.
  useSessionTimeout(profileQuery.error);

  // Shared by the error and the full page: someone whose profile cannot be loaded can still leave
  // the account.
  const exits = <AccountExits target="agent" logoutStyle={styles.logout} />;

  const body = () => {
    // A failed refresh keeps the earlier data, so the error takes over the page just when there is
    // no profile to show.
    if (profileQuery.isError && !profile) {
      return (
        <>
          <ErrorState title="Unable to load profile" onRetry={() => void profileQuery.refetch()} />
          {exits}
        </>
      );
    }
    // Comes after the error check, since a failed first read has no profile either and would
    // otherwise stay on the skeleton.
    if (!profile || isWaiting) return <AccountPageSkeleton />;
    return (
      <>
        <Header profile={profile} verification={verification} />
        <Menu />
        {exits}
      </>
    );
  };

  // The empty view at the end has the height given by useTabBarSpace, which leaves room below the
  // last entry.
  return (
    <TabContainer title="Profile" noNotification>
      {body()}
      <View style={{ height: space }} />
    </TabContainer>
  );
};
