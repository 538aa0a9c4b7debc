/*
 * Shows the chosen store's balance, its volume and a grid of tiles that lead to the store's other
 * screens. useStoreOverview owns the list of stores, the choice among them and the readings;
 * picking a store calls its select, and pulling down calls its refresh. useDashboardData adds just
 * the merchant's alternate currency for the balance card. Loading and failure replace the page
 * body, and the handlers that need a store go through withStore, which does nothing until one is
 * there.
 */
import { View } from 'react-native';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useTheme } from '@/core/theme/ThemeContext';
import { showAlert } from '@/platform/alerts';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { QuickActionCard } from '../components/dashboard/QuickActionCard';
import { StoreBalanceCard } from '../components/dashboard/StoreBalanceCard';
import { StoreDashboardSkeleton } from '../components/dashboard/StoreDashboardSkeleton';
import { StorePicker } from '../components/dashboard/StorePicker';
import { StoreVolume } from '../components/dashboard/StoreVolume';
import { useStoreDashboardStyles } from '../components/dashboard/useStoreDashboardStyles';
import type { Store } from '../data/storeRecords';
import { useStoreOverview } from '../hooks/useStoreOverview';

/**
 * Shared by the loading or failed page and the loaded one, so the header stays the same when the
 * body changes.
 */
const TITLE = 'Store Dashboard';

/** One store of the merchant at a glance, and the way to everything else about it. */
export const StoreDashboard = () => {
  const navigation = useAppNavigation();
  const styles = useStoreDashboardStyles();
  const { colors } = useTheme();
  // Neither the loading nor the failure of this reading holds the page back: until dashboard
  // arrives, the local currency is simply undefined.
  const { dashboard } = useDashboardData({ navigation });
  const overview = useStoreOverview();
  const { stores, store, balance, transfers, isRefreshing, select, refresh } = overview;

  // This early return has to stay below the hooks, since React needs them called in the same order
  // on each render. When both flags are set, loading wins and the skeleton is shown instead of the
  // error.
  if (overview.isLoading || overview.hasFailed) {
    return (
      <Container title={TITLE} navigation={navigation}>
        {overview.isLoading ? (
          <StoreDashboardSkeleton />
        ) : (
          <ErrorState
            title="Couldn't load your stores"
            message="Check your connection and try again."
            onRetry={overview.retry}
            onBack={() => navigation.goBack()}
          />
        )}
      </Container>
    );
  }

  /** Without a store there is nothing to open. */
  const withStore = (open: (chosen: Store) => void) => () => {
    // withStore returns the press handler itself and tests the store at the moment of the press,
    // using the store of the render that made the handler. A press with no store is ignored, and
    // the callback can rely on a defined Store without checking again.
    if (store) open(store);
  };
  // Number turns the rate into a figure and || 1 catches what can't be used: "1500.5" gives
  // 1500.5, while a missing store or rate gives NaN and so 1. A rate of 0 also becomes 1. The
  // object is built even without a store, which is why the balance card gets store && local and so
  // no local data in that case.
  const local = {
    currency: dashboard?.alternate_currency,
    rate: Number(store?.rate_alternate_currency_usd) || 1,
  };

  // A null balance is reported to the notice as a missing reading, whereas a balance of 0 counts
  // as present. The pull gesture and the notice share the same refresh and the same isRefreshing
  // flag. The Integration tile skips withStore because it opens an alert and needs no store.
  return (
    <Container
      title={TITLE}
      navigation={navigation}
      refreshing={isRefreshing}
      onRefresh={() => void refresh()}
    >
      <RefreshNotice
        isOnPage
        readings={[
          {
            isOutdated: overview.isOutdated,
            isMissing: balance === null,
            isRefetching: isRefreshing,
            refetch: refresh,
          },
        ]}
      />
      <View style={styles.page}>
        <StorePicker stores={stores} chosen={store} onChoose={select} />
        <StoreBalanceCard
          balance={balance}
          local={store && local}
          onSend={withStore(({ id }) => navigation.navigate('SendPaymenStore', { storeId: id }))}
          onWithdraw={withStore(({ id }) => navigation.navigate('StoreWithdrawal', { storeId: id }))}
        />
        <StoreVolume transfers={transfers} onRetry={overview.readTransfersAgain} />
        <View style={styles.tiles}>
          <QuickActionCard
            label="Team Members"
            icon="people-outline"
            color={colors.primary}
            onPress={withStore((chosen) => navigation.navigate('StoreMembers', { store: chosen }))}
          />
          <QuickActionCard
            label="Payment Info"
            icon="qr-code-outline"
            color={colors.success}
            onPress={withStore(({ id }) => navigation.navigate('PaymentInfo', { storeId: id }))}
          />
          <QuickActionCard
            label="Activity"
            icon="swap-horizontal-outline"
            color={colors.secondary}
            onPress={withStore(({ id }) => navigation.navigate('StoreActivity', { storeId: id }))}
          />
          <QuickActionCard
            label="Invoices"
            icon="document-text-outline"
            color={colors.warning}
            onPress={withStore(({ id }) => navigation.navigate('StoreInvoice', { storeId: id }))}
          />
          <QuickActionCard
            label="Reports"
            icon="bar-chart-outline"
            color={colors.accent}
            onPress={withStore(({ id }) => navigation.navigate('StoreReport', { storeId: id }))}
          />
          <QuickActionCard
            label="Settings"
            icon="settings-outline"
            color={colors.gray}
            onPress={withStore((chosen) => navigation.navigate('StoreSettings', { storeId: chosen }))}
          />
          <QuickActionCard
            label="Integration"
            icon="code-slash-outline"
            color={colors.error}
            onPress={() => showAlert('Unavailable', 'Unavailable on mobile. Please visit the web')}
          />
        </View>
      </View>
    </Container>
  );
};
