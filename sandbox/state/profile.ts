/*
 * Holds a person's currency, country and e-mail preference, read from the given fields on first
 * use; the currency falls back to USD, and e-mails need an explicit true.
 */
import type { UserProfile } from '@/core/data/userRecords';
import { shareOfPerson } from './person';

interface Preferences extends Pick<
  UserProfile,
  'alternate_currency' | 'country' | 'receive_customer_emails'
> {
  alternate_currency: string;
}

/** A person's settings, beside name and address. */
export const preferencesOf = shareOfPerson<Preferences>((_person, given) => ({
  alternate_currency: String(given.alternate_currency ?? 'USD'),
  country: given.country as string | undefined,
  receive_customer_emails: given.receive_customer_emails === true,
}));
