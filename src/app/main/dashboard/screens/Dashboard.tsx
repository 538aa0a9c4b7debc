/*
 * Draws the home page of legacy mode and connects its parts to their data. One useDashboardData
 * result feeds the balance card and the pull to refresh, so both act on the same reading.
 * Withdrawing first passes through the verification check, whose answer decides between the
 * withdrawal page and an alert. Push registration and the biometric prompt run beside this, each
 * in its own hook, and need nothing from the balance.
 */
import { useEffect } from 'react';
import { RefreshControl, ScrollView, StatusBar, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { LOGO_IMAGE_URL } from '@/core/config/appConfig';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useVerificationCheck } from '@/core/data/useVerificationCheck';
import { useAppNavigation } from '@/core/navigation/hooks';
import { pushNotificationService } from '@/core/push/pushNotificationService';
import { useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { pageBody } from '@/ui/pageFrame';
import { useTabBarSpace } from '@/ui/tabBarSpace';
import { AccountActivityList } from '../components/activity/AccountActivityList';
import { DashboardBalanceCard } from '../components/balance/DashboardBalanceCard';
import { AppVersion } from '../components/home/AppVersion';
import { BiometricPromptModal } from '../components/home/BiometricPromptModal';
import { DashboardActions } from '../components/home/DashboardActions';
import { DashboardHeader } from '../components/home/DashboardHeader';
import { SpecialOffers } from '../components/home/SpecialOffers';
import { useDashboardStyles } from '../components/home/useDashboardStyles';
import { useBiometricPrompt } from '../hooks/useBiometricPrompt';

/**
 * Registers for push notifications on each opening of the home: another person may have signed in since the app
 * started.
 */
const usePushNotifications = () =>
  useEffect(() => {
    // Neither call is awaited: registration begins without waiting for init to finish, and the
    // listeners are set in the same pass.
    void pushNotificationService.init();
    void pushNotificationService.registerForPushNotificationsAsync();
    // What this returns becomes the effect's cleanup, which React runs when the page unmounts.
    // Without the return, a later mount would add its listeners to those still in place.
    return pushNotificationService.setNotificationListeners();
  }, []);

/** The home of legacy mode: the balance, what can be done with it, and the latest transfers. */
export const Dashboard = () => {
  const navigation = useAppNavigation();
  const styles = useDashboardStyles();
  const { colors } = useTheme();
  const space = useTabBarSpace();
  const data = useDashboardData({ navigation });
  // The flag goes to the actions so that they can show a check under way, and whenChecked takes
  // the function that is to receive the answer.
  const { isChecking, whenChecked } = useVerificationCheck();
  const biometricPrompt = useBiometricPrompt();
  usePushNotifications();

  // Handed to whenChecked rather than to the button, because it needs the outcome of the check as
  // its argument. True opens the withdrawal at once, and false leaves the person here with a
  // choice between verifying and cancelling.
  const handleWithdraw = (isVerified: boolean) => {
    if (isVerified) {
      navigation.navigate('Withdraw');
      return;
    }
    // As cancelable is false, Android does not close the alert on a tap beside it or on the back
    // button, so it ends with one of the two answers.
    showAlert(
      'Your account is not verified',
      'Please verify your account and try again',
      [
        { text: 'Get Verified', onPress: () => navigation.navigate('Verification', { IsVerified: false }) },
        { text: 'Cancel', style: 'cancel' },
      ],
      { cancelable: false },
    );
  };

  // The bottom edge is left out of the safe area, and the empty view at the end of the scrolled
  // content makes up for the tab bar, so the last transfers can be scrolled clear of it. Viewing
  // all assets uses popTo, which returns to a BottomNavigator already in the stack and switches
  // its tab, where a push would lay a second one on top.
  return (
    <SafeAreaView edges={['top', 'left', 'right']} style={styles.page}>
      <StatusBar translucent barStyle="dark-content" />
      <DashboardHeader />
      <AppVersion logoSource={LOGO_IMAGE_URL} />
      <ScrollView
        showsVerticalScrollIndicator={false}
        contentContainerStyle={pageBody}
        refreshControl={
          <RefreshControl
            refreshing={data.refreshing}
            onRefresh={() => void data.onRefresh()}
            colors={[colors.primary]}
            tintColor={colors.primary}
          />
        }
      >
        <DashboardBalanceCard
          styles={styles}
          loading={data.loading}
          currency={data.currency}
          currencyUnit={data.currencyUnit}
          availableBalance={data.availableBalance}
          backgroundRefreshing={data.backgroundRefreshing}
          currencies={data.allCurrencies}
          onUpdateCurrency={(label) => void data.updateCurrency(label)}
          onRetry={() => void data.onRefresh()}
          onViewAllAssets={() => navigation.popTo('BottomNavigator', { screen: 'Crypto' })}
          onSendPayment={() => navigation.navigate('SendPaymentSource')}
          onReceivePayment={() => navigation.navigate('ReceivePayment')}
        />
        <DashboardActions isChecking={isChecking} onWithdraw={() => void whenChecked(handleWithdraw)} />
        <SpecialOffers />
        <AccountActivityList onViewAll={() => navigation.navigate('AccountActivity')} />
        <View style={{ height: space }} />
      </ScrollView>
      <BiometricPromptModal
        visible={biometricPrompt.isVisible}
        onEnable={() => void biometricPrompt.handleEnableBiometrics()}
        onClose={biometricPrompt.close}
      />
    </SafeAreaView>
  );
};
