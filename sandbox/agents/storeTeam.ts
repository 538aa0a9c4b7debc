/*
 * Reads and changes the team of one store. Each route names a role to forRole: staff to read the
 * team, manager to add or remove, owner to change a role. The handlers then take the store from
 * the request context and change its members array, or a member in it, in place. A member whose
 * role is owner can be neither changed nor removed here.
 */
import { Hono } from 'hono';
import { personByEmail } from '../state/people';
import { memberFor } from '../state/stores';
import { forRole, type StoreCall } from './storeAccess';

const NOT_THE_OWNER = { message: 'The owner of a store stays as they are.' };
const NO_MEMBER = { message: 'This person is not in the team.' };

/** The people who work in a store. */
export const storeTeam = new Hono<StoreCall>();

storeTeam.get('/stores/:storeId/members', forRole('staff'), (c) => c.json({ data: c.get('store').members }));

storeTeam.post('/stores/:storeId/members', forRole('manager'), async (c) => {
  const { members } = c.get('store');
  const { email, role } = await c.req.json();
  const person = personByEmail(String(email));
  if (!person) return c.json({ message: 'Nobody has an account with this address.' }, 404);
  if (members.some(({ userExtId }) => userExtId === String(person.id))) {
    return c.json({ message: 'They are already in this team.' }, 409);
  }
  // Any role but 'manager' becomes 'staff', so a request that asks for 'owner' adds a staff
  // member.
  const member = memberFor(person, role === 'manager' ? 'manager' : 'staff');
  members.push(member);
  return c.json({ data: member }, 201);
});

storeTeam.patch('/stores/:storeId/members/:memberId', forRole('owner'), async (c) => {
  const member = c.get('store').members.find(({ id }) => id === c.req.param('memberId'));
  if (!member) return c.json(NO_MEMBER, 404);
  if (member.role === 'owner') return c.json(NOT_THE_OWNER, 403);
  member.role = (await c.req.json()).role;
  return c.json({ data: member });
});

storeTeam.delete('/stores/:storeId/members/:memberId', forRole('manager'), (c) => {
  const { members } = c.get('store');
  const member = members.find(({ id }) => id === c.req.param('memberId'));
  if (!member) return c.json(NO_MEMBER, 404);
  if (member.role === 'owner') return c.json(NOT_THE_OWNER, 403);
  // Splicing alters the store's own array; assigning a filtered copy to the local name would leave
  // the team as it was.
  members.splice(members.indexOf(member), 1);
  return c.body(null, 204);
});
