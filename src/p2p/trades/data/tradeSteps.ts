import { findArrived } from '@/core/flow/lateArrival';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { sendOnce } from '@/core/flow/sendOnce';
import { p2pApi } from '../../data/p2pApi';
import type { P2PReviewForm } from '../../data/profileRecords';
import type { Id } from '../../data/readers';
import { hasTaken, type TradeStep } from '../rules/tradeSteps';
import { readReviewed, readTrade } from './tradeQueries';

/** The back end wants two requests to cancel a trade, one after the other; one good answer is enough. */
const cancelTwice = async (tradeId: Id) => {
  const failures: unknown[] = [];
  for (let copy = 0; copy < 2; copy += 1) {
    await p2pApi.cancelTrade(tradeId).catch((failure: unknown) => failures.push(failure));
  }
  if (failures.length === 2) throw failures.find((failure) => mayBeCarriedOut(failure)) ?? failures[0];
};

const REQUESTS: Record<TradeStep, (tradeId: Id) => Promise<unknown>> = {
  pay: p2pApi.paidTrade,
  release: p2pApi.acceptTrade,
  cancel: cancelTwice,
  dispute: p2pApi.createDispute,
};

/**
 * Asks for a step, and waits for the trade to show it. A good answer is given back and counts, also where the trade's
 * record lags behind; without one only the trade proves the step. `onWait` is called when there is nothing left to
 * send, but the trade does not show the step yet.
 */
export const takeStep = (tradeId: Id, step: TradeStep, onWait: () => void): Promise<unknown> => {
  const find = async () => {
    let isTaken = false;
    try {
      isTaken = hasTaken(step, await readTrade(tradeId));
    } finally {
      if (!isTaken) onWait();
    }
    return isTaken || undefined;
  };
  const send = async () => {
    const answer = await REQUESTS[step](tradeId);
    await findArrived(find);
    return answer;
  };
  return sendOnce<unknown>({ send, find, isSecondCopy: () => true });
};

/** Sends a review, which counts twice when it is sent again. */
export const sendReview = (review: P2PReviewForm) =>
  sendOnce<unknown>({
    send: () => p2pApi.tradeReview(review),
    find: async () => (await readReviewed(review.trade_external_id)) || undefined,
  });
