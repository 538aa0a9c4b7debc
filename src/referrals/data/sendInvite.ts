import { rememberSession } from '@/core/auth/confirmSession';
import { queryClient } from '@/core/data/queryClient';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import { isPendingFailure, mayBeCarriedOut } from '@/core/flow/pendingFailure';
import { traceOf, hasSameWords, type SentInvite } from '../rules/inviteTraces';
import { referralQueryKeys } from './referralQueryKeys';
import type { EmailInvite, NewInvite } from './referralRecords';
import type { ReferralRepository } from './ReferralRepository';

/**
 * The cache key of invites whose answer was lost. In the query cache they outlive the screen and end with the
 * session.
 */
const IN_DOUBT = ['invites-in-doubt'];

interface InviteInDoubt extends SentInvite {
  /** Until this time the server may still carry the invite out. */
  until: number;
}

const invitesInDoubt = () => queryClient.getQueryData<InviteInDoubt[]>(IN_DOUBT) ?? [];
const findInDoubt = (invite: NewInvite) =>
  invitesInDoubt().find((earlier) => hasSameWords(earlier.invite, invite));
/** Puts an invite first among those in doubt, in the place of an earlier one with the same words. */
const keepInDoubt = (invite: NewInvite, newest: InviteInDoubt[]) => {
  const others = invitesInDoubt().filter((earlier) => !hasSameWords(earlier.invite, invite));
  queryClient.setQueryData<InviteInDoubt[]>(IN_DOUBT, [...newest, ...others]);
};
const knownInvites = () => queryClient.getQueryData<EmailInvite[]>(referralQueryKeys.all);

/** What was written in the last invite, while nobody knows whether it has left. */
export const inviteInDoubt = (): NewInvite | undefined => {
  const [sent] = invitesInDoubt();
  return sent && traceOf(sent, knownInvites()) !== 'there' ? sent.invite : undefined;
};

/**
 * Sends an invite so that nobody gets it twice. Where the answer was lost, or the server failed while it
 * handled the invite, the list of invites tells whether it went out; the same invite is sent again only when
 * the first can no longer arrive.
 */
export const sendInvite = async (
  repo: ReferralRepository,
  invite: NewInvite,
): Promise<'sent' | 'unknown'> => {
  const isStillHeld = await rememberSession();
  const earlier = findInDoubt(invite);
  const sent = { invite, known: earlier ? earlier.known : knownInvites() };

  const look = async () => traceOf(sent, await repo.getInvites().catch(() => undefined));
  const settle = () => {
    if (earlier) keepInDoubt(invite, []);
    return 'sent' as const;
  };

  if (earlier) {
    if ((await look()) === 'there') return settle();
    if (Date.now() < earlier.until) return 'unknown';
  }
  try {
    await repo.createInvite(invite);
    return settle();
  } catch (failure) {
    const mayBeUnderWay = isPendingFailure(failure);
    // Once somebody else has signed in, the list of invites is that person's.
    if (!mayBeCarriedOut(failure) || !(await isStillHeld())) throw failure;
    const trace = await look();
    if (trace === 'there') return settle();
    // A gateway may still pass the invite on; a server that failed by itself will not carry it out any more.
    if (trace === 'none' && !mayBeUnderWay) throw failure;
    if (await isStillHeld()) {
      keepInDoubt(invite, [{ ...sent, until: Date.now() + ARRIVES_WITHIN_MS }]);
    }
    return 'unknown';
  }
};
