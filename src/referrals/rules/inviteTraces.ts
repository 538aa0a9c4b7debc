import type { EmailInvite, NewInvite } from '../data/referralRecords';

export interface SentInvite {
  invite: NewInvite;
  /** The invites that the server listed before this one was sent, where they could be read. */
  known?: EmailInvite[];
}

/** Servers trim what was typed, and keep addresses in small letters. */
const plain = (text = '') => text.replace(/\s+/g, ' ').trim().toLowerCase();

export const hasSameWords = (one: EmailInvite, other: EmailInvite): boolean =>
  (['name', 'email', 'message'] as const).every((part) => plain(one[part]) === plain(other[part]));

/** What the list says of an invite whose answer was lost; another one to the same address leaves it open. */
export const traceOf = (
  { invite, known }: SentInvite,
  invites: EmailInvite[] | undefined,
): 'there' | 'none' | 'unclear' => {
  const isNew = ({ id }: EmailInvite) => !known?.some((earlier) => earlier.id === id);
  const toThem = invites?.filter((each) => plain(each.email) === plain(invite.email) && isNew(each));
  if (toThem?.length === 0) return 'none';
  return known && toThem?.some((each) => hasSameWords(each, invite)) ? 'there' : 'unclear';
};
