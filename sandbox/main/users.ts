/*
 * Reads and changes the records of the signed-in person: profile, settings, identity details and
 * verification, and the account itself. The handlers check the body first and touch the state
 * modules' records only afterwards. Answers about settings are built afresh by `profileOf`, so a
 * change shows in the same reply.
 */
import { Hono } from 'hono';
import type { KycDetails, UserProfile } from '@/core/data/userRecords';
import type { Signed } from '../session';
import { secondFactorOf } from '../state/authenticator';
import { removePerson } from '../state/people';
import type { Person } from '../state/person';
import { preferencesOf } from '../state/profile';
import { closeSessionsOf } from '../state/sessions';
import { beginReview, keepKycDetails, kycDetailsOf, verificationRecordOf } from '../state/verification';
import { userOf } from './auth';

/**
 * These names serve twice: as the fields to look up in the body, and as the keys of the error
 * answer.
 */
const NEEDED_DETAILS: (keyof KycDetails)[] = [
  'address',
  'city',
  'state',
  'country',
  'zip_code',
  'national_id_number',
  'phone',
  'phone_code',
];

/**
 * Joins three sources: the person, the second factor and the preferences. Nothing of it is stored
 * as a profile, so there is no copy to keep in step.
 */
const profileOf = (person: Person): UserProfile => ({
  id: person.id,
  first_name: person.firstName,
  last_name: person.lastName,
  email: person.email,
  preferred_username: person.username,
  otp_required_for_login: secondFactorOf(person).isActive,
  ...preferencesOf(person),
});

/** The signed-in user's own records. */
export const users = new Hono<Signed>();

users.get('/users/me', (c) => c.json({ data: userOf(c.get('person')) }));

users.get('/users/settings', (c) => c.json({ data: profileOf(c.get('person')) }));

// Only the currency and the choice about customer e-mails are taken over; other fields of the body
// are ignored, and one that is left out keeps its present value.
users.put('/users/settings', async (c) => {
  const { settings = {} } = await c.req.json<{ settings?: Partial<UserProfile> }>();
  const person = c.get('person');
  const preferences = preferencesOf(person);
  const currency = settings.alternate_currency ?? preferences.alternate_currency;
  // Tested before either field is written, so a refusal changes nothing. "USD" passes, "usd" and
  // "US" do not.
  if (!/^[A-Z]{3}$/.test(currency)) return c.json({ error: 'Alternate currency is invalid' }, 422);
  preferences.alternate_currency = currency;
  preferences.receive_customer_emails =
    settings.receive_customer_emails ?? preferences.receive_customer_emails;
  return c.json({ data: profileOf(person) });
});

users.delete('/users/settings', async (c) => {
  const { users: given } = await c.req.json<{ users?: { current_password?: string } }>();
  const person = c.get('person');
  // A body without a password is treated like a wrong one, and both sessions and person stay.
  if (given?.current_password !== person.password) {
    return c.json({ message: 'Your account was not deleted.' }, 404);
  }
  closeSessionsOf(person);
  removePerson(person);
  return c.json({ success: true });
});

users.get('/kyc_user_details', (c) => {
  const details = kycDetailsOf(c.get('person'));
  return details ? c.json({ data: details }) : c.json({ error: 'No details yet' }, 404);
});

users.post('/kyc_user_details', async (c) => {
  const { kyc_user_detail: given } = await c.req.json<{ kyc_user_detail?: KycDetails }>();
  // Blank counts as missing: a city of " " gives `{ city: ["can't be blank"] }`. Without
  // `kyc_user_detail` all the needed names are reported at once.
  const missing = NEEDED_DETAILS.filter((name) => !given?.[name]?.trim());
  if (!given || missing.length > 0) {
    return c.json({ errors: Object.fromEntries(missing.map((name) => [name, ["can't be blank"]])) }, 422);
  }
  return c.json({ data: keepKycDetails(c.get('person'), given) }, 201);
});

// Answers the record without a `data` around it, because the older calls of the app do not take that off.
users.get('/verifications', (c) => c.json(verificationRecordOf(c.get('person'))));

users.post('/verifications.json', async (c) => {
  const { verification } = await c.req.json<{ verification?: { external_user_id?: string } }>();
  const id = verification?.external_user_id;
  // An empty id is refused like an absent one. The errors are a plain list of sentences here, not
  // keyed by field as for the identity details.
  if (!id) return c.json({ errors: ["External user can't be blank"] }, 422);
  return c.json({ data: beginReview(c.get('person'), id) }, 201);
});
