/*
 * Checks a broker application and, if nothing is refused, sets the trader to pending and starts a
 * timer that approves it a minute later. Mistakes are answered by field, and then the trader's
 * status stays untouched.
 */
import { traderOf } from './p2pProfiles';
import type { Person } from './person';

const DECIDED_AFTER_MS = 60_000;

const NEEDED = [
  'first_name',
  'last_name',
  'business_name',
  'phone_number',
  'email',
  'min_deposit',
  'max_deposit',
  'proof_of_address',
  'bank_statement',
];

type Refused = Record<string, string[]>;

/** Takes an application to become a broker, and grants it soon after, or answers its mistakes by field. */
export const applyAsBroker = (person: Person, form: FormData): Refused | undefined => {
  const given = (field: string) => form.get(`broker[${field}]`);
  const isEmpty = (value: FormDataEntryValue | null) => (value instanceof File ? value.size === 0 : !value);
  const refused: Refused = Object.fromEntries(
    NEEDED.filter((field) => isEmpty(given(field))).map((field) => [field, ["can't be blank"]]),
  );
  // Needs a plus and 8 to 15 digits, the first not zero. This replaces the blank message, so an
  // empty number reads 'is invalid'.
  if (!/^\+[1-9]\d{7,14}$/.test(String(given('phone_number')))) refused.phone_number = ['is invalid'];
  if (Object.keys(refused).length > 0) return refused;
  const trader = traderOf(person);
  trader.brokerStatus = 'pending';
  setTimeout(() => {
    // Looks again, so that a status changed during the wait is kept.
    if (trader.brokerStatus === 'pending') trader.brokerStatus = 'approved';
  }, DECIDED_AFTER_MS).unref();
  return undefined;
};
