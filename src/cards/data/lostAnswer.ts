import { queryClient } from '@/core/data/queryClient';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import type { CardRequest } from './cardRecords';

const KEY = ['cards', 'lost-answer'];

/**
 * A request to the card issuer that got no answer, and may still be carried out. It has no key to repeat it under:
 * nothing new is offered until then.
 */
interface LostAnswer {
  /** The user's application for a card as the server had it before that request. */
  before: CardRequest | null;
  until: number;
}

/** Notes such a request in the query cache: the note outlives the screens and ends with the session. */
export const noteLostAnswer = (before: CardRequest | null = null) =>
  queryClient.setQueryData<LostAnswer>(KEY, { before, until: Date.now() + ARRIVES_WITHIN_MS });

export const findLostAnswer = () => {
  const lost = queryClient.getQueryData<LostAnswer>(KEY);
  return lost && Date.now() < lost.until ? lost : undefined;
};
