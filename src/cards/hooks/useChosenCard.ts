import { useState } from 'react';
import type { Id } from '@/core/data/read';
import type { CardRequest } from '../data/cardRecords';
import { activeCardsIn } from '../rules/cardDisplay';

/**
 * The card that a screen is about: the one that it was opened for, or the first that can be used, until the person
 * chooses another. None is chosen when it can no longer be used, or the next tap would hit a card that nobody has chosen.
 */
export const useChosenCard = (requests: CardRequest[] | undefined, openedFor?: Id) => {
  const [chosenId, choose] = useState(openedFor);
  const cards = activeCardsIn(requests);
  const first = cards[0]?.card_detail.id;
  if (chosenId === undefined && first !== undefined) choose(first);
  return { cards, chosen: cards.find(({ card_detail }) => card_detail.id === chosenId), choose };
};
