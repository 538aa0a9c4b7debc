import { addPerson } from './people';

/** The people that everybody finds at the start. */
export const demoPeople = {
  agent: addPerson({
    email: 'ada@example.com',
    password: 'Demo-1234',
    first_name: 'Ada',
    last_name: 'Moreno',
    username: 'ada',
    verification_status: 'accepted',
  }),
  legacy: addPerson({
    email: 'kofi@example.com',
    password: 'Demo-1234',
    first_name: 'Kofi',
    last_name: 'Mensah',
    username: 'kofi',
    notifications: [{}],
  }),
};
