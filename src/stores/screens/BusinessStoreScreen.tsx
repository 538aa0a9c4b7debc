/*
 * Shows the hub of a user's stores and sends each choice made there on to its screen. The list
 * from useStoreList feeds currentStore, which settles with the chosen id which store the quick
 * access works on. Pressing a target goes through open, which either navigates with that store or
 * tells why it can't. A failed read is told by an alert, once when it happens and again when a
 * target needs the list.
 */
import { useCallback, useState } from 'react';
import { HELP_DESK_URL } from '@/core/config/appConfig';
import type { Id } from '@/core/data/read';
import { logger } from '@/core/logging/logger';
import { useAppNavigation } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { useWhenSeen } from '@/core/navigation/useWhenSeen';
import { showAlert } from '@/platform/alerts';
import { openInAppBrowser } from '@/platform/links';
import { Container } from '@/ui/Container';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { QuickAccess, type StoreTarget } from '../components/hub/QuickAccess';
import { StoreCarousel } from '../components/hub/StoreCarousel';
import { StoreScreenSkeleton } from '../components/hub/StoreScreenSkeleton';
import { useBusinessStoreStyles } from '../components/hub/useBusinessStoreStyles';
import { useStoreList } from '../data/storeHooks';
import { useNewFailure } from '../hooks/useNewFailure';
import { currentStore } from '../rules/storeChoice';

const UNREAD = 'Unable to load stores. Please try again later.';
const NEW_REQUEST_PATH = '/hc/en-us/requests/new';

/**
 * Catches its own failure, so that open can start it with void and leave no rejection unhandled.
 */
const openSupport = async () => {
  try {
    await openInAppBrowser(`${HELP_DESK_URL}${NEW_REQUEST_PATH}`);
  } catch (failure) {
    logger.error('Error opening link:', failure);
    showAlert('Error', 'Unable to open the link. Please try again later.');
  }
};

/** The door to the stores of legacy mode. */
export const BusinessStoreScreen = () => {
  const navigation = useAppNavigation();
  const styles = useBusinessStoreStyles();
  const screen = useScreen();
  const list = useStoreList();
  const { data: stores = [], isLoading, isFetchedAfterMount, refetch } = list;
  // Undefined until a first store is read. The guard below sets it while rendering, which can't
  // loop, because the condition is false once an id is held; an empty list leaves it undefined.
  const [chosen, setChosen] = useState<Id>();

  // The store that came first stays chosen when others come before it.
  if (chosen === undefined && stores[0]) setChosen(stores[0].id);
  const current = currentStore(stores, chosen);

  // Also after a refusal, which the page itself doesn't show.
  useWhenSeen(useCallback(() => void refetch({ cancelRefetch: false }), [refetch]));

  useNewFailure(list, (failure) => {
    logger.error('Error fetching stores:', failure);
    // Who comes back finds the list read again.
    if (screen.isInFront()) screen.showAlert('Error', UNREAD, [{ text: 'OK' }]);
  });

  const register = () => navigation.navigate('StoreRegistrationForm');

  // Support comes first because it needs no store. The test of list.data must come before that of
  // current: stores falls back to an empty array, so an unread list would otherwise be told as
  // having no store. StoreReport takes the bare id, while the other targets take the whole store
  // under the same parameter name, storeId.
  const open = (target: StoreTarget) => {
    if (target === 'support') void openSupport();
    else if (!list.data) {
      showAlert('Error', UNREAD, [
        { text: 'Retry', onPress: () => void refetch() },
        { text: 'Cancel', style: 'cancel' },
      ]);
    } else if (!current) {
      showAlert('No Store Registered', 'You need to register a store first to access this feature.', [
        { text: 'Register Store', onPress: register },
        { text: 'Cancel', style: 'cancel' },
      ]);
    } else if (target === 'StoreReport') navigation.navigate(target, { storeId: current.id });
    else navigation.navigate(target, { storeId: current });
  };

  return (
    <Container title="Store" navigation={navigation}>
      {isLoading && !isFetchedAfterMount ? (
        <StoreScreenSkeleton />
      ) : (
        <>
          <StoreCarousel />
          <PrimaryButton title="Register a New Store" buttonStyle={styles.register} onPress={register} />
          <QuickAccess stores={stores} current={current} onChoose={setChosen} onOpen={open} />
        </>
      )}
    </Container>
  );
};
