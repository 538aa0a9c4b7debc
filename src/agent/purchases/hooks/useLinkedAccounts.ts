import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf } from '@/agent/core/data/hooks';
import { agentsKeys } from '@/agent/core/data/keys';
import { agentsRepository } from '@/agent/core/data/repository';
import { pickInstrument, type RailKind, usableCards } from '@/agent/core/rules/paymentRailRules';
import { withdrawKeys } from '@/agent/withdraw/data/keys';
import { AGENTS_WEB_ORIGIN } from '@/core/config/appConfig';
import { openInAppBrowser } from '@/platform/links';

const LIVES_MS = 30_000;
const RETURN_PAGE = `${AGENTS_WEB_ORIGIN}/agentwallet/checkout`;

/** The chosen card or account, as long as it is listed. If there is only one, it is chosen. */
const useChoice = (ids: string[]) => {
  const [chosen, choose] = useState<string>();
  const listed = pickInstrument(ids, chosen);
  if (listed !== chosen) choose(listed);
  return [listed, choose] as const;
};

interface LinkedAccountsOptions {
  userId: string | null | undefined;
  /** The way to pay, while it can be used. */
  kind: RailKind | undefined;
}

/** The cards and bank accounts that the payment partner may charge. */
export const useLinkedAccounts = ({ userId, kind }: LinkedAccountsOptions) => {
  const cardList = useQuery({
    queryKey: withdrawKeys.linkedCards(userId),
    queryFn: () => agentsRepository.getLinkedCards(userId!),
    enabled: kind === 'card' && Boolean(userId),
    staleTime: LIVES_MS,
  });
  const bankList = useQuery({
    queryKey: [...agentsKeys.all, 'linked-banks', userId ?? '__anon__'],
    queryFn: () => agentsRepository.getLinkedBankAccounts(userId!),
    enabled: kind === 'bank_pull' && Boolean(userId),
    staleTime: LIVES_MS,
  });
  const cards = usableCards(cardList.data ?? []);
  const banks = bankList.data ?? [];
  const [cardId, setCardId] = useChoice(cards.map(({ uuid }) => uuid));
  const [bankId, setBankId] = useChoice(banks.map(({ id }) => id));

  return {
    cards,
    cardId,
    setCardId,
    banks,
    bankId,
    setBankId,
    isLoading: cardList.isLoading || bankList.isLoading,
    /** Whether the linked cards or accounts could not be read. */
    hasFailed: failureOf(kind === 'card' ? cardList : bankList) !== null,
    refetch: () => void (kind === 'card' ? cardList : bankList).refetch(),
    /**
     * Opens the partner's page on which another card or account is linked, and reads the list when the page has
     * been closed.
     */
    link: async (owner: string, instrument: 'card' | 'bank') => {
      const returnPages = { success: RETURN_PAGE, failed: RETURN_PAGE };
      const page = await agentsRepository.startInstrumentLink(owner, instrument, returnPages);
      if (page) await openInAppBrowser(page);
      await (instrument === 'card' ? cardList : bankList).refetch({ throwOnError: true });
    },
  };
};
