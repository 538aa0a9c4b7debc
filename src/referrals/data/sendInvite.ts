import { queryClient } from '@/core/data/queryClient';
import { addOnce } from '@/core/flow/addOnce';
import { mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { referralQueryKeys } from './referralQueryKeys';
import type { EmailInvite, NewInvite } from './referralRecords';
import type { ReferralRepository } from './ReferralRepository';

/** Sends an invite so that nobody gets it twice. */
export const sendInvite = async (repo: ReferralRepository, invite: NewInvite) => {
  const { name, email, message } = invite;
  await addOnce<EmailInvite, void>({
    list: { queryKey: referralQueryKeys.all, queryFn: () => repo.getInvites() },
    asked: { name, email, message },
    isWantedOnce: true,
    send: () => repo.createInvite(invite),
  });
};

export const INVITING = ['invite'];

/** What was written in the last invite, where it got no answer and was not found. */
export const lostInvite = (): NewInvite | undefined => {
  const last = queryClient.getMutationCache().findAll({ mutationKey: INVITING }).at(-1);
  const { status, error, variables } = last?.state ?? {};
  return status === 'error' && mayBeCarriedOut(error) ? (variables as NewInvite) : undefined;
};
