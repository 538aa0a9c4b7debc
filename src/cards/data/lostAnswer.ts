import { queryClient } from '@/core/data/queryClient';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import type { CardRequest } from './cardRecords';

const KEY = ['cards', 'lost-answer'];

/** An order to the card issuer that may still be carried out. It has no key: nothing new is offered until then. */
interface LostAnswer {
  /** What stood at the server before the order. */
  before: CardRequest | null;
  until: number;
}

/** It is kept beside what the server told, so that it outlives the screens and ends with the session. */
export const noteLostAnswer = (before: CardRequest | null = null) =>
  queryClient.setQueryData<LostAnswer>(KEY, { before, until: Date.now() + ARRIVES_WITHIN_MS });

export const findLostAnswer = () => {
  const lost = queryClient.getQueryData<LostAnswer>(KEY);
  return lost && Date.now() < lost.until ? lost : undefined;
};
