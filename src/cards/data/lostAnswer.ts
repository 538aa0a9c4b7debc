import { queryClient } from '@/core/data/queryClient';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import { findNew } from '@/core/flow/sendOnce';
import type { CardRequest } from './cardRecords';

/**
 * An application that got no answer, and may still be carried out. It has no key to repeat it under: nothing new
 * is offered until then.
 */
interface LostAnswer<Before> {
  /** What the server had before that application. */
  before: Before;
  until: number;
}

/** Keeps it in the query cache, where it outlives the screens and ends with the session. */
const lostAnswerOf = <Before>(kind: string) => {
  const key = ['cards', 'lost-answer', kind];
  return {
    note: (before: Before) =>
      queryClient.setQueryData<LostAnswer<Before>>(key, { before, until: Date.now() + ARRIVES_WITHIN_MS }),
    find: () => {
      const lost = queryClient.getQueryData<LostAnswer<Before>>(key);
      return lost && Date.now() < lost.until ? lost : undefined;
    },
  };
};

export const lostVirtualCard = lostAnswerOf<CardRequest | null>('virtual');
/** For physical cards; the requests from before it are undefined where they had not been read. */
export const lostApplication = lostAnswerOf<CardRequest[] | undefined>('physical');

/** Whether such an application for a physical card may still appear among the requests. */
export const awaitsApplication = (requests: CardRequest[] = []): boolean => {
  const lost = lostApplication.find();
  return lost !== undefined && !findNew(requests, lost.before, () => true);
};
