/*
 * Checks the rules for a store's team: whether a typed address is accepted, what is told when
 * adding a member is refused, the order of the list, and the rights of a viewer. The order and the
 * rights are tried on one shared set of members, so a change to that set alters what both expect.
 */
import { addMemberError, byRank, memberEmailError, memberRights } from './team';

it.each([
  ['', 'Enter an email address.'],
  ['kofi@example', "That doesn't look like an email address."],
  ['kofi@example.c', "That doesn't look like an email address."],
  ['kofi@example.com', undefined],
])('checks the address "%s"', (typed, problem) => expect(memberEmailError(typed)).toBe(problem));

it.each([
  [404, 'Not found', 'That person needs a QuimbelSarnix account first. Ask them to sign up, then add them.'],
  [403, 'Forbidden', "You don't have access to manage this team."],
  [409, 'Already a member', 'Already a member'],
  [500, '', "Couldn't add them. Try again."],
])('explains a refusal with %s', (status, message, told) =>
  expect(addMemberError({ status, message })).toBe(told),
);

/**
 * The order is mixed on purpose: 'm' stands before 'invited', which has the same role, and
 * 'unknown' has no role at all.
 */
const MEMBERS = [
  { id: 's', role: 'staff', userExtId: '3' },
  { id: 'm', role: 'manager', userExtId: '2' },
  { id: 'invited', role: 'manager' },
  { id: 'unknown' },
  { id: 'o', role: 'owner', userExtId: '1' },
] as const;

it('lists the owner first, and keeps the order within a role', () => {
  expect(byRank([...MEMBERS]).map(({ id }) => id)).toEqual(['o', 'm', 'invited', 's', 'unknown']);
});

// The last two columns are the ids that the viewer may remove and the number of members whose role
// they may change. The manager can remove 'invited', a fellow manager, but not 'm', which is their
// own entry.
it.each([
  ['the owner', { userId: '1', canWrite: true, isOwner: true }, ['s', 'm', 'invited', 'unknown'], 4],
  ['a manager', { userId: '2', canWrite: true, isOwner: false }, ['s', 'invited', 'unknown'], 0],
  ['staff', { userId: '3', canWrite: false, isOwner: false }, [], 0],
  ['somebody not yet known', { userId: null, canWrite: false, isOwner: false }, [], 0],
])('lets %s do only what they may', (_name, viewer, removable, changeable) => {
  const rights = MEMBERS.map((member) => ({ id: member.id, ...memberRights(member, viewer) }));
  expect(rights.filter(({ canRemove }) => canRemove).map(({ id }) => id)).toEqual(removable);
  expect(rights.filter(({ canChangeRole }) => canChangeRole)).toHaveLength(changeable);
});
