import { useQuery } from '@tanstack/react-query';
import { CARD_KEY_PATH } from '@/core/config/appConfig';
import { requiredText, type Id } from '@/core/data/read';
import { reported } from '@/core/errors/reported';
import { apiClientV2 } from '@/core/http/apiClientV2';
import cardRepository from './CardRepository';

/** The number and code of a virtual card, still encrypted. They are read only when somebody asks for them. */
export const useCardEncryptedDetails = (cardId: Id) =>
  useQuery({
    queryKey: ['card-encrypted-details', cardId],
    queryFn: () => cardRepository.getEncryptedDetails(cardId),
    enabled: false,
    staleTime: 0,
    retry: 1,
  });

/** The key that opens a card's secrets, in hexadecimal. It is asked for at each look and kept nowhere. */
export const fetchCardKey = (): Promise<string> =>
  reported('Card key fetch failed', async () =>
    CARD_KEY_PATH ? requiredText(await apiClientV2.get(CARD_KEY_PATH)) : '',
  );
