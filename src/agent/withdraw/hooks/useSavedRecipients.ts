/*
 * Reads the recipients saved for one country, currency and payout method, and keeps track of which
 * one is chosen. The choice is component state that is checked against the list on each render, so
 * a list without the chosen id moves it to the first entry. Removal goes to the server first, then
 * to the cached list, and ends with a new reading.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { failureOf } from '@/agent/core/data/hooks';
import type { PayoutRecipient } from '@/agent/core/data/records/payments';
import { agentsRepository } from '@/agent/core/data/repository';
import { queryClient } from '@/core/data/queryClient';
import { sendOnce } from '@/core/flow/sendOnce';
import { withdrawKeys } from '../data/keys';
import type { Payout } from '../rules/bankOrder';

const MINUTE_MS = 60_000;

/** Who was paid before by this method. The last one is chosen at first, and stays while the list changes. */
export const useSavedRecipients = (
  userId: string | null | undefined,
  { country, currency }: Payout,
  method: string | undefined,
) => {
  const [chosenId, choose] = useState<string>();
  const queryKey = withdrawKeys.recipients(country, currency, method ?? '');
  const read = () => agentsRepository.listRecipients(userId!, { country, currency, method: method! });
  const query = useQuery({
    queryKey,
    queryFn: read,
    enabled: Boolean(userId && method),
    staleTime: MINUTE_MS,
  });
  const recipients = query.data ?? [];
  const first = recipients[0]?.id;
  const isListed = recipients.some(({ id }) => id === chosenId);
  // Setting state while rendering ends here, because the next render finds the id equal to the
  // first, also when both are undefined for an empty list. Without data the choice is left alone.
  if (query.data && !isListed && chosenId !== first) choose(first);
  return {
    recipients,
    isLoading: query.isLoading,
    isEmpty: query.data?.length === 0,
    /** Whether the saved recipients could not be read. */
    hasFailed: failureOf(query) !== null,
    refetch: () => query.refetch(),
    recipientId: isListed ? chosenId : first,
    choose,
    remove: async (id: string) => {
      try {
        await sendOnce({
          send: () => agentsRepository.deleteRecipient(userId!, id).then(() => true),
          // Reads past the cache, and holds for an empty list too.
          find: async () => (await read()).every((each) => each.id !== id),
        });
        queryClient.setQueryData<PayoutRecipient[]>(queryKey, (known) =>
          known?.filter((each) => each.id !== id),
        );
      } finally {
        // Runs after a failure as well, whose error still reaches the caller.
        void query.refetch();
      }
    },
  };
};
