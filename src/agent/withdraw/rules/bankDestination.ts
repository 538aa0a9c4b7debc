import { phoneFromAbroad } from '@/agent/core/rules/countries';
import { isRow, type Row } from '@/core/data/read';
import type { BankDetails } from './bankDetails';
import type { CorridorFields, FieldGroup } from './corridorFields';
import { fieldsOf, type PayoutField } from './payoutFields';

/** The receiver of a payout, in the form that the partner wants. */
export interface PayoutDestination {
  payout_instrument: Row;
  beneficiary_info: Row;
}

const isEmpty = (value: unknown) => value === undefined || value === null || value === '';

/** A record without its empty members; a record inside it that has no others goes too. */
export const dropEmpty = (record: Row): Row => {
  const kept = Object.entries(record).flatMap(([key, value]): [string, unknown][] => {
    if (isEmpty(value)) return [];
    if (!isRow(value)) return [[key, value]];
    const inner = dropEmpty(value);
    return Object.keys(inner).length > 0 ? [[key, inner]] : [];
  });
  return Object.fromEntries(kept);
};

/** Those members of a record that a corridor takes; all of them, if its schema names none. */
export const pickAllowed = (record: Row, keys: ReadonlySet<string> | undefined): Row =>
  keys?.size ? Object.fromEntries(Object.entries(record).filter(([key]) => keys.has(key))) : record;

interface Person {
  /** The calling code of the recipient's country. */
  dialCode: string;
  /** The name of the signed-in user, who receives the money when nobody else is named. */
  profileName: string;
}

export const bankDestination = (
  details: BankDetails,
  corridor: CorridorFields,
  { dialCode, profileName }: Person,
): PayoutDestination => {
  const typedIn = (section: PayoutField['section']): Row =>
    Object.fromEntries(fieldsOf(section).map(({ name, key, part = key }) => [part, details[name].trim()]));
  const extrasOf = (group: FieldGroup): Row =>
    Object.fromEntries(
      corridor.extras
        .filter((extra) => extra.group === group)
        .map(({ key }) => [key, (details.extras[key] ?? '').trim()]),
    );
  const { firstName, lastName, accountHolderName, phone, country } = details;
  const payout = { ...typedIn('payout'), ...extrasOf('payout') };
  const beneficiary = {
    ...typedIn('beneficiary'),
    beneficiary_name: `${firstName} ${lastName}`.trim() || accountHolderName.trim() || profileName.trim(),
    beneficiary_phone_number: phone ? phoneFromAbroad(phone, dialCode) : '',
    beneficiary_address: { ...typedIn('address'), country },
    ...extrasOf('beneficiary'),
  };
  return {
    payout_instrument: pickAllowed(dropEmpty(payout), corridor.payoutAllowed),
    beneficiary_info: pickAllowed(dropEmpty(beneficiary), corridor.benAllowed),
  };
};
