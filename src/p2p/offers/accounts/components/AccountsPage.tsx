import type { ReactElement } from 'react';
import { FlatList, RefreshControl } from 'react-native';
import { useAppNavigation } from '@/core/navigation/hooks';
import { themed, useStyles, useTheme } from '@/core/theme/ThemeContext';
import { Ionicons } from '@/platform/Ionicons';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { Container } from '@/ui/Container';
import { EmptyState } from '@/ui/EmptyState';
import { ErrorState } from '@/ui/ErrorState';
import { pageBody } from '@/ui/pageFrame';
import { RefreshNotice } from '@/ui/RefreshNotice';
import type { Id } from '../../../data/readers';

interface AccountsPageProps<Account> {
  title: string;
  query: {
    data: Account[] | undefined;
    isLoading: boolean;
    isRefetching: boolean;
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
  const reload = () => void refetch();
  const renderContent = () => {
    if (isLoading) return skeleton;
    if (!data) return <ErrorState message={error?.message || undefined} onRetry={reload} />;
    return (
      <FlatList
        data={data}
        keyExtractor={({ id }) => String(id)}
        contentContainerStyle={styles.list}
        refreshControl={
          <RefreshControl refreshing={isRefetching} colors={[colors.primary]} onRefresh={reload} />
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
      <TouchableOpacity role="button" aria-label={addLabel} style={styles.add} onPress={onAdd}>
        <Ionicons name="add" size={28} color={colors.white} />
      </TouchableOpacity>
    </Container>
  );
};

const ADD_BUTTON = 56;
const ADD_BOTTOM = 30;

const createStyles = themed(({ colors, spacing, shadows }) => ({
  list: {
    ...pageBody,
    gap: spacing.lg,
    // The last card can be scrolled out from under the button that adds an account.
    paddingBottom: ADD_BUTTON + 2 * ADD_BOTTOM,
  },
  // It brings a margin of its own, and takes no room without a message.
  notice: { marginBottom: -spacing.lg },
  add: {
    position: 'absolute',
    right: 20,
    bottom: ADD_BOTTOM,
    width: ADD_BUTTON,
    height: ADD_BUTTON,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: ADD_BUTTON / 2,
    backgroundColor: colors.primary,
    ...shadows.strong,
  },
}));
