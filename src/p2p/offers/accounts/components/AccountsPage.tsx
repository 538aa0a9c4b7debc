/*
 * Draws a list page for any kind of account that has an id, while the caller brings the query, the
 * row, the skeleton and the texts. The state of the query picks the content: skeleton on the first
 * read, error page without data, otherwise the list. The title and the add button stand outside
 * that choice, so an account can be added even while the list is loading or has failed.
 */
import type { ReactElement } from 'react';
import { FlatList, RefreshControl } from 'react-native';
import type { Id } from '@/core/data/read';
import { useAppNavigation } from '@/core/navigation/hooks';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { AddButton, BELOW_LIST } from '@/ui/AddButton';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { pageBody } from '@/ui/pageFrame';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { usePullToRefresh } from '@/ui/usePullToRefresh';

interface AccountsPageProps<Account> {
  title: string;
  query: {
    data: Account[] | undefined;
    isLoading: boolean;
    isRefetching: boolean;
    /**
     * A failed reread while older accounts are still at hand; it only puts a notice over the list.
     */
    isRefetchError: boolean;
    error: Error | null;
    refetch: () => Promise<unknown>;
  };
  skeleton: ReactElement;
  empty: { title: string; subtitle: string };
  renderAccount: (account: Account) => ReactElement;
  addLabel: string;
  onAdd: () => void;
}

/** The page that lists the accounts to which a broker is paid, with a button to add one. */
export const AccountsPage = <Account extends { id: Id }>({
  title,
  query,
  skeleton,
  empty,
  renderAccount,
  addLabel,
  onAdd,
}: AccountsPageProps<Account>) => {
  const navigation = useAppNavigation();
  const styles = useStyles(createStyles);
  const { colors } = useTheme();
  const { data, isLoading, isRefetching, isRefetchError, error, refetch } = query;
  // The spinner of the pull follows this hook's own state and not isRefetching, which goes to the
  // notice instead.
  const pull = usePullToRefresh(refetch);
  const renderContent = () => {
    if (isLoading) return skeleton;
    // Tested after isLoading and by the data, not by the error: accounts read earlier stay on the
    // page when a later read fails. An empty message becomes undefined, so that no blank text is
    // handed on.
    if (!data) return <ErrorState message={error?.message || undefined} onRetry={() => void refetch()} />;
    return (
      <FlatList
        data={data}
        keyExtractor={({ id }) => String(id)}
        contentContainerStyle={styles.list}
        refreshControl={
          <RefreshControl
            refreshing={pull.refreshing}
            colors={[colors.primary]}
            onRefresh={() => void pull.onRefresh()}
          />
        }
        ListHeaderComponent={
          <RefreshNotice isOnPage readings={[{ isOutdated: isRefetchError, isRefetching, refetch }]} />
        }
        ListHeaderComponentStyle={styles.notice}
        ListEmptyComponent={<EmptyState {...empty} icon="wallet-outline" />}
        renderItem={({ item }) => renderAccount(item)}
      />
    );
  };
  return (
    <Container title={title} navigation={navigation} disableScroll>
      {renderContent()}
      <AddButton label={addLabel} onPress={onAdd} />
    </Container>
  );
};

const createStyles = themed(({ spacing }) => ({
  list: {
    ...pageBody,
    gap: spacing.lg,
    paddingBottom: BELOW_LIST,
  },
  // It brings a margin of its own, and takes no room without a message.
  notice: { marginBottom: -spacing.lg },
}));
