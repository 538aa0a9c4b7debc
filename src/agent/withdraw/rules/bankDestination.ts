import { phoneFromAbroad } from '@/agent/core/rules/countries';
import { isRow, type Row } from '@/core/data/read';
import type { BankDetails } from './bankDetails';
import type { CorridorFields, FieldGroup } from './corridorFields';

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
  const extrasOf = (group: FieldGroup): Row =>
    Object.fromEntries(
      corridor.extras
        .filter((extra) => extra.group === group)
        .map(({ key }) => [key, (details.extras[key] ?? '').trim()]),
    );
  const holder = details.accountHolderName.trim();
  const payout = {
    account_holder_name: holder,
    bank_name: details.bankName.trim(),
    account_number: details.accountNumber.trim(),
    routing_number: details.routingNumber.trim(),
    swift_code: details.swiftCode.trim(),
    ...extrasOf('payout'),
  };
  const beneficiary = {
    beneficiary_name: `${details.firstName} ${details.lastName}`.trim() || holder || profileName.trim(),
    beneficiary_dob: details.dob,
    beneficiary_id_doc_number: details.idDocNumber.trim(),
    beneficiary_phone_number: details.phone ? phoneFromAbroad(details.phone, dialCode) : '',
    beneficiary_address: {
      street: details.street.trim(),
      city: details.city.trim(),
      state_province: details.stateProvince.trim(),
      postal_code: details.postalCode.trim(),
      country: details.country,
    },
    ...extrasOf('beneficiary'),
  };
  return {
    payout_instrument: pickAllowed(dropEmpty(payout), corridor.payoutAllowed),
    beneficiary_info: pickAllowed(dropEmpty(beneficiary), corridor.benAllowed),
  };
};
