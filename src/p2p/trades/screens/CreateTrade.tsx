/*
 * Opens a trade on the offer of another user. `CreateTrade` loads the offer and the balance and
 * shows a skeleton or an error until there is an offer; then `TradeForm` takes over. The input,
 * the checks and the sending live in `useNewTrade`, whose result the form hands to its fields and
 * its button. The session is watched from the start, also while the offer is still loading.
 */
import { useEffect } from 'react';
import { Text, View } from 'react-native';
import { tellSessionTimedOut } from '@/core/auth/leaveAccount';
import { useAuth } from '@/core/auth/useAuth';
import { useDashboardData } from '@/core/data/useDashboardData';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { FlowGuard } from '@/ui/FlowStep';
import { Form } from '@/ui/Form';
import { FormField } from '@/ui/FormField';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { RefreshNotice, type Reading } from '@/ui/RefreshNotice';
import { ANSWERED_WITHIN_MS, StillLooking, useIsLate } from '@/ui/StillLooking';
import type { OfferDetail } from '../../data/offerRecords';
import { useOfferById } from '../../data/p2pHooks';
import { ProblemBanner } from '../components/detail/ProblemBanner';
import { AmountBox } from '../components/newTrade/AmountBox';
import { CreateTradeSkeleton } from '../components/newTrade/CreateTradeSkeleton';
import { TradeBankAccountModal } from '../components/newTrade/TradeBankAccountModal';
import { PaymentMethod, TradeFacts } from '../components/newTrade/TradeFacts';
import { useCreateTradeStyles } from '../components/newTrade/useCreateTradeStyles';
import { useNewTrade } from '../hooks/useNewTrade';
import { useTraderStatus } from '../hooks/useTraderStatus';
import { isSelling, payoutQuestion } from '../rules/newTrade';

const useSessionCheck = () => {
  const { tokens, isHydrating } = useAuth();
  // While the tokens are still being restored, a missing one proves nothing, so the session counts
  // as over only after that.
  const isOver = !isHydrating && !tokens?.accessToken;
  useEffect(() => {
    if (isOver) tellSessionTimedOut();
  }, [isOver]);
};

interface Sellable {
  /** The USD that the user can sell; undefined while the balance is unknown. */
  balance: number | undefined;
  reading: Reading;
}

const useSellable = (): Sellable => {
  const { availableBalance, reading } = useDashboardData({ navigation: useAppNavigation() });
  // An unknown balance has to stay undefined: `Number(undefined)` would give NaN, which is neither
  // unknown nor an amount.
  return { balance: availableBalance === undefined ? undefined : Number(availableBalance), reading };
};

interface TradeFormProps extends Sellable {
  offer: OfferDetail;
  username: string | undefined;
}

const TradeForm = ({ offer, balance, reading, username }: TradeFormProps) => {
  const navigation = useAppNavigation();
  const styles = useCreateTradeStyles();
  const trader = useTraderStatus(username);
  const trade = useNewTrade(offer, balance);
  const { problem, isOpening, isLocked } = trade;
  // A trade that is being sent counts as moving for the guard only until this turns true; `isBusy`
  // goes on for as long as the trade is opening.
  const isLate = useIsLate(isOpening, ANSWERED_WITHIN_MS);
  const label = offer.paymentMethodLabel;
  // Decides which one of three things stands under the heading: the plain method if there is no
  // question, the choice of a bank account for "account", or a text field for "details". The last
  // two are closed while the form is locked.
  const question = payoutQuestion(offer);
  // Shown only once the offer has its `offerTypeField`; until then the button asks to wait and is
  // disabled, so nobody confirms a side that is not known yet.
  const action = `${isSelling(offer) ? 'SELL' : 'BUY'} NOW`;

  return (
    // A new price begins a new step: taps are held for a moment, so that nobody accepts it unread.
    <FlowGuard step={`${trade.rate}`} isBusy={isOpening} isMoving={trade.isSending && !isLate}>
      <Container title="Create Trade" navigation={navigation}>
        <RefreshNotice isOnPage readings={[reading]} />
        <Form>
          <AmountBox offer={offer} trade={trade} balance={balance} />
          {problem ? (
            <View style={styles.problem}>
              <ProblemBanner problem={problem} />
            </View>
          ) : null}
          <Text role="heading" aria-level={2} style={styles.title}>
            Payment Method
          </Text>
          {question === undefined ? <PaymentMethod label={label} /> : null}
          {question === 'account' ? (
            <TradeBankAccountModal disabled={isLocked} setParentSelectedAccount={trade.setAccount} />
          ) : null}
          {question === 'details' ? (
            <FormField
              placeholder={`Enter ${label ?? ''} details`}
              autoCapitalize="none"
              editable={!isLocked}
              value={trade.payout.details ?? ''}
              onChangeText={trade.setDetails}
            />
          ) : null}
        </Form>
        <TradeFacts offer={offer} trader={trader} />
        <PrimaryButton
          title={offer.offerTypeField ? action : 'PLEASE WAIT...'}
          loading={isLocked}
          disabled={trade.isBlocked || !offer.offerTypeField}
          onPress={trade.submit}
        />
        <StillLooking isBusy={isOpening} />
      </Container>
    </FlowGuard>
  );
};

/** Takes another user's offer: opens a trade on it. */
export const CreateTrade = () => {
  const navigation = useAppNavigation();
  const { offerId, sellerUsername } = useRouteParams<'CreateTrade'>();
  const { data: offer, error, refetch } = useOfferById(offerId);
  // This and the session check stand above the early return because hooks must run in the same
  // order in every render, with or without an offer.
  const sellable = useSellable();
  useSessionCheck();

  // The offer is looked at before the error, so the form and what was typed into it stay when both
  // are present.
  if (offer) return <TradeForm offer={offer} {...sellable} username={sellerUsername} />;
  return (
    <Container title="Create Trade" navigation={navigation}>
      {error ? (
        <ErrorState message={error.message || undefined} onRetry={() => void refetch()} />
      ) : (
        <CreateTradeSkeleton />
      )}
    </Container>
  );
};
