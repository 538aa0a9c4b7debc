import { useEffect, useRef, useState } from 'react';
import { report } from '@/core/errors/reported';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { useScreen } from '@/core/navigation/useScreen';
import { haptics } from '@/platform/haptics';
import { p2pApi } from '../../data/p2pApi';
import type { P2PReviewForm } from '../../data/profileRecords';
import type { Id } from '../../data/readers';
import type { P2PTrade } from '../../data/tradeRecords';
import { disputeMessages } from '../rules/disputeMessages';
import { tradeRefusal } from '../rules/tradeRefusal';
import { canDispute } from '../rules/tradeTimes';
import type { TradeOnScreen } from './useTrade';

const HINT_MS = 10_000;
const BEFORE_NOTICE_MS = 1000;
/** A gateway that gave up may still carry the request out. */
const LOOKS_AFTER_MS = [3000, 8000, 16_000];

const NO_WORDS = 'Something went wrong. Please try again.';

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** A line under a button, gone after a while. */
const useHint = () => {
  const [hint, setHint] = useState({ text: '' });
  useEffect(() => {
    const timer = setTimeout(() => setHint({ text: '' }), HINT_MS);
    return () => clearTimeout(timer);
  }, [hint]);
  return [hint.text, (text: string) => setHint({ text })] as const;
};

const standingOf = (trade: P2PTrade | undefined) => `${trade?.external_status} ${trade?.disputed}`;

interface Problem {
  text: string;
  /** How the trade stood then; when it has moved on since, the step was carried out after all. */
  standing?: string;
}

/** The steps that a side asks for: one of each kind at a time, and after each the trade as it really stands. */
export const useTradeActions = (tradeId: Id, view: TradeOnScreen) => {
  const { showAlert } = useScreen();
  const [problem, setProblem] = useState<Problem>();
  const [isPaying, setPaying] = useState(false);
  const [hasPaid, setHasPaid] = useState(false);
  const [isReleasing, setReleasing] = useState(false);
  const [hasReleased, setHasReleased] = useState(false);
  const [isCancelling, setCancelling] = useState(false);
  const [isDisputing, setDisputing] = useState(false);
  const [hasReceived, setHasReceived] = useState(false);
  const [releaseHint, setReleaseHint] = useHint();
  const [disputeHint, setDisputeHint] = useHint();
  const payOnce = useOneAtATime();
  const releaseOnce = useOneAtATime();
  const cancelOnce = useOneAtATime();
  const disputeOnce = useOneAtATime();
  const reviewOnce = useOneAtATime();
  const looks = useRef<ReturnType<typeof setTimeout>[]>([]);
  useEffect(() => () => looks.current.forEach(clearTimeout), []);

  const handleFailure = async (...failures: unknown[]) => {
    for (const failure of failures) report('A step of a trade failed:', failure);
    const refusal = failures.map(tradeRefusal).find(Boolean);
    setProblem(refusal ? { text: refusal } : { text: NO_WORDS, standing: standingOf(view.latestTrade()) });
    if (!refusal) {
      looks.current.push(...LOOKS_AFTER_MS.map((ms) => setTimeout(() => void view.load(), ms)));
    }
    await view.loadAfresh();
  };

  const handlePaid = () =>
    payOnce(async () => {
      if (hasPaid) return;
      setPaying(true);
      try {
        await p2pApi.paidTrade(tradeId);
        setHasPaid(true);
        await view.loadAfresh();
      } catch (failure) {
        await handleFailure(failure);
      }
      setPaying(false);
    });

  const handleReleaseFunds = () =>
    releaseOnce(async () => {
      if (hasReleased || view.latestTrade()?.external_status !== 'payment_paid') return;
      if (!hasReceived) {
        setReleaseHint('Please confirm the above checkbox');
        return;
      }
      setReleaseHint('');
      setReleasing(true);
      try {
        await p2pApi.acceptTrade(tradeId);
        setHasReleased(true);
        await view.loadAfresh();
      } catch (failure) {
        await handleFailure(failure);
      }
      setReleasing(false);
    });

  /** The back end wants to be asked twice; one good answer is enough. */
  const handleCancel = () =>
    cancelOnce(async () => {
      setCancelling(true);
      const failures: unknown[] = [];
      for (let asked = 0; asked < 2; asked += 1) {
        await p2pApi.cancelTrade(tradeId).catch((failure: unknown) => failures.push(failure));
      }
      if (failures.length < 2) await view.loadAfresh();
      else await handleFailure(...failures);
      setCancelling(false);
    });

  const sendNotice = async (disputeData: Parameters<typeof disputeMessages>[0]['disputeData']) => {
    const { trade, offer, bankAccount } = view.latest();
    const message = disputeMessages({ disputeData, tradeData: trade, offer, bankAccounts: bankAccount });
    if (message.trim() === '') return;
    try {
      await p2pApi.sendMessage(tradeId, { message });
    } catch (failure) {
      report('The notice of a dispute was not sent:', failure);
      setProblem({ text: 'Failed to send dispute message' });
    }
  };

  const openDispute = () =>
    disputeOnce(async () => {
      setDisputing(true);
      try {
        const dispute = await p2pApi.createDispute(tradeId);
        await wait(BEFORE_NOTICE_MS);
        void sendNotice(dispute);
        view.noteDispute();
        await view.loadAfresh();
      } catch (failure) {
        await handleFailure(failure);
      }
      setDisputing(false);
    });

  const handleDispute = () => {
    if (disputeOnce.isRunning()) return;
    const trade = view.latestTrade();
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

  const handleReview = (review: P2PReviewForm) =>
    reviewOnce(async () => {
      try {
        await p2pApi.tradeReview(review);
        view.noteReview();
        haptics.light();
        showAlert('Review Submitted', 'Thank you for your feedback!');
      } catch (failure) {
        report('The review was not sent:', failure);
        showAlert('Submission Failed', 'Unable to submit your review. Please try again.');
      }
    });

  const isOver = problem?.standing !== undefined && problem.standing !== standingOf(view.trade);
  return {
    problem: isOver ? undefined : problem,
    isPaying,
    hasPaid,
    isReleasing,
    isCancelling,
    isDisputing,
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
