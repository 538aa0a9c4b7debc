import { queryClient } from '@/core/data/queryClient';
import { serverNow } from '@/core/data/serverTime';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import type { CardRequest } from './cardRecords';

const KEY = ['cards', 'lost-answer'];

/**
 * An application for a virtual card that got no answer, and may still be carried out. It has no key to repeat it
 * under: nothing new is offered until then.
 */
interface LostAnswer {
  /** The user's application as the server had it before that request. */
  before: CardRequest | null;
  until: number;
}

/** Kept in the query cache, where it outlives the screens and ends with the session. */
export const lostVirtualCard = {
  note: (before: CardRequest | null) =>
    queryClient.setQueryData<LostAnswer>(KEY, { before, until: serverNow() + ARRIVES_WITHIN_MS }),
  find: () => {
    const lost = queryClient.getQueryData<LostAnswer>(KEY);
    return lost && serverNow() < lost.until ? lost : undefined;
  },
  forget: () => queryClient.removeQueries({ queryKey: KEY }),
};
