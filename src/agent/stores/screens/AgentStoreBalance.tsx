/*
 * Shows what a store holds: the total, a list by currency if there is more than one, and the
 * payouts for those who may see them. The store and its payouts are read separately, and both
 * readings go to the screen's frame. The viewer's role decides what appears: the owner gets the
 * button to withdraw, another known role gets a note instead, and payouts need the right to write.
 * Withdrawing itself happens on another screen, which is given just the store's id.
 */
import { Text, View } from 'react-native';
import { Spinner } from '@/agent/core/components/Spinner';
import { useTexts } from '@/agent/core/components/texts';
import { TokenIcon } from '@/agent/core/components/TokenIcon';
import { FooterButton } from '@/agent/core/components/transfer/FooterButton';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { hp, wp } from '@/core/theme/size';
import { themed, useStyles } from '@/core/theme/ThemeContext';
import { TouchableOpacity } from '@/platform/TouchableOpacity';
import { ErrorState } from '@/ui/ErrorState';
import { LargeSum } from '@/ui/LargeSum';
import { SectionTitle } from '../components/SectionTitle';
import { StorePayouts } from '../components/StorePayouts';
import { StoreScreen } from '../components/StoreScreen';
import { useStoreStyles } from '../components/useStoreStyles';
import { useStore, useStorePayouts } from '../data/hooks';
import type { AgentStore } from '../data/records';
import { mainCurrency, withdrawable } from '../rules/storeBalances';
import { moneyOrDash } from '../rules/storeMoney';
import { balanceIsEstimate, isOwner, storeBalanceLabel } from '../rules/storeRules';

interface TotalProps {
  store: AgentStore;
  onRetry: () => void;
  onWithdraw: () => void;
}

/**
 * Draws the total and, for the owner, the button that leads to a withdrawal. While the role is
 * missing neither the button nor the note is shown, so an owner is not told that they cannot
 * withdraw.
 */
const Total = ({ store, onRetry, onWithdraw }: TotalProps) => {
  const shared = useStoreStyles();
  const texts = useTexts();
  const styles = useStyles(createStyles);
  // Two currencies above zero make it an estimate: balances of 5 and 2 do, 5 and 0 do not, since
  // then nothing is converted.
  const isEstimate = balanceIsEstimate(store);
  // The text doubles as a signal: 'Unavailable' below must stay the same word that
  // storeBalanceLabel returns, or the link to try again disappears. A dash means that no amount
  // was given, and brings no link.
  const total = storeBalanceLabel(store);
  return (
    <View style={[shared.card, styles.total]}>
      <Text style={texts.note}>{isEstimate ? 'Estimated total balance' : 'Available balance'}</Text>
      <LargeSum text={total} size={hp(3.6)} />
      {isEstimate ? (
        <Text style={[texts.note, styles.centred]}>
          {`Everything the store holds, in ${mainCurrency(store)} at today's rate.`}
        </Text>
      ) : null}
      {total === 'Unavailable' ? (
        <TouchableOpacity role="button" hitSlop={12} onPress={onRetry}>
          <Text style={texts.link}>Try again</Text>
        </TouchableOpacity>
      ) : null}
      {isOwner(store.myRole) ? (
        <FooterButton
          title="Withdraw to my wallet"
          accessibilityHint="Moves money to your primary wallet"
          icon="arrow-up-circle-outline"
          disabled={withdrawable(store).length === 0}
          buttonStyle={styles.button}
          onPress={onWithdraw}
        />
      ) : null}
      {store.myRole && !isOwner(store.myRole) ? (
        <Text style={[texts.note, styles.centred]}>Only the store owner can withdraw funds.</Text>
      ) : null}
    </View>
  );
};

/**
 * Lists the balances in the order they come, zeros included. The symbol is the key of a row, so a
 * currency may occur only once. A balance of null is told as unavailable, so that it is not taken
 * for an empty one.
 */
const Currencies = ({ store }: { store: AgentStore }) => {
  const shared = useStoreStyles();
  const texts = useTexts();
  const styles = useStyles(createStyles);
  return (
    <>
      <SectionTitle>Currencies</SectionTitle>
      <View style={[shared.card, styles.list]}>
        {store.balances.map(({ symbol, balance, isPrimary }, place) => (
          <View key={symbol} style={[styles.row, place > 0 && styles.divided]}>
            <TokenIcon symbol={symbol} size={hp(3.6)} />
            <Text style={[texts.strong, styles.symbol]}>
              {symbol}
              {isPrimary ? <Text style={[texts.note, styles.main]}>{'  Main'}</Text> : null}
            </Text>
            <Text style={styles.balance}>
              {balance === null ? 'Unavailable' : moneyOrDash(balance, symbol)}
            </Text>
          </View>
        ))}
      </View>
      <Text style={texts.small}>
        {`Payments in a currency not listed here are converted to ${mainCurrency(store)}.`}
      </Text>
    </>
  );
};

/** The balances of a store, and its owner's withdrawals. */
export const AgentStoreBalance = () => {
  const navigation = useAppNavigation();
  const { storeId } = useRouteParams<'AgentStoreBalance'>();
  const reading = useStore(storeId);
  const { store, canWrite, isLoading, refetch } = reading;
  // A hook cannot be skipped, so this one runs for staff too and is told by canWrite whether the
  // viewer may see payouts.
  const payouts = useStorePayouts(storeId, canWrite);

  // The error depends on the store being absent, not on a failure as such: if a later refresh
  // fails while the store is still at hand, its balances stay on the screen.
  const content = () => {
    if (isLoading) return <Spinner />;
    if (!store) {
      return (
        <ErrorState
          title="Couldn't load this balance"
          message="Check your connection and try again."
          onRetry={() => void refetch()}
        />
      );
    }
    return (
      <>
        <Total
          store={store}
          onRetry={() => void refetch()}
          onWithdraw={() => navigation.navigate('AgentStoreWithdraw', { storeId })}
        />
        {store.balances.length > 1 ? <Currencies store={store} /> : null}
        {canWrite ? <StorePayouts reading={payouts} /> : null}
      </>
    );
  };

  // A pull reads the store and the payouts side by side. For a viewer without the right to write
  // the second entry is undefined, which Promise.all takes as already done, so no payouts are
  // requested for them.
  return (
    <StoreScreen
      title="Balance"
      readings={[reading, payouts]}
      onBack={() => navigation.goBack()}
      onRefresh={() => Promise.all([refetch(), canWrite ? payouts.refetch() : undefined])}
    >
      {content()}
    </StoreScreen>
  );
};

/**
 * The symbol takes the free width and the balance may shrink, so a long amount does not push the
 * row off the card. Digits of equal width keep the amounts aligned.
 */
const createStyles = themed(({ colors, typography }) => ({
  total: { alignItems: 'center', rowGap: hp(0.8) },
  centred: { textAlign: 'center' },
  button: { alignSelf: 'stretch', marginTop: hp(1), marginBottom: 0 },
  list: { paddingVertical: hp(0.4) },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    columnGap: wp(3),
    paddingVertical: hp(1),
  },
  divided: { borderTopWidth: 1, borderTopColor: colors.border },
  symbol: { flex: 1 },
  main: { fontWeight: '400' },
  balance: {
    flexShrink: 1,
    color: colors.text,
    fontSize: typography.sizes.md,
    fontVariant: ['tabular-nums'],
  },
}));
