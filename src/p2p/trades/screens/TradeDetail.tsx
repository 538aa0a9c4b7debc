/*
 * Shows one trade to its buyer or its seller and offers the steps that its state allows.
 * `TradeDetail` takes the route's parameters and mounts `OpenedTrade` anew for each trade. That
 * one reads the trade, makes the actions on it and hands both to `Trade`, which stands behind a
 * skeleton at first. `Trade` derives one `state` from the status, the user's side and the dispute,
 * and nearly every button, countdown and banner asks that `state`. Releasing and cancelling first
 * pass through a dialog, and a finished countdown reads the trade again.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { Text } from 'react-native';
import type { Id } from '@/core/data/read';
import { formatTime } from '@/core/data/serverTime';
import { useAppNavigation, useRouteParams } from '@/core/navigation/hooks';
import { useScreen } from '@/core/navigation/useScreen';
import { Colors } from '@/core/theme/Colors';
import { haptics } from '@/platform/haptics';
import { HOLD_AFTER_WAIT_MS } from '@/platform/heldTaps';
import { ALERT } from '@/platform/toldAtOnce';
import { Container } from '@/ui/Container';
import { ErrorState } from '@/ui/ErrorState';
import { FlowGuard } from '@/ui/FlowStep';
import { PrimaryButton } from '@/ui/PrimaryButton';
import { RefreshNotice } from '@/ui/RefreshNotice';
import { StillLooking } from '@/ui/StillLooking';
import { ScamNoticeModal } from '../../offers/components/ScamNoticeModal';
import { lastSeenText } from '../../offers/rules/lastSeen';
import { ChatLink } from '../components/detail/ChatLink';
import { InfoRow } from '../components/detail/InfoRow';
import { PaymentSections } from '../components/detail/PaymentSections';
import { ProblemBanner } from '../components/detail/ProblemBanner';
import { ReleaseBlock } from '../components/detail/ReleaseBlock';
import { TradeActionCard } from '../components/detail/TradeActionCard';
import { useTradeDetailStyles } from '../components/detail/tradeDetailStyles';
import { TradeDetailSkeleton } from '../components/detail/TradeDetailSkeleton';
import { TradeDisputeSection } from '../components/detail/TradeDisputeSection';
import { TradeSection } from '../components/detail/TradeSection';
import { TradeStatusHeader } from '../components/detail/TradeStatusHeader';
import { TradeSupportBanner } from '../components/detail/TradeSupportBanner';
import { TradeTimer } from '../components/detail/TradeTimer';
import { WarningBox } from '../components/detail/WarningBox';
import { CancelTradeValidationModal } from '../components/modals/CancelTradeValidationModal';
import { CheckoutValidationModal } from '../components/modals/CheckoutValidationModal';
import { TradeReviewModal } from '../components/modals/TradeReviewModal';
import { useTrade, type TradeOnScreen } from '../hooks/useTrade';
import { useTradeActions, type TradeActions } from '../hooks/useTradeActions';
import type { TradeRouteParams } from '../routes';
import { reviewedTrade } from '../rules/tradeReview';
import { tradeState } from '../rules/tradeStates';
import { chatTitle, exchangeRate, tradeTitle, tradeTold, tradeValues } from '../rules/tradeTexts';
import { canDispute, HOURS_BEFORE_DISPUTE } from '../rules/tradeTimes';

/**
 * The skeleton stays for these 3 seconds even if the trade arrives sooner. If it arrives later,
 * `Trade` is drawn without it and has to cope with missing values.
 */
const SKELETON_MS = 3000;

/**
 * `state.warning` picks the text by these keys, so a further kind of warning there needs its entry
 * here.
 */
const WARNINGS = {
  general:
    'Keep all conversations within the trade chat. Moderators will not be able to assist you if something goes wrong outside QuimbelSarnix.',
  dispute:
    'Dispute request has been submitted for this trade. Keep all conversations about this trade within. Moderators will not be able to assist you if something goes wrong outside QuimbelSarnix.',
};

/**
 * Given to `StillLooking` while an action runs, but held back while `actions.isSending` is true.
 */
const WAITING = 'This is taking longer than usual. You can go on in the chat meanwhile.';

/**
 * The window for a review. It opens by itself when the seller has released the USD, but not for a trade that was
 * completed before; if the chat is open then, it waits until the user is back.
 */
const useReviewWindow = (status: string | undefined, canReview: boolean) => {
  const { whenInFront } = useScreen();
  // The first status that is known, kept for as long as the page is mounted. With
  // `pending_payment` first and `completed` later, the window is due once a review is allowed.
  // With `completed` first it never is, and only the button in the header opens it.
  const [firstStatus, setFirstStatus] = useState(status);
  // Set while rendering, which React allows for a component's own state: it renders again before
  // any effect runs, so `isDue` is not judged by a missing first status. The check for undefined
  // lets this happen only once.
  if (firstStatus === undefined && status !== undefined) setFirstStatus(status);
  const [isOpen, setOpen] = useState(false);
  // An effect event sees the newest `whenInFront` without being a dependency, so a new function
  // from `useScreen` does not open the window again after the user has closed it.
  const open = useEffectEvent(() => whenInFront(() => setOpen(true)));
  const isDue = canReview && firstStatus !== 'completed';
  // Runs only when `isDue` changes. What `whenInFront` returns goes back to React as the effect's
  // cleanup.
  useEffect(() => (isDue ? open() : undefined), [isDue]);
  // This `open` is for a press on the page itself and does not wait for the screen to be in front.
  return { isOpen, open: () => setOpen(true), close: () => setOpen(false) };
};

/**
 * `view` and `actions` belong to `OpenedTrade`, so they live on while this part is not mounted.
 * `tradeId` comes from the route and is known even when `view.trade` is not.
 */
interface TradeProps {
  tradeId: Id;
  view: TradeOnScreen;
  actions: TradeActions;
}

/**
 * Everything below has to work with `trade` and `offer` undefined, as long as they are being read.
 * The hooks stand above the early return for a failed read, and must stay there, since React needs
 * them in the same order on each render.
 */
const Trade = ({ tradeId, view, actions }: TradeProps) => {
  const navigation = useAppNavigation();
  const styles = useTradeDetailStyles();
  // One value for both dialogs, so the two can't be open at once; undefined means neither.
  const [check, setCheck] = useState<'release' | 'cancel'>();
  const closeCheck = () => setCheck(undefined);
  const { trade, offer, isBuyer, isDisputed } = view;
  const status = trade?.external_status;
  // Compared with `false` on purpose: while the trade is not there, `is_offer_user` is undefined,
  // and `!undefined` would make a taker of everyone.
  const state = tradeState({ status, isBuyer, isDisputed, isTaker: trade?.is_offer_user === false });
  const review = useReviewWindow(status, state.can('review'));
  const { amount, code, total } = tradeValues(trade, offer);
  // False until the trade is read. It chooses between the countdown and the colours of the dispute
  // button, but does not disable that button: a press on the gray one still reaches
  // `handleDispute`, and `disputeHint` has its place below.
  const isDisputeOpen = trade !== undefined && canDispute(trade);
  // Each side is told about the other one, so the buyer reads when the seller was last seen.
  const lastSeen = isBuyer
    ? `Seller last seen: ${lastSeenText(trade?.seller_last_seen_at)}`
    : `Buyer last seen: ${lastSeenText(trade?.buyer_last_seen_at)}`;

  // The route's id stands in for a trade that is not read, so the chat can be opened before the
  // trade arrives or after its read has failed. The names may be undefined then.
  const openChat = () =>
    navigation.navigate('TradeChat', {
      tradeId: trade?.id ?? tradeId,
      chatTitle: chatTitle(trade, offer, isBuyer),
      isChatDisabled: state.isChatDisabled,
      recipientName: isBuyer ? trade?.seller_username : trade?.buyer_name,
    });

  // Made before the early return because both outcomes show it: a trade that can't be loaded still
  // leaves a way to the other side.
  const chatLink = <ChatLink isDisabled={state.isChatDisabled} onPress={openChat} />;
  // Only a failure with nothing to show takes the whole page. If a later read fails, the trade
  // from before stays on the page, and `RefreshNotice` gets the reading.
  if (!trade && view.hasFailed) {
    return (
      <>
        {chatLink}
        <ErrorState
          title="Couldn't load this trade"
          message="Check your connection and try again."
          onRetry={() => void view.load()}
        />
      </>
    );
  }
  // The parts that can't do without a trade check for it, and the others take undefined. A failed
  // offer is told to the buyer alone, in a part of the page, and its retry reads everything again
  // through `view.load`. The two countdowns exclude each other, as `state.countdown` has one
  // value; the one for a dispute counts from `paid_at` plus `HOURS_BEFORE_DISPUTE` and gives way
  // once `canDispute` holds.
  return (
    <>
      <RefreshNotice isOnPage readings={[view.reading]} />
      {actions.problem ? <ProblemBanner problem={actions.problem} /> : null}
      <StillLooking isBusy={actions.running !== undefined} text={actions.isSending ? undefined : WAITING} />
      <TradeStatusHeader
        title={tradeTitle(trade, offer, isBuyer)}
        subtitle={lastSeen}
        status={state.badge}
        isDisputed={isDisputed}
        showReviewButton={state.can('review')}
        onReviewPress={review.open}
      />
      {chatLink}
      {state.warning ? <WarningBox>{WARNINGS[state.warning]}</WarningBox> : null}
      {isBuyer && view.hasOfferFailed && !offer ? (
        <ErrorState
          isPart
          title="Couldn't load where to pay"
          message="Check your connection and try again."
          onRetry={() => void view.load()}
        />
      ) : null}
      <PaymentSections trade={trade} offer={offer} bankAccount={view.bankAccount} isBuyer={isBuyer} />
      {trade ? <TradeActionCard {...tradeTold(trade, offer, isBuyer)} /> : null}
      {state.can('pay') ? (
        <PrimaryButton
          title={actions.running === 'pay' ? 'Please wait...' : 'Mark as Paid'}
          disabled={actions.isLocked('pay')}
          buttonStyle={styles.button}
          onPress={() => void actions.handlePaid()}
        />
      ) : null}
      {state.can('confirmReceipt') ? (
        <ReleaseBlock
          code={code}
          canRelease={state.can('release')}
          actions={actions}
          onRelease={() => setCheck('release')}
        />
      ) : null}
      <TradeSection title="Trade Summary">
        <InfoRow label="Exchange Rate" value={exchangeRate(offer)} />
        <InfoRow label="Trade ID" value={trade?.id} copyable />
        <InfoRow
          label="Date Started"
          value={formatTime(trade?.created_at, 'MMM D, YYYY h:mm A')}
          hasBorder={false}
        />
      </TradeSection>
      {state.countdown === 'payment' ? (
        <TradeTimer
          targetDate={trade?.expired_at}
          title="Trade Expires In"
          subtitle="Complete before expiry"
          onFinish={() => void view.load()}
        />
      ) : null}
      {state.countdown === 'dispute' && !isDisputeOpen ? (
        <TradeTimer
          targetDate={trade?.paid_at}
          addHours={HOURS_BEFORE_DISPUTE}
          title="Trade Expires In"
          subtitle=" Waiting for payment confirmation! You can dispute in:"
          onFinish={() => void view.load()}
        />
      ) : null}
      {state.can('dispute') ? (
        <PrimaryButton
          title="Dispute Request"
          loading={actions.running === 'dispute'}
          disabled={actions.isLocked('dispute')}
          buttonStyle={[styles.button, { backgroundColor: isDisputeOpen ? Colors.purple : Colors.gray }]}
          textStyle={isDisputeOpen ? undefined : styles.early}
          onPress={actions.handleDispute}
        />
      ) : null}
      {actions.disputeHint ? (
        <Text {...ALERT} style={styles.hint}>
          {actions.disputeHint}
        </Text>
      ) : null}
      {trade ? (
        <TradeDisputeSection isDisputed={isDisputed} dispute={view.dispute} externalStatus={status} />
      ) : null}
      {state.can('cancel') ? (
        <PrimaryButton
          title="Cancel Trade"
          loading={actions.running === 'cancel'}
          disabled={actions.isLocked('cancel')}
          buttonStyle={[styles.button, styles.cancel]}
          onPress={() => {
            haptics.medium();
            // Only asks. The trade is cancelled from the dialog's `onConfirm`.
            setCheck('cancel');
          }}
        />
      ) : null}
      {state.support ? <TradeSupportBanner message={state.support} /> : null}

      {status === 'pending_payment' ? <ScamNoticeModal /> : null}
      <CheckoutValidationModal
        isVisible={check === 'release'}
        fiatAmount={total}
        profileName={trade?.buyer_username ?? ''}
        usdtAmount={amount}
        handleReleaseFunds={() => void actions.handleReleaseFunds()}
        onClose={closeCheck}
      />
      <CancelTradeValidationModal
        isVisible={check === 'cancel'}
        onClose={closeCheck}
        onConfirm={() => {
          // The dialog goes first and the request is not awaited; its progress shows on the page's
          // own Cancel button through `actions.running`.
          closeCheck();
          void actions.handleCancel();
        }}
      />
      {trade && state.can('review') ? (
        <TradeReviewModal
          {...reviewedTrade(trade, isBuyer)}
          isVisible={review.isOpen}
          isTradeReviewed={view.isReviewed}
          isSending={actions.isReviewing}
          onSubmitReview={(form) => void actions.handleReview(form)}
          onClose={review.close}
        />
      ) : null}
    </>
  );
};

/**
 * Holds what has to outlast the skeleton: reading starts as soon as this mounts, while `Trade`
 * mounts only when the skeleton goes.
 */
const OpenedTrade = ({ tradeId, justOpened = false }: TradeRouteParams['TradeDetail']) => {
  const navigation = useAppNavigation();
  const view = useTrade(tradeId);
  // Takes the view as well as the id, so both work on the same reading of the trade.
  const actions = useTradeActions(tradeId, view);
  const [isNew, setNew] = useState(true);
  // Only for a pull on the page. Reads that a countdown or a retry starts do not turn this
  // spinner.
  const [isRefreshing, setRefreshing] = useState(false);

  // True from the start only if the route says that the trade was just opened; otherwise it stays
  // false and the second timer changes nothing.
  const [isUnseen, setUnseen] = useState(justOpened);

  // Both timers start at mount, so the second runs out `HOLD_AFTER_WAIT_MS` after the skeleton has
  // gone, and the guard still holds when the real page appears. The empty dependencies keep later
  // renders from starting them again.
  useEffect(() => {
    const timers = [
      setTimeout(() => setNew(false), SKELETON_MS),
      setTimeout(() => setUnseen(false), SKELETON_MS + HOLD_AFTER_WAIT_MS),
    ];
    // Leaving the page early stops both, so neither sets state afterwards.
    return () => timers.forEach(clearTimeout);
  }, []);

  const refresh = async () => {
    setRefreshing(true);
    await view.load();
    setRefreshing(false);
  };

  // The step is a text, so it changes only with its three parts: from `pending_payment false
  // false` to `completed false false` is a new step, while a refresh that brings the same three
  // values is none.
  return (
    // A new state brings other buttons, and the notice of a failed read moves them: taps are held for a moment, or
    // one would hit a button that it was not meant for.
    <FlowGuard
      step={`${view.trade?.external_status} ${view.isDisputed} ${view.reading.isOutdated}`}
      isBusy={actions.running !== undefined}
      isMoving={actions.isSending}
      // Whoever has waited for the trade to open presses back, since nothing seems to happen.
      isSaving={isUnseen}
    >
      <Container
        title="Trade Details"
        navigation={navigation}
        refreshing={isRefreshing}
        onRefresh={() => void refresh()}
      >
        {isNew ? <TradeDetailSkeleton /> : <Trade tradeId={tradeId} view={view} actions={actions} />}
      </Container>
    </FlowGuard>
  );
};

/** The page of one trade for either of its two sides, with the buttons for the next step. */
export const TradeDetail = () => {
  const params = useRouteParams<'TradeDetail'>();
  // The key makes another trade on the same route start from nothing: with the old state kept, its
  // skeleton would be skipped and an open dialog could pass from one trade to the other.
  return <OpenedTrade key={params.tradeId} {...params} />;
};
