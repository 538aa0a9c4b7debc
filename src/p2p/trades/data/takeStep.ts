import { rememberSession } from '@/core/auth/confirmSession';
import type { Id } from '@/core/data/read';
import { findArrived } from '@/core/flow/lateArrival';
import { isPendingFailure, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { sendOnce } from '@/core/flow/sendOnce';
import { p2pApi } from '../../data/p2pApi';
import type { P2PReviewForm } from '../../data/profileRecords';
import { hasTaken, type TradeStep } from '../rules/tradeStates';
import { readReviewed, readTradeAnew } from './tradeQueries';

type SessionCheck = () => Promise<boolean>;

/** The back end wants two requests to cancel a trade, one after the other; one good answer is enough. */
const cancelTwice = async (tradeId: Id, isStillSignedIn: SessionCheck) => {
  const ask = () => Promise.allSettled([p2pApi.cancelTrade(tradeId)]);
  const answers = await ask();
  // By now somebody else may have signed in: the second one would go out in that person's name.
  if (await isStillSignedIn()) answers.push(...(await ask()));
  const failures = answers.flatMap((answer) =>
    answer.status === 'rejected' ? [answer.reason as unknown] : [],
  );
  if (failures.length < answers.length) return;
  // The one that leaves most in doubt counts.
  throw (
    failures.find(isPendingFailure) ?? failures.find((failure) => mayBeCarriedOut(failure)) ?? failures[0]
  );
};

const REQUESTS: Record<TradeStep, (tradeId: Id, isStillSignedIn: SessionCheck) => Promise<unknown>> = {
  pay: p2pApi.paidTrade,
  release: p2pApi.acceptTrade,
  cancel: cancelTwice,
  dispute: p2pApi.createDispute,
};

const findTaken = async (tradeId: Id, step: TradeStep) =>
  hasTaken(step, await readTradeAnew(tradeId)) || undefined;

/**
 * Asks for a step, and gives a good answer back. Without one only the trade proves the step: `onSearch` is called when
 * it has to be looked for.
 */
export const takeStep = async (tradeId: Id, step: TradeStep, onSearch: () => void): Promise<unknown> => {
  const isStillSignedIn = await rememberSession();
  return sendOnce<unknown>({
    send: () => REQUESTS[step](tradeId, isStillSignedIn),
    find: () => findTaken(tradeId, step),
    onSearch,
    isSecondCopy: () => true,
    isStillSignedIn,
  });
};

/** Waits until the trade shows a step that got a good answer: its record may lag behind. */
export const followStep = (tradeId: Id, step: TradeStep) => findArrived(() => findTaken(tradeId, step));

/** Sends a review, which counts twice when it is sent again. */
export const sendReview = (review: P2PReviewForm) =>
  sendOnce<unknown>({
    send: () => p2pApi.tradeReview(review),
    find: async () => (await readReviewed(review.trade_external_id)) || undefined,
  });
