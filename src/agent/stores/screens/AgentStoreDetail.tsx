/*
 * Shows one store and leads on to the screens for its payments, balance, invoices, links, reports
 * and team. The route gives the store id, useStore reads the store and the user's role, and
 * content() picks between a spinner, an error with a retry and the full page. The hero, the
 * checklist, the inactive notice and the rows are all drawn from that one reading, so they agree
 * with each other. Store settings stand apart from the other rows because they depend on isOwner.
 */
import { View } from 'react-native';
import { placeOnCard } from '@/agent/core/components/cardStyle';
import { LinkRow } from '@/agent/core/components/LinkRow';
import { Spinner } from '@/agent/core/components/Spinner';
import { readAgainUnlessReading } from '@/core/data/queryClient';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useWhenSeen } from '@/core/navigation/useWhenSeen';
import { ErrorState } from '@/ui/ErrorState';
import { SetupChecklist } from '../components/detail/SetupChecklist';
import { StoreHero } from '../components/detail/StoreHero';
import { Notice } from '../components/Notice';
import { StoreScreen } from '../components/StoreScreen';
import { useStore } from '../data/hooks';
import { storeKeys } from '../data/storeKeys';
import { isInactive } from '../rules/storeRules';

/**
 * The order here is the order on screen. "as const" keeps the route names as literal types, so
 * navigate() can check them, and the route doubles as the React key, so it must not repeat.
 */
const TILES = [
  ['pulse-outline', 'Activity', 'Payments to this store', 'AgentStoreActivity'],
  ['wallet-outline', 'Balance', 'Withdraw and payouts', 'AgentStoreBalance'],
  ['document-text-outline', 'Invoices', 'Bill a customer', 'AgentStoreInvoices'],
  ['link-outline', 'Pay links', 'Share a Pay Button', 'AgentStorePayLinks'],
  ['bar-chart-outline', 'Reports', 'Sales and CSV export', 'AgentStoreReports'],
  ['people-outline', 'Team', 'Members and roles', 'AgentStoreTeam'],
] as const;

/** The home of one store: its balance, the steps of its setup, and the way to its other screens. */
export const AgentStoreDetail = () => {
  const navigation = useAppNavigation();
  // created is missing on ordinary visits and then counts as false, which leaves the setup
  // checklist folded at first.
  const { storeId, name, created = false } = useRouteParams<'AgentStoreDetail'>();
  const reading = useStore(storeId);
  const { store, role, isOwner, isLoading, refetch } = reading;
  // Read again on each visit, so that a setup step which was just done on another screen is ticked off at once.
  useWhenSeen(() => readAgainUnlessReading({ queryKey: storeKeys.setupCounts(storeId) }));

  const content = () => {
    // Loading is tested before the missing store, because a store that is still being read is
    // missing too and would flash the error.
    if (isLoading) return <Spinner />;
    if (!store) {
      return (
        <ErrorState
          title="Couldn't load this store"
          message="Check your connection and try again."
          onRetry={() => void refetch()}
        />
      );
    }
    return (
      <>
        <StoreHero store={store} role={role} />
        <SetupChecklist store={store} isOwner={isOwner} expandedInitially={created} navigation={navigation} />
        {isInactive(store) ? (
          <Notice why="inactive" title="This store is inactive">
            {"It can't take payments and its pay buttons are off. Payments and invoices are still here."}
          </Notice>
        ) : null}
        <View>
          {TILES.map(([icon, title, body, route], index) => (
            <LinkRow
              key={route}
              icon={icon}
              title={title}
              text={body}
              onPress={() => navigation.navigate(route, { storeId, name: store.name })}
              {...placeOnCard(index, TILES.length)}
            />
          ))}
        </View>
        {isOwner ? (
          <LinkRow
            icon="settings-outline"
            title="Store settings"
            text="Details, logo, currencies and status"
            onPress={() => navigation.navigate('AgentStoreSettings', { storeId })}
          />
        ) : null}
      </>
    );
  };

  // The name from the route fills the title until the store is read. The || also passes over an
  // empty name, so the last resort is "Store".
  return (
    <StoreScreen
      title={store?.name || name || 'Store'}
      readings={[reading]}
      onBack={() => navigation.goBack()}
      onRefresh={refetch}
    >
      {content()}
    </StoreScreen>
  );
};
