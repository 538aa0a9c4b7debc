import { useMutation, useMutationState, type Mutation } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { queryClient } from '@/core/data/queryClient';
import type { Id } from '@/core/data/read';
import { refusalWords } from '@/core/errors/errorPipeline';
import { report } from '@/core/errors/reported';
import { useAddition } from '@/core/flow/addition';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { useTellAfterLeaving } from '@/core/flow/tellAfterLeaving';
import { undone } from '@/core/flow/undone';
import { navigationRef } from '@/core/navigation/navigationRef';
import { useScreen } from '@/core/navigation/useScreen';
import { haptics } from '@/platform/haptics';
import { ANSWERED_WITHIN_MS, useIsLate } from '@/ui/StillLooking';
import { failureText } from '../../data/failureText';
import { p2pQueryKeys } from '../../data/p2pQueryKeys';
import type { P2PReviewForm } from '../../data/profileRecords';
import { expectNotice, isUntold, tellOfDispute } from '../data/disputeNotice';
import { knownOf, reviewKey } from '../data/tradeQueries';
import { followStep, sendReview, takeStep } from '../data/takeStep';
import { hasTaken, tradeState, type TradeStep } from '../rules/tradeStates';
import { canDispute } from '../rules/tradeTimes';
import type { TradeOnScreen } from './useTrade';

const HINT_MS = 10_000;
const NO_WORDS = 'Something went wrong. Please try again.';

/** A line under a button, gone after a while. */
const useHint = () => {
  const [hint, setHint] = useState({ text: '' });
  useEffect(() => {
    if (!hint.text) return undefined;
    const timer = setTimeout(() => setHint({ text: '' }), HINT_MS);
    return () => clearTimeout(timer);
  }, [hint]);
  return [hint.text, (text: string) => setHint({ text })] as const;
};

interface Problem {
  text: string;
  step?: TradeStep;
}

/** What somebody reads who is no longer at the trade. */
const UNDONE: Record<TradeStep, string> = {
  pay: 'Trade Not Marked as Paid',
  release: 'USD Not Released',
  cancel: 'Trade Not Cancelled',
  dispute: 'Dispute Not Opened',
};

const useStepsUnderWay = (mutationKey: Id[]) =>
  useMutationState({
    filters: { mutationKey, status: 'pending' },
    select: ({ state }) => state.variables as TradeStep,
  });

/** The steps that a side asks for: one at a time, and after each the trade as it really stands. */
export const useTradeActions = (tradeId: Id, view: TradeOnScreen) => {
  const { showAlert } = useScreen();
  const tellAfterLeaving = useTellAfterLeaving();
  const [problem, setProblem] = useState<Problem>();
  const [hasReceived, setHasReceived] = useState(false);
  const [releaseHint, setReleaseHint] = useHint();
  const [disputeHint, setDisputeHint] = useHint();

  const stepKey = [...p2pQueryKeys.tradeDetail(String(tradeId)), 'step'];
  const askedKey = [...stepKey, 'asked'];
  const acceptedKey = [...stepKey, 'accepted'];
  /** What got no answer so far, here or on an earlier visit: no other step is asked for meanwhile. */
  const asked = useStepsUnderWay(askedKey);
  /** What got a good answer, and is looked for in the trade. */
  const accepted = useStepsUnderWay(acceptedKey);
  /** A release is asked for once: it moves the money. */
  const [isReleased, setReleased] = useState(false);
  const { trade, isBuyer, isDisputed } = view;
  const state = tradeState({ status: trade?.external_status, isBuyer, isDisputed, isTaker: false });
  /** Whether a step can still be taken; those that the trade shows cannot. */
  const isOpen = (step: TradeStep) => !trade || state.can(step);
  const waiting = [...asked, ...accepted, ...(isReleased ? (['release'] as const) : [])].filter(isOpen);
  const isLocked = (step: TradeStep) => asked.some(isOpen) || waiting.includes(step);

  /** Whether a step may still be on its way out: the person waits for it here, though not for ever. */
  const [isSending, setSending] = useState(false);
  const isLate = useIsLate(isSending, ANSWERED_WITHIN_MS);
  // The trade may show by now what the answer does not tell.
  const look = useEffectEvent(() => void view.load());
  useEffect(() => (isLate ? look() : undefined), [isLate]);
  const asking = useMutation({
    mutationKey: askedKey,
    mutationFn: (step: TradeStep) => takeStep(tradeId, step, () => setSending(false)),
    gcTime: Infinity,
  });
  const following = useMutation({
    mutationKey: acceptedKey,
    mutationFn: (step: TradeStep) => followStep(tradeId, step),
    gcTime: Infinity,
  });

  const toTrade = {
    place: 'your trade',
    view: () => navigationRef.navigate('TradeDetail', { tradeId }),
  };

  /** Gives what the back end told of a step that was carried out; nothing at all where it was not. */
  const take = async (step: TradeStep): Promise<{ answer: unknown } | undefined> => {
    const isSame = ({ state: { variables } }: Mutation) => variables === step;
    if (isLocked(step) || queryClient.isMutating({ mutationKey: stepKey, predicate: isSame }) > 0) {
      return undefined;
    }
    setSending(true);
    try {
      const answer = await asking.mutateAsync(step);
      following.mutate(step);
      if (step === 'release') setReleased(true);
      return { answer };
    } catch (failure) {
      report('A step of a trade failed:', failure);
      const reason = failureText(failure);
      setProblem({ text: isPendingFailure(failure) ? NO_WORDS : reason, step });
      // The trade runs out of time meanwhile.
      tellAfterLeaving(...undone(failure, { title: UNDONE[step], reason, ...toTrade }));
      return undefined;
    } finally {
      setSending(false);
    }
  };

  const handlePaid = () => take('pay');
  const handleCancel = () => take('cancel');

  const handleReleaseFunds = async () => {
    if (view.trade?.external_status !== 'payment_paid') return;
    setReleaseHint(hasReceived ? '' : 'Please confirm the above checkbox');
    if (hasReceived) await take('release');
  };

  const tell = (known: ReturnType<typeof knownOf>, answer?: unknown) =>
    tellOfDispute(tradeId, known, answer).catch((failure: unknown) => {
      report('The notice of a dispute was not sent:', failure);
      setProblem({ text: 'Failed to send dispute message' });
    });

  const openDispute = async () => {
    const known = knownOf(tradeId);
    await expectNotice(tradeId);
    // No step waits for the notice.
    const taken = await take('dispute');
    if (taken) void tell(known, taken.answer);
  };

  // A dispute may show late, when the person has left or the app was closed: its notice is still due.
  const tellIfDue = useEffectEvent(async () => {
    if (!asked.includes('dispute') && (await isUntold(tradeId))) void tell(knownOf(tradeId));
  });
  useEffect(() => {
    if (view.isDisputed) void tellIfDue();
  }, [view.isDisputed]);

  const handleDispute = () => {
    const { trade } = view;
    if (!trade || !canDispute(trade)) {
      setDisputeHint('Please wait 3 hours to create a dispute request if payment is not released.');
      return;
    }
    setDisputeHint('');
    haptics.light();
    showAlert(
      'Are you sure you want to create dispute on this trade? This change cannot be undone.',
      'Have you discussed with other party and tried to solve the issue first?',
      [
        { text: 'Cancel', style: 'cancel' },
        { text: 'Confirm', onPress: () => void openDispute() },
      ],
    );
  };

  const review = useAddition({
    mutationKey: reviewKey(tradeId),
    mutationFn: sendReview,
    gcTime: Infinity,
  });
  const reviewOnce = useOneAtATime();
  const handleReview = (form: P2PReviewForm) =>
    reviewOnce(async () => {
      try {
        await review.mutateAsync(form);
        haptics.light();
        showAlert('Review Submitted', 'Thank you for your feedback!');
      } catch (failure) {
        report('The review was not sent:', failure);
        const title = 'Submission Failed';
        const reason = refusalWords(failure) ?? 'Unable to submit your review. Please try again.';
        if (!tellAfterLeaving(...undone(failure, { title, reason, ...toTrade }))) showAlert(title, reason);
      }
    });

  /** Whether a problem is out of date: nobody is told to try again what is under way, or can no longer be done. */
  const isOver = ({ step, text }: Problem) =>
    step !== undefined && (isLocked(step) || (text === NO_WORDS ? !isOpen(step) : hasTaken(step, trade)));
  return {
    problem: problem && !isOver(problem) ? problem : undefined,
    /** The step that the person waits for. */
    running: waiting[0],
    isLocked,
    isSending: isSending && !isLate,
    isReviewing: review.isPending,
    hasReceived,
    toggleReceived: () => setHasReceived((current) => !current),
    releaseHint,
    disputeHint,
    handlePaid,
    handleReleaseFunds,
    handleCancel,
    handleDispute,
    handleReview,
  };
};

export type TradeActions = ReturnType<typeof useTradeActions>;
