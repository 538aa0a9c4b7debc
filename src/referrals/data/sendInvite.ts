import { addToList, queryClient } from '@/core/data/queryClient';
import { addOnce } from '@/core/flow/addOnce';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { referralQueryKeys } from './referralQueryKeys';
import type { EmailInvite, NewInvite } from './referralRecords';
import type { ReferralRepository } from './ReferralRepository';

/** Sends an invite so that nobody gets it twice. */
export const sendInvite = async (repo: ReferralRepository, invite: NewInvite) => {
  const { name, email, message } = invite;
  const sent = await addOnce<EmailInvite, void>({
    list: { queryKey: referralQueryKeys.all, queryFn: () => repo.getInvites() },
    asked: { name, email, message },
    send: () => repo.createInvite(invite),
  });
  // The server tells its date and its state only with the list.
  addToList<EmailInvite>(referralQueryKeys.all, sent ?? invite);
};

export const INVITING = ['invite'];

/** What was written in the last invite, where it got no answer and was not found. */
export const lostInvite = (): NewInvite | undefined => {
  const last = queryClient.getMutationCache().findAll({ mutationKey: INVITING }).at(-1);
  const { status, error, variables } = last?.state ?? {};
  return status === 'error' && mayBeCarriedOut(error) ? (variables as NewInvite) : undefined;
};
