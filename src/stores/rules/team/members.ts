import { mistakesOf, type Mistakes } from '@/ui/mistakes';
import type { StoreUser, StoreUserRole } from '../../data/storeRecords';

export const STORE_ROLE_ORDER: Record<StoreUserRole, number> = { owner: 1, Manager: 2, Staff: 3 };

/** The only roles that a member can be given here. */
export const ASSIGNABLE_STORE_ROLES = ['Manager', 'Staff'] as const;
export type AssignableRole = (typeof ASSIGNABLE_STORE_ROLES)[number];

const rankOf = ({ role = '' }: StoreUser) =>
  (STORE_ROLE_ORDER as Record<string, number | undefined>)[role] ?? STORE_ROLE_ORDER.Staff;

/** Members by role, then by name. */
export const sortMembers = (members: StoreUser[]): StoreUser[] =>
  [...members].sort((a, b) => rankOf(a) - rankOf(b) || (a.user_name ?? '').localeCompare(b.user_name ?? ''));

export const nameOf = ({ user_name, email = '' }: StoreUser): string => user_name || email;

/** What can be done to a member, as the buttons call it. */
export type MemberChange = 'Edit' | 'Remove';

/** The entries of the form that invites somebody into the team. */
export interface MemberDraft {
  email: string;
  role: AssignableRole | '';
}

export const EMPTY_MEMBER: MemberDraft = { email: '', role: '' };

export const memberMistakes = ({ email, role }: MemberDraft): Mistakes<keyof MemberDraft> =>
  mistakesOf({ email: !email && 'Email is required', role: !role && 'Role is required' });
