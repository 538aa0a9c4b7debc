import { useMutation, useMutationState, type Mutation } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { queryClient } from '@/core/data/queryClient';
import { report } from '@/core/errors/reported';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { isPendingFailure } from '@/core/flow/pendingFailure';
import { useScreen } from '@/core/navigation/useScreen';
import { haptics } from '@/platform/haptics';
import { ANSWERED_WITHIN_MS, useIsLate } from '@/ui/StillLooking';
import { failureText } from '../../data/failureText';
import { useAddition } from '../../data/p2pHooks';
import { p2pQueryKeys } from '../../data/p2pQueryKeys';
import type { P2PReviewForm } from '../../data/profileRecords';
import type { Id } from '../../data/readers';
import { expectNotice, isUntold, tellOfDispute } from '../data/disputeNotice';
import { knownOf } from '../data/tradeQueries';
import { sendReview, takeStep } from '../data/tradeSteps';
import { hasTaken, type TradeStep } from '../rules/tradeSteps';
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

/** The steps that a side asks for: one at a time, and after each the trade as it really stands. */
export const useTradeActions = (tradeId: Id, view: TradeOnScreen) => {
  const { showAlert } = useScreen();
  const [problem, setProblem] = useState<{ text: string; step?: TradeStep }>();
  const [hasReceived, setHasReceived] = useState(false);
  const [releaseHint, setReleaseHint] = useHint();
  const [disputeHint, setDisputeHint] = useHint();

  const changes = p2pQueryKeys.tradeDetail(String(tradeId));
  const stepKey = [...changes, 'step'];
  const asked = useMutationState({
    filters: { mutationKey: stepKey, status: 'pending' },
    select: ({ state }) => state.variables as TradeStep,
  });
  /** The last step with a good answer, and the trade's status before it. */
  const [accepted, setAccepted] = useState<{ step: TradeStep; status: string | undefined }>();
  const status = view.trade?.external_status;
  if (accepted && (hasTaken(accepted.step, view.trade) || status !== accepted.status)) setAccepted(undefined);
  /** The step that was asked for and that the trade does not show yet, here or on an earlier visit. */
  const running = [...asked, accepted?.step].find((step) => step && !hasTaken(step, view.trade));
  /** Whether that step may still be on its way out: the person waits for it here, though not for ever. */
  const [isSending, setSending] = useState(false);
  const isLate = useIsLate(isSending, ANSWERED_WITHIN_MS);
  // The trade may show by now what the answer does not tell.
  const look = useEffectEvent(() => void view.load());
  useEffect(() => (isLate ? look() : undefined), [isLate]);
  const stepMutation = useMutation({
    mutationKey: stepKey,
    mutationFn: (step: TradeStep) => takeStep(tradeId, step, () => setSending(false)),
    gcTime: Infinity,
  });

  /** Gives what the back end told of a step that was carried out; nothing at all where it was not. */
  const take = async (step: TradeStep): Promise<{ answer: unknown } | undefined> => {
    const isSame = ({ state }: Mutation) => state.variables === step;
    if (running || queryClient.isMutating({ mutationKey: stepKey, predicate: isSame }) > 0) return undefined;
    setSending(true);
    try {
      const answer = await stepMutation.mutateAsync(step);
      setSending(false);
      setAccepted({ step, status });
      return { answer };
    } catch (failure) {
      setSending(false);
      report('A step of a trade failed:', failure);
      setProblem({ text: isPendingFailure(failure) ? NO_WORDS : failureText(failure), step });
      return undefined;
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

  const review = useAddition({ mutationKey: [...changes, 'review'], mutationFn: sendReview });
  const reviewOnce = useOneAtATime();
  const handleReview = (form: P2PReviewForm) =>
    reviewOnce(async () => {
      try {
        await review.mutateAsync(form);
        view.noteReview();
        haptics.light();
        showAlert('Review Submitted', 'Thank you for your feedback!');
      } catch (failure) {
        report('The review was not sent:', failure);
        showAlert('Submission Failed', 'Unable to submit your review. Please try again.');
      }
    });

  const isOver = problem?.step !== undefined && hasTaken(problem.step, view.trade);
  return {
    problem: isOver || running !== undefined ? undefined : problem,
    running,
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
