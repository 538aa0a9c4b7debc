import { useEffect, useRef, useState } from 'react';
import { report } from '@/core/errors/reported';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { pause } from '@/core/flow/pause';
import { isPendingFailure, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { useScreen } from '@/core/navigation/useScreen';
import { haptics } from '@/platform/haptics';
import { p2pApi } from '../../data/p2pApi';
import type { P2PReviewForm } from '../../data/profileRecords';
import type { Id } from '../../data/readers';
import type { P2PTrade, TradeDispute } from '../../data/tradeRecords';
import { findDispute, hasReviewArrived, knownOf, noteDispute } from '../data/tradeQueries';
import { disputeMessages } from '../rules/disputeMessages';
import { payee } from '../rules/paymentDetails';
import { tradeRefusal } from '../rules/tradeRefusal';
import { canDispute } from '../rules/tradeTimes';
import type { TradeOnScreen } from './useTrade';

const HINT_MS = 10_000;
const BEFORE_NOTICE_MS = 1000;
/**
 * When the trade is read again to see whether a step was carried out: a gateway that gave up may still pass
 * the request on. The person waits for the first reads, the later ones only update the screen.
 */
const WAITS_MS = [2000, 3000];
const LATE_LOOKS_MS = [6000, 12_000];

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

type TradeStep = 'pay' | 'release' | 'cancel' | 'dispute';

const RELEASED = ['payment_accepted', 'payment_completed', 'completed'];

/** Whether a trade shows that a step was carried out, whatever the answer to the step was. */
const isCarriedOut: Record<TradeStep, (trade: P2PTrade) => boolean> = {
  pay: ({ external_status = '' }) => ['payment_paid', ...RELEASED].includes(external_status),
  release: ({ external_status = '' }) => RELEASED.includes(external_status),
  cancel: ({ external_status }) => external_status === 'cancelled',
  dispute: ({ disputed }) => disputed === true,
};

const hasTaken = (step: TradeStep, trade: P2PTrade | undefined) =>
  trade !== undefined && isCarriedOut[step](trade);

/** The steps that a side asks for: one of each kind at a time, and after each the trade as it really stands. */
export const useTradeActions = (tradeId: Id, view: TradeOnScreen) => {
  const { showAlert } = useScreen();
  const [problem, setProblem] = useState<{ text: string; step?: TradeStep }>();
  const [running, setRunning] = useState<TradeStep>();
  const [hasReceived, setHasReceived] = useState(false);
  const [releaseHint, setReleaseHint] = useHint();
  const [disputeHint, setDisputeHint] = useHint();
  const stepOnce = useOneAtATime();
  const reviewOnce = useOneAtATime();
  const lateLooks = useRef<ReturnType<typeof setTimeout>[]>([]);
  useEffect(() => () => lateLooks.current.forEach(clearTimeout), []);

  /**
   * Reads the trade until it shows that a step was carried out, or all `waits` are over. Only the trade
   * itself proves the step, not the answer to it.
   */
  const readAfter = async (step: TradeStep, waits: number[]) => {
    let { data: trade, isError } = await view.load();
    for (const ms of waits) {
      if (hasTaken(step, trade)) break;
      await pause(ms);
      ({ data: trade, isError } = await view.load());
    }
    return { isTaken: hasTaken(step, trade), isUnread: isError };
  };

  /** Sends the requests of a step, and answers whether the trade shows that it was carried out. */
  const take = async (step: TradeStep, ...requests: (() => Promise<unknown>)[]) => {
    setRunning(step);
    const failures: unknown[] = [];
    for (const request of requests) await request().catch((failure: unknown) => failures.push(failure));
    for (const failure of failures) report('A step of a trade failed:', failure);
    const refusal = failures.map(tradeRefusal).find(Boolean);
    const hasFailed = failures.length === requests.length;
    const waits = hasFailed && !failures.some(isPendingFailure) ? [] : WAITS_MS;
    const { isTaken, isUnread } = await readAfter(step, waits);
    if (!isTaken) {
      // After a good answer the step was most likely carried out, even if the trade cannot be read.
      if (hasFailed || !isUnread) setProblem({ text: refusal ?? NO_WORDS, step });
      if (!refusal) lateLooks.current = LATE_LOOKS_MS.map((ms) => setTimeout(() => void view.load(), ms));
    }
    setRunning(undefined);
    return isTaken;
  };

  const handlePaid = () => stepOnce(() => take('pay', () => p2pApi.paidTrade(tradeId)));

  const handleReleaseFunds = () =>
    stepOnce(async () => {
      if (view.trade?.external_status !== 'payment_paid') return;
      if (!hasReceived) {
        setReleaseHint('Please confirm the above checkbox');
        return;
      }
      setReleaseHint('');
      await take('release', () => p2pApi.acceptTrade(tradeId));
    });

  /** Cancels the trade. The back end wants two requests for it; one good answer is enough. */
  const handleCancel = () => {
    const cancel = () => p2pApi.cancelTrade(tradeId);
    return stepOnce(() => take('cancel', cancel, cancel));
  };

  /** Tells the other side of a dispute. `known` is what the trade's screen held when the dispute was opened. */
  const sendNotice = async (dispute: TradeDispute | undefined, known: ReturnType<typeof knownOf>) => {
    // What was read since counts too; once the person has left the screen, nothing of that is left.
    const latest = knownOf(tradeId);
    const { trade, offer, bankAccount } = latest.offer ? latest : known;
    const bankAccounts = trade ? payee(trade, bankAccount) : bankAccount;
    const message = disputeMessages({ disputeData: dispute, tradeData: trade, offer, bankAccounts });
    try {
      if (!message) throw new Error('The dispute could not be read.');
      await p2pApi.sendMessage(tradeId, { message });
    } catch (failure) {
      report('The notice of a dispute was not sent:', failure);
      setProblem({ text: 'Failed to send dispute message' });
    }
  };

  const openDispute = () =>
    stepOnce(async () => {
      const known = knownOf(tradeId);
      let isAnswerLost = false;
      const file = async () => {
        const dispute = await p2pApi.createDispute(tradeId).catch((failure: unknown) => {
          isAnswerLost = isPendingFailure(failure);
          throw failure;
        });
        await pause(BEFORE_NOTICE_MS);
        void sendNotice(dispute, known);
        noteDispute(tradeId);
      };
      // The trade is disputed although the answer was lost: its notice still has to go out. No step waits for that.
      if ((await take('dispute', file)) && isAnswerLost) {
        void findDispute(tradeId).then((dispute) => sendNotice(dispute, known));
      }
    });

  const handleDispute = () => {
    if (stepOnce.isRunning()) return;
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

  const handleReview = (review: P2PReviewForm) =>
    reviewOnce(async () => {
      try {
        await p2pApi.tradeReview(review);
        view.noteReview();
        haptics.light();
        showAlert('Review Submitted', 'Thank you for your feedback!');
      } catch (failure) {
        report('The review was not sent:', failure);
        // A review that is sent again counts twice: the list of reviews tells whether it has arrived.
        if (mayBeCarriedOut(failure) && (await hasReviewArrived(review.trade_external_id))) return;
        showAlert('Submission Failed', 'Unable to submit your review. Please try again.');
      }
    });

  const isOver = problem?.step !== undefined && hasTaken(problem.step, view.trade);
  return {
    problem: isOver ? undefined : problem,
    running,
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
