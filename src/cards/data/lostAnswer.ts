import { queryClient } from '@/core/data/queryClient';
import { serverNow } from '@/core/data/serverTime';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import type { CardRequest } from './cardRecords';

const KEY = ['cards', 'lost-answer'];
queryClient.setQueryDefaults(KEY, { gcTime: Infinity });

/**
 * An application for a virtual card that got no answer, and may still be carried out. It has no key to repeat it
 * under: nothing new is offered until then.
 */
interface LostAnswer {
  /** The user's application as the server had it before that request. */
  before: CardRequest | null;
  until: number;
  /** Whether its answer has come, and says that the server took it. */
  isAccepted?: boolean;
}

/** Kept in the query cache, where it outlives the screens and ends with the session. */
export const lostVirtualCard = {
  note: (before: CardRequest | null) =>
    queryClient.setQueryData<LostAnswer>(KEY, { before, until: serverNow() + ARRIVES_WITHIN_MS }),
  /** To be called with its answer; that there was one stays known. */
  end: (isAccepted: boolean) =>
    queryClient.setQueryData<LostAnswer>(KEY, (lost) => lost && { ...lost, until: 0, isAccepted }),
  /** The one that may still be carried out. */
  find: () => {
    const lost = lostVirtualCard.last();
    return lost && serverNow() < lost.until ? lost : undefined;
  },
  /** The last one that was not refused. */
  last: () => queryClient.getQueryData<LostAnswer>(KEY),
  forget: () => queryClient.removeQueries({ queryKey: KEY }),
};
