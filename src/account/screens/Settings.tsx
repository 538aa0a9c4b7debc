/*
 * Draws the account settings and opens the sheet, dialogs or screens in which they are changed.
 * The profile comes from a shared query that is fetched again whenever the screen gains focus, so
 * rows follow changes made elsewhere. Rows either open the currency sheet through a ref, set the
 * single open-dialog state, start the biometric setup or navigate. The sheet and the dialogs are
 * mounted next to the list, outside its loading branch, so replacing the list by the skeleton does
 * not unmount them.
 */
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Text, View } from 'react-native';
import { useAuth } from '@/core/auth/useAuth';
import { noteSavedProfile, useUser } from '@/core/data/userHooks';
import type { UserProfile } from '@/core/data/userRecords';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { Ionicons, type IconName } from '@/platform/Ionicons';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import type { FixedSheetHandle } from '@/ui/FixedBottomSheet';
import { CurrencySheet } from '../components/settings/CurrencySheet';
import { DeleteAccountModal } from '../components/settings/DeleteAccountModal';
import { DisableTwoFactorModal } from '../components/settings/DisableTwoFactorModal';
import { EmailNotificationsModal } from '../components/settings/EmailNotificationsModal';
import { SettingsRow, SettingsSection } from '../components/settings/SettingsRow';
import { SettingsSkeleton } from '../components/settings/SettingsSkeleton';
import { UpdatePasswordModal } from '../components/settings/UpdatePasswordModal';
import { useSettingsStyles } from '../components/settings/useSettingsStyles';
import { useBiometricSwitch } from '../data/useBiometricSwitch';

/**
 * Each name links a row, which sets it as the open dialog, with the dialog that receives
 * modal(name).
 */
type ModalName = 'password' | 'twoFactor' | 'delete' | 'email';

/**
 * Pairs of label and profile key, in display order. The key also serves as the React key, so it
 * must stay unique. The first pair gets no dividing line, because its place is 0.
 */
const FIELDS: [string, keyof UserProfile][] = [
  ['First Name', 'first_name'],
  ['Last Name', 'last_name'],
  ['Email', 'email'],
  ['Username', 'preferred_username'],
];

/** Everything that a user can change about the account. */
export const Settings = () => {
  const navigation = useAppNavigation();
  const isFocused = useIsFocused();
  const styles = useSettingsStyles();
  const { colors } = useTheme();
  // The signed-in user is needed here only for the id under which the disabled two-factor setting
  // is noted.
  const { user } = useAuth();
  const { profileQuery } = useUser();
  const biometrics = useBiometricSwitch();
  // The sheet is opened by a call and not by state. The ref is null until the sheet has mounted,
  // hence the optional call in the currency row.
  const currencySheet = useRef<FixedSheetHandle>(null);
  // One value for all dialogs, so two can never be open together; undefined means that none is.
  const [openModal, setOpenModal] = useState<ModalName>();
  const profile = profileQuery.data;
  // Undefined as long as there is no profile. The security row then behaves as if two-factor were
  // off: it offers to enable it and leads to TwoFactorHome.
  const hasTwoFactor = profile?.otp_required_for_login;

  // An effect event reads the current query without being a dependency. If the effect depended on
  // the query, each new query result could start another refetch.
  const refreshProfile = useEffectEvent(() => {
    // The first load is already fetching, so nothing is added to it. With cancelRefetch false, a
    // refetch that is already running is kept and not started anew.
    if (!profileQuery.isLoading) void profileQuery.refetch({ cancelRefetch: false });
  });
  // Runs on mount and at each change of focus, but refreshes only when focus is gained, for
  // example on the way back from TwoFactorHome.
  useEffect(() => {
    if (isFocused) refreshProfile();
  }, [isFocused]);

  // Dialogs are drawn above every screen: this one waits while another screen is open over the settings.
  const modal = (name: ModalName) => ({
    visible: openModal === name && isFocused,
    // A late answer closes the dialog that asked, and no other.
    onClose: () => setOpenModal((current) => (current === name ? undefined : current)),
  });
  // Icons take the primary colour unless another is given; the delete row passes the error colour.
  const icon = (name: IconName, color: string = colors.primary) => (
    <Ionicons name={name} size={22} color={color} />
  );

  // The skeleton stands in only while a first load runs. If that load fails, profile is undefined
  // and just the account information turns into an error with a retry; the other sections stay
  // usable. A background refetch keeps the list on screen.
  return (
    <Container title="Account Settings" navigation={navigation}>
      {profileQuery.isLoading ? (
        <SettingsSkeleton />
      ) : (
        <>
          <View style={styles.avatar}>
            <Ionicons name="person" size={40} color={colors.primary} />
          </View>

          <SettingsSection title="Account Information">
            {profile ? (
              FIELDS.map(([label, name], place) => (
                <View key={name} style={[styles.pair, place > 0 && styles.line]}>
                  <Text style={styles.label}>{label}</Text>
                  <Text style={styles.value}>{profile[name]}</Text>
                </View>
              ))
            ) : (
              <ErrorState isPart title="Unable to load profile" onRetry={() => void profileQuery.refetch()} />
            )}
          </SettingsSection>

          <SettingsSection title="Account Preference">
            <SettingsRow
              isFirst
              icon={icon('cash-outline')}
              title="Preferred Alternate Currency"
              value={profile?.alternate_currency}
              onPress={() => currencySheet.current?.open()}
            />
            <SettingsRow
              icon={icon('notifications-outline')}
              title="Email Notifications"
              onPress={() => setOpenModal('email')}
            />
          </SettingsSection>

          <SettingsSection title="Biometric Authentication">
            <SettingsRow
              isFirst
              icon={icon('finger-print')}
              title="Biometric Authentication"
              value={biometrics.isEnabled ? 'Enabled' : 'Disabled'}
              onPress={() => void biometrics.handleBiometricSetup()}
            />
          </SettingsSection>

          <SettingsSection title="Security">
            <SettingsRow
              isFirst
              icon={icon('lock-closed-outline')}
              title="Update Password"
              onPress={() => setOpenModal('password')}
            />
            <SettingsRow
              icon={
                <MaterialCommunityIcons
                  aria-hidden
                  name="account-lock-outline"
                  size={22}
                  color={colors.primary}
                />
              }
              title={hasTwoFactor ? 'Disable Two Factor Authentication' : 'Enable Two Factor Authentication'}
              onPress={() =>
                hasTwoFactor ? setOpenModal('twoFactor') : navigation.navigate('TwoFactorHome')
              }
            />
            <SettingsRow
              icon={icon('trash-outline', colors.error)}
              title="Delete Account"
              color={colors.error}
              onPress={() => setOpenModal('delete')}
            />
          </SettingsSection>
        </>
      )}

      <CurrencySheet sheet={currencySheet} />
      <EmailNotificationsModal {...modal('email')} onPrivacy={() => navigation.navigate('Privacy')} />
      <DisableTwoFactorModal
        {...modal('twoFactor')}
        onDisabled={() => noteSavedProfile(user?.id, { otp_required_for_login: false })}
      />
      <UpdatePasswordModal {...modal('password')} />
      <DeleteAccountModal {...modal('delete')} />
    </Container>
  );
};
