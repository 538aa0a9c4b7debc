/*
 * Keeps the members of each store and lets them be invited, given another role or removed. The
 * list is made on first use, with the owner last, and is then changed in place. Invitations need
 * an existing person with the email address.
 */
import type { NewStoreUser, StoreRoleChange, StoreUser } from '@/stores/data/storeRecords';
import { shareOfBusinessStore, type BusinessStore } from './businessStores';
import { addressOfName } from './names';
import { personByEmail } from './people';
import type { Person } from './person';

let lastId = 8000;

const memberFor = ({ firstName, lastName, email }: Person, role: string): StoreUser => ({
  id: ++lastId,
  role,
  user_name: `${firstName} ${lastName}`,
  email,
  active: true,
});

/**
 * The members of a store, its owner included. The store's field `team` sets the start, each with any fields.
 */
export const teamOf = shareOfBusinessStore<StoreUser[]>(({ owner, given }) => [
  ...((given.team ?? []) as Partial<StoreUser>[]).map(({ user_name = 'Kofi Mensah', ...fields }) => ({
    id: ++lastId,
    role: 'Staff',
    user_name,
    email: addressOfName(user_name),
    active: true,
    ...fields,
  })),
  memberFor(owner, 'owner'),
]);

/** Adds a member, or answers why it could not. */
export const inviteMember = (store: BusinessStore, request: NewStoreUser): string | undefined => {
  const team = teamOf(store);
  const address = request.invite_email.trim();
  const person = personByEmail(address);
  if (!person) return 'We found nobody with this email address';
  // Compares the address on the person's record, not the one typed in.
  if (team.some(({ email }) => email === person.email)) return 'This person is in the team already';
  team.push(memberFor(person, request.role));
  return undefined;
};

/**
 * Leaves out the owner, so neither a role change nor a removal can reach that entry. Ids are
 * stored as numbers but arrive as text, hence the conversion.
 */
const memberOf = (store: BusinessStore, id: string) =>
  teamOf(store).find((member) => String(member.id) === id && member.role !== 'owner');

export const giveRole = (store: BusinessStore, id: string, { role }: StoreRoleChange): boolean => {
  const member = memberOf(store, id);
  if (member) member.role = role;
  return Boolean(member);
};

export const removeMember = (store: BusinessStore, id: string): boolean => {
  const member = memberOf(store, id);
  // Cuts the member out of the shared array itself; a filtered copy would leave the team as it
  // was.
  if (member) teamOf(store).splice(teamOf(store).indexOf(member), 1);
  return Boolean(member);
};
