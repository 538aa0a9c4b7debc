/*
 * Holds the rules for a store's team as plain functions without state: checking a typed address,
 * wording a refusal, ordering the members and working out what a viewer may do to one of them. The
 * checks give undefined when there is nothing to complain about. The rights rest on the flags in
 * the viewer, which the caller has to work out beforehand.
 */
import { messageOf, statusOf } from '@/core/errors/failureFacts';
import type { AgentStoreMember, NewMember } from '../data/records';
import { isPersonsEmail } from './storeRules';

/** The roles that a member can be given, with their labels. */
export const MEMBER_ROLES: { label: string; value: NewMember['role'] }[] = [
  { label: 'Staff', value: 'staff' },
  { label: 'Manager', value: 'manager' },
];

export const LONGEST_EMAIL = 254;

export const memberEmailError = (typed: string): string | undefined => {
  if (!typed.trim()) return 'Enter an email address.';
  return isPersonsEmail(typed) ? undefined : "That doesn't look like an email address.";
};

/**
 * Only 404 and 403 get wording of their own. Another failure shows its own message, so a 409 with
 * 'Already a member' is told as it is, and an empty message falls back to the general text.
 */
export const addMemberError = (failure: unknown): string => {
  const [status, message] = [statusOf(failure), messageOf(failure)];
  if (status === 404) {
    return 'That person needs a QuimbelSarnix account first. Ask them to sign up, then add them.';
  }
  if (status === 403) return "You don't have access to manage this team.";
  return message || "Couldn't add them. Try again.";
};

const RANKS: Partial<Record<string, number>> = { owner: 0, manager: 1, staff: 2 };
/**
 * A missing or unlisted role ranks 9, behind staff.
 */
const rankOf = ({ role }: AgentStoreMember) => RANKS[role ?? ''] ?? 9;

/** The members with the owner first; members of the same rank keep their order. */
export const byRank = (members: AgentStoreMember[]) =>
  [...members].sort((one, other) => rankOf(one) - rankOf(other));

/**
 * Case is ignored but spaces are not, so pass a trimmed address. Without a role, a member in any
 * role counts; a member without an invited address does not match.
 */
export const isInTeam = (members: AgentStoreMember[], email: string, role?: NewMember['role']) =>
  members.some(
    (member) => member.invitedEmail?.toLowerCase() === email.toLowerCase() && (!role || member.role === role),
  );

export const memberName = ({ invitedEmail, role }: AgentStoreMember) =>
  invitedEmail || (role === 'owner' ? 'Store owner' : 'Team member');

export interface Viewer {
  userId?: string | null;
  canWrite: boolean;
  isOwner: boolean;
}

/** Which changes the viewer may make to a member: nobody can change the owner, or themselves. */
export const memberRights = (member: AgentStoreMember, { userId, canWrite, isOwner }: Viewer) => {
  // Without the check on the id, a viewer not yet known and a member without an account would both
  // be undefined and pass for the same person.
  const isViewer = Boolean(userId) && member.userExtId === userId;
  const isProtected = isViewer || member.role === 'owner';
  return { isViewer, canChangeRole: isOwner && !isProtected, canRemove: canWrite && !isProtected };
};
