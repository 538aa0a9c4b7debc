import { useState } from 'react';
import type { CardRequest, Id } from '../data/cardRecords';
import { activeCardsIn } from '../rules/cardDisplay';

/** One of the cards that can be used: the first, unless the person has chosen another that still can be. */
export const useChosenCard = (requests: CardRequest[] | undefined) => {
  const [chosenId, choose] = useState<Id>();
  const cards = activeCardsIn(requests);
  const chosen = cards.find(({ card_detail }) => card_detail.id === chosenId) ?? cards[0];
  if (chosen && chosen.card_detail.id !== chosenId) choose(chosen.card_detail.id);
  return { cards, chosen, choose };
};
