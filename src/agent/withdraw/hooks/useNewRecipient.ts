import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf } from '@/agent/core/data/hooks';
import type { OfframpQuoteOption, OfframpRequirements } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { useStoredUser } from '@/agent/core/hooks/useStoredUser';
import { usableCards } from '@/agent/core/rules/paymentRailRules';
import { useOneAtATime } from '@/core/flow/oneAtATime';
import { hasTimedOut } from '@/core/flow/pendingFailure';
import { openInAppBrowser } from '@/platform/links';
import { fieldsToMend } from '@/ui/mistakes';
import { useCheckedForm } from '@/ui/useCheckedForm';
import { withdrawKeys } from '../data/keys';
import {
  emptyBankDetails,
  sanitizeBankField,
  sanitizeExtraField,
  validateBankDetails,
  type BankDetails,
  type BankField,
} from '../rules/bankDetails';
import { corridorFields, paysToCard, type CorridorFields } from '../rules/corridorFields';

const MINUTE_MS = 60_000;

interface NewRecipientOptions {
  userId: string | null | undefined;
  country: string;
  option: OfframpQuoteOption | undefined;
  /** Whether the form is shown. */
  isUsed: boolean;
}

/** The details of somebody who was not paid before: what the corridor asks, what was typed, the own cards. */
export const useNewRecipient = ({ userId, country, option, isUsed }: NewRecipientOptions) => {
  const user = useStoredUser();
  const checked = useCheckedForm<BankDetails, string>(
    emptyBankDetails(country, user?.first_name, user?.last_name),
  );
  const { form: details, set, recheck, accept } = checked;
  const [save, setSave] = useState(true);
  const runOnce = useOneAtATime();
  const { externalQuoteId, paymentMethod } = option ?? {};

  const requirements = useQuery({
    queryKey: withdrawKeys.requirements(externalQuoteId),
    queryFn: () => agentsRepository.getOfframpRequirements(userId!, externalQuoteId!),
    enabled: isUsed && Boolean(userId && externalQuoteId),
    staleTime: 5 * MINUTE_MS,
    retry: (failures, error) => failures < 1 && !hasTimedOut(error),
  });
  // The requirements belong to one quote. While those of a newer quote are read, and where they cannot be,
  // the last ones stay, or the form would disappear while one types.
  const [last, setLast] = useState<{ paymentMethod?: string; schema: OfframpRequirements }>();
  if (requirements.data && last?.schema !== requirements.data) {
    setLast({ paymentMethod, schema: requirements.data });
  }
  const schema = requirements.data ?? (last?.paymentMethod === paymentMethod ? last?.schema : undefined);
  const corridor = corridorFields(schema);

  const cards = useQuery({
    queryKey: withdrawKeys.linkedCards(userId),
    queryFn: () => agentsRepository.getLinkedCards(userId!),
    enabled: isUsed && paysToCard(corridor) && Boolean(userId),
    staleTime: MINUTE_MS / 2,
  });

  return {
    user,
    details,
    corridor,
    isLoading: requirements.isLoading && !schema,
    mark: checked.mark,
    clearErrors: () => accept({}),
    save,
    setSave,
    cards: usableCards(cards.data ?? []),
    cardsLoading: cards.isLoading,
    /** Whether the linked cards could not be read. */
    cardsFailed: failureOf(cards) !== null,
    refetchCards: () => cards.refetch(),
    setDetail: (field: BankField, text: string) => set(field, sanitizeBankField(field, text)),
    setExtra: (key: string, text: string) => {
      set('extras', { ...details.extras, [key]: sanitizeExtraField(text) });
      recheck(key);
    },
    /** Marks the fields that have to be corrected, and gives their number. */
    check: (): number => {
      const found = validateBankDetails(details, corridor);
      accept(found);
      return fieldsToMend(found).length;
    },
    /** The fields that another quote of the same method asks for. */
    fetchCorridor: async (quoteId: string | undefined): Promise<CorridorFields> => {
      if (!quoteId || quoteId === externalQuoteId) return corridor;
      try {
        return corridorFields(await agentsRepository.getOfframpRequirements(userId!, quoteId));
      } catch {
        return corridor;
      }
    },
    /** Opens the partner's page for a card, and finds the card when the page has been closed. */
    addCard: () =>
      runOnce(async () => {
        const page = await agentsRepository.startInstrumentLink(userId!, 'card');
        if (page) await openInAppBrowser(page);
        await cards.refetch();
      }),
  };
};
