/*
 * Shows the first few transfers of the account, or a card that says why there are none. The states
 * are tried in a fixed order: loading, an error with nothing to show, an empty list, and then the
 * rows. Each state puts its content into the same card, so the frame stays while the content
 * changes.
 */
import type { ReactNode } from 'react';
import { Text, View } from 'react-native';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ActivitySkeleton } from '@/transfers/components/ActivitySkeleton';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { useAccountActivity } from '../../data/useAccountActivity';
import { getHeaderLabel } from '../../rules/activityRow';
import { AnimatedActivityItemCard } from './AnimatedActivityItemCard';
import { useAccountActivityStyles } from './useAccountActivityStyles';

/**
 * Used for the placeholders and for the rows, so the card doesn't change its number of lines when
 * a full list arrives.
 */
const SHOWN = 5;

/** The latest transfers of the legacy wallet. */
export const AccountActivityList = ({ onViewAll }: { onViewAll?: () => void }) => {
  const styles = useAccountActivityStyles();
  // Missing data becomes an empty list, so the checks below need only the length.
  const { data: transfers = [], isLoading, isRefetching, error, refetch } = useAccountActivity();

  const card = (content: ReactNode) => <View style={styles.card}>{content}</View>;

  if (isLoading) {
    return (
      <View accessible role="progressbar" aria-label="Loading Activity" style={styles.container}>
        <View style={[styles.header, styles.loading]}>
          <Text style={styles.headerText}>Loading Activity...</Text>
        </View>
        {card(Array.from({ length: SHOWN }, (_, place) => <ActivitySkeleton key={place} />))}
      </View>
    );
  }
  // An error takes over the card only when there is nothing to show. With transfers at hand the
  // rows stay, and the same error marks them as outdated in the notice above them.
  if (error && transfers.length === 0) {
    return (
      <View style={styles.container}>
        {card(
          <ErrorState
            isPart
            message={error.message || 'Failed to load transactions. Please try again.'}
            retryTitle="Try Again"
            onRetry={() => void refetch()}
          />,
        )}
      </View>
    );
  }
  // Reached only without an error, so an empty list here means that there are no transfers.
  if (transfers.length === 0) {
    return (
      <View style={styles.container}>
        {card(
          <EmptyState
            isPart
            icon="wallet"
            title="No account activity available"
            subtitle="Your recent transactions will appear here once they are available."
          />,
        )}
      </View>
    );
  }
  // The heading comes from the first transfer's date alone, so it depends on the order in which
  // the data arrives. Of 8 transfers the first 5 are drawn. A transfer without an id takes its
  // position as the key.
  return (
    <View style={styles.container}>
      <View style={styles.header}>
        <Text role="heading" style={styles.headerText}>
          {getHeaderLabel(transfers[0]?.created_at)}
        </Text>
        {onViewAll ? (
          <TouchableOpacity role="link" style={styles.viewAll} onPress={onViewAll}>
            <Text style={styles.viewAllText}>View All</Text>
          </TouchableOpacity>
        ) : null}
      </View>
      <RefreshNotice isOnPage readings={[{ isOutdated: error !== null, isRefetching, refetch }]} />
      {card(
        transfers
          .slice(0, SHOWN)
          .map((item, place) => (
            <AnimatedActivityItemCard key={item.id ?? place} item={item} place={place} />
          )),
      )}
    </View>
  );
};
