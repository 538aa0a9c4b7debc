import { findArrived } from '@/core/flow/lateArrival';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { sendOnce } from '@/core/flow/sendOnce';
import { p2pApi } from '../../data/p2pApi';
import type { P2PReviewForm } from '../../data/profileRecords';
import type { Id } from '../../data/readers';
import { hasTaken, type TradeStep } from '../rules/tradeSteps';
import { readReviewed, readTrade } from './tradeQueries';

const NOT_SHOWN = 'This is taking longer than usual. Look at the trade again before you try once more.';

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
 * Asks for a step, and waits until the trade shows it: only the trade itself proves a step, not the answer. `onWait`
 * is called when there is nothing left to send, but the trade does not show the step yet.
 */
export const takeStep = async (tradeId: Id, step: TradeStep, onWait: () => void): Promise<void> => {
  const find = async () => {
    const isTaken = hasTaken(step, await readTrade(tradeId).catch(() => undefined));
    if (!isTaken) onWait();
    return isTaken || undefined;
  };
  const send = async () => {
    await REQUESTS[step](tradeId);
    if (!(await findArrived(find))) throw new Error(NOT_SHOWN);
    return true;
  };
  await sendOnce({ send, find, isSecondCopy: () => true });
};

/** Sends a review, which counts twice when it is sent again. */
export const sendReview = (review: P2PReviewForm) =>
  sendOnce<unknown>({
    send: () => p2pApi.tradeReview(review),
    find: async () => (await readReviewed(review.trade_external_id)) || undefined,
  });
