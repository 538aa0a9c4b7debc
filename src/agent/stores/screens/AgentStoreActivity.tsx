import { ActivityIndicator, Text, View } from 'react-native';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp } from '@/core/theme/size';
import { useTheme } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { SearchBox } from '@/ui/SearchBox';
import { Chips } from '../components/Chips';
import { Note } from '../components/Note';
import { StorePaymentRow } from '../components/StorePaymentRow';
import { StoreScreen } from '../components/StoreScreen';
import { useStoreStyles } from '../components/useStoreStyles';
import { useStorePayments } from '../hooks/useStorePayments';
import { cleanSearch, paymentCount } from '../rules/payments';
import { PAYMENT_FILTERS } from '../rules/storeRules';

/** Rows bring their own space along. */
const LIST = { paddingVertical: hp(0.4) };

const NO_PAYMENTS =
  "No payments yet. When someone pays through one of this store's Pay Buttons, it shows up here.";

const MoreRow = ({ isLoading, onPress }: { isLoading: boolean; onPress: () => void }) => {
  const shared = useStoreStyles();
  const { colors } = useTheme();
  return (
    <TouchableOpacity
      role="button"
      aria-label="Show more"
      aria-busy={isLoading}
      disabled={isLoading}
      style={shared.more}
      onPress={onPress}
    >
      {isLoading ? (
        <ActivityIndicator size="small" color={colors.primary} />
      ) : (
        <Text style={shared.link}>Show more</Text>
      )}
    </TouchableOpacity>
  );
};

/** What a store was paid, the newest first. */
export const AgentStoreActivity = () => {
  const navigation = useAppNavigation();
  const shared = useStoreStyles();
  const { colors } = useTheme();
  const { storeId, name } = useRouteParams<'AgentStoreActivity'>();
  const list = useStorePayments(storeId);
  const { payments, total, isLoading, error } = list;

  const rows = () => {
    if (isLoading) return <ActivityIndicator size="large" color={colors.primary} />;
    if (error) return <Note center>{"Couldn't load payments. Pull down to retry."}</Note>;
    if (payments.length === 0) {
      return <Note center>{list.filtered ? 'No payments match these filters.' : NO_PAYMENTS}</Note>;
    }
    return payments.map((payment, place) => (
      <StorePaymentRow
        key={payment.id}
        payment={payment}
        isFirst={place === 0}
        onPress={() => navigation.navigate('AgentStorePayment', { storeId, paymentId: payment.id })}
      />
    ));
  };

  return (
    <StoreScreen title="Activity" onBack={() => navigation.goBack()} onRefresh={list.refetch}>
      {name ? <Text style={shared.muted}>{`Payments into ${name}`}</Text> : null}
      <SearchBox
        label="Search payments"
        placeholder="Payer or transaction"
        style={shared.search}
        search={list.search}
        onSearch={(text) => list.setSearch(cleanSearch(text))}
      />
      <Chips options={PAYMENT_FILTERS} value={list.status} onChange={list.setStatus} />
      {!isLoading && !error && total > 0 ? (
        <Text style={shared.hint}>{paymentCount(payments.length, total)}</Text>
      ) : null}
      <View style={[shared.card, LIST]}>
        {rows()}
        {list.hasMore ? <MoreRow isLoading={list.loadingMore} onPress={() => void list.loadMore()} /> : null}
      </View>
    </StoreScreen>
  );
};
