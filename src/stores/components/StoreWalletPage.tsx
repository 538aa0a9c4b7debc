/*
 * Stands between a store's details and a form that needs its wallet. It reads the store by id and
 * hands it to the render function once there is a wallet id. Until then it draws its own frame
 * with a skeleton or an error, so the form can rely on the wallet being there.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import type { Id } from '@/core/data/read';
import { useAppNavigation } from '@/core/navigation/hooks';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import type { Reading } from '@/ui/RefreshNotice';
import { SkeletonBone } from '@/ui/SkeletonBone';
import { useStoreDetails } from '../data/storeHooks';
import type { Store } from '../data/storeRecords';

const FIELDS = 4;

const NO_WALLET = {
  title: 'This store has no wallet',
  message: 'It cannot send money without one. Please contact support.',
};
const NOT_READ = {
  title: "Couldn't load your store",
  message: 'Check your connection and try again.',
};

export interface StoreWallet {
  store: Store;
  /** How its balance is read. */
  reading: Reading;
}

interface StoreWalletPageProps {
  storeId: Id;
  title: string;
  /**
   * Called as a plain function, not mounted as a component, and only on some renders; hooks must
   * therefore sit in the components that it returns.
   */
  children: (wallet: StoreWallet) => ReactNode;
}

/** Frames the form that sends money from a store: the form opens once the store's wallet is known. */
export const StoreWalletPage = ({ storeId, title, children }: StoreWalletPageProps) => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { data: store, isError, isRefetching, refetch } = useStoreDetails(storeId);
  // The id of the wallet tells the server who pays.
  if (store?.wallet?.id) {
    // A failed refresh does not take the form away: the store already read is kept and marked as
    // outdated.
    return children({ store, reading: { isOutdated: isError, isRefetching, refetch } });
  }
  // A store that arrived without a wallet gets its own message, even if the last read failed. With
  // neither store nor error, the first read is still running.
  return (
    <Container title={title} navigation={navigation}>
      {isError || store ? (
        <ErrorState
          {...(store ? NO_WALLET : NOT_READ)}
          onRetry={() => void refetch()}
          onBack={() => navigation.goBack()}
        />
      ) : (
        <View accessible role="progressbar" aria-label="Loading">
          <SkeletonBone width="70%" height={16} />
          {Array.from({ length: FIELDS }, (_, place) => (
            <View key={place} style={styles.field}>
              <SkeletonBone width="40%" height={14} />
              <SkeletonBone width="100%" height={56} borderRadius={12} />
            </View>
          ))}
        </View>
      )}
    </Container>
  );
};

const createStyles = themed(({ spacing }) => ({
  field: { gap: spacing.sm, marginTop: spacing.xxl },
}));
