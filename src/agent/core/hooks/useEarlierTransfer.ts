import { skipToken, useQuery } from '@tanstack/react-query';
import { agentsKeys } from '../data/keys';
import type { TransferPayload } from '../data/records/transfers';
import { readEarlierTransfer, subjectOf } from '../data/unansweredTransfers';

const TOLD = {
  pending:
    'You sent the same earlier, and it may have gone through. Check Activity before you send it again.',
  done: 'You sent the same earlier, and it went through. Go on only to send it a second time.',
  failed: undefined,
};

/** The warning for somebody who is about to send again what may have gone through already. */
export const useEarlierTransfer = (payload: TransferPayload | undefined): string | undefined => {
  const { data, isError } = useQuery({
    queryKey: [...agentsKeys.all, 'earlier-transfer', payload && subjectOf(payload)],
    queryFn: payload ? () => readEarlierTransfer(payload) : skipToken,
    staleTime: 0,
    gcTime: 0,
    // Who waits for a further try may send the same again meanwhile.
    retry: false,
  });
  // What an earlier look has told still holds.
  const earlier = data ?? (isError ? 'pending' : undefined);
  return earlier ? TOLD[earlier] : undefined;
};
