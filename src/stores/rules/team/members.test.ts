/*
 * Checks the order that sortMembers gives to a mixed, unsorted list.
 */
import { sortMembers } from './members';

test('members stand by role, then by name; an unknown role stands with the staff', () => {
  const members = [
    { id: 1, role: 'Staff', user_name: 'émile' },
    { id: 2, role: 'Cashier', user_name: 'Dora' },
    { id: 3, role: 'Staff', user_name: 'Zoe' },
    { id: 4, role: 'Staff' },
    { id: 5, role: 'Manager', user_name: 'Zoe' },
    { id: 6, role: 'owner', user_name: 'Zoe' },
  ];
  // The missing name counts as empty and leads the staff, and é sorts as an e, before Zoe.
  expect(sortMembers(members).map(({ id }) => id)).toEqual([6, 5, 4, 2, 1, 3]);
});
