import type { PayoutRecipient } from '@/agent/core/data/records/payments';
import { readDate } from '@/agent/core/rules/birthDate';
import type { Mistakes } from '@/ui/mistakes';
import { allowed, type CorridorFields, type FieldGroup } from './corridorFields';

/** The details of a new recipient as they are typed. */
export interface BankDetails {
  accountHolderName: string;
  bankName: string;
  accountNumber: string;
  routingNumber: string;
  swiftCode: string;
  firstName: string;
  lastName: string;
  /** The date as YYYY-MM-DD. */
  dob: string;
  idDocNumber: string;
  /** The number without its calling code. */
  phone: string;
  street: string;
  city: string;
  stateProvince: string;
  postalCode: string;
  country: string;
  /** The fields that only this corridor has, by their names in its schema. */
  extras: Record<string, string>;
}

export type BankField = Exclude<keyof BankDetails, 'extras'>;

export const emptyBankDetails = (country: string, firstName = '', lastName = ''): BankDetails => ({
  accountHolderName: [firstName, lastName].filter(Boolean).join(' '),
  bankName: '',
  accountNumber: '',
  routingNumber: '',
  swiftCode: '',
  firstName,
  lastName,
  dob: '',
  idDocNumber: '',
  phone: '',
  street: '',
  city: '',
  stateProvince: '',
  postalCode: '',
  country: country.toUpperCase(),
  extras: {},
});

interface FieldRule {
  drops: RegExp;
  most: number;
  isUpper?: boolean;
}

const FIELD_RULES: Partial<Record<BankField, FieldRule>> = {
  accountNumber: { drops: /[^A-Za-z0-9]/g, most: 34, isUpper: true },
  routingNumber: { drops: /[^0-9]/g, most: 12 },
  swiftCode: { drops: /[^A-Za-z0-9]/g, most: 11, isUpper: true },
  phone: { drops: /[^0-9]/g, most: 15 },
  postalCode: { drops: /[^A-Za-z0-9 -]/g, most: 12, isUpper: true },
  idDocNumber: { drops: /[^A-Za-z0-9-]/g, most: 30, isUpper: true },
  dob: { drops: /[^0-9-]/g, most: 10 },
  stateProvince: { drops: /[<>]/g, most: 60 },
};

const MOST_LETTERS = 100;

/** The part of a typed text that a field keeps. */
export const sanitizeBankField = (field: BankField, typed: string): string => {
  const rule = FIELD_RULES[field];
  if (!rule) {
    return typed
      .replace(/[<>]/g, '')
      .replace(/\s{2,}/g, ' ')
      .slice(0, MOST_LETTERS);
  }
  const kept = typed.replace(rule.drops, '');
  return (rule.isUpper ? kept.toUpperCase() : kept).slice(0, rule.most);
};

export const sanitizeExtraField = (typed: string): string =>
  typed.replace(/[<>]/g, '').slice(0, MOST_LETTERS);

const YEAR_MS = 365.25 * 86_400_000;

/** Whether a text is the birth date of an adult, and a real date of the calendar. */
export const validDob = (value: string, now: Date = new Date()): boolean => {
  const date = readDate(value);
  const age = date ? (now.getTime() - date.getTime()) / YEAR_MS : 0;
  return age >= 18 && age <= 120;
};

const isBlank = (typed: string | undefined) => !typed?.trim();
const isShort = (typed: string, least: number) => typed.trim().length < least;

/** A field, its name in the corridor's schema, and what is wrong with it. */
type Check = [
  field: BankField,
  key: string,
  isMissing: boolean,
  missing: string,
  isWrong?: boolean,
  wrong?: string,
];

const SWIFT = /^[A-Z]{6}[A-Z0-9]{2}([A-Z0-9]{3})?$/;

/**
 * The mistakes in the form, in the order of its fields: under the name of a standard field, or the schema's
 * name of an extra one.
 */
export const validateBankDetails = (details: BankDetails, corridor: CorridorFields): Mistakes<string> => {
  const { accountNumber, routingNumber, swiftCode, phone } = details;
  const { payoutAllowed, payoutRequired, benAllowed, benRequired, stateOptions } = corridor;
  const errors: Mistakes<string> = {};
  const test = (
    checks: Check[],
    keys: ReadonlySet<string> | undefined,
    isRequired: (key: string) => boolean,
  ) => {
    for (const [field, key, isMissing, missing, isWrong, wrong] of checks) {
      if (!allowed(keys, key)) continue;
      if (isRequired(key) && isMissing) errors[field] = missing;
      else if (isWrong) errors[field] = wrong;
    }
  };
  const testExtras = (group: FieldGroup) => {
    for (const { key, label, required, group: own } of corridor.extras) {
      if (own === group && required && isBlank(details.extras[key]))
        errors[key] = `Enter ${label.toLowerCase()}.`;
    }
  };

  test(
    [
      [
        'accountHolderName',
        'account_holder_name',
        isBlank(details.accountHolderName),
        "Enter the account holder's name.",
      ],
      ['bankName', 'bank_name', isBlank(details.bankName), 'Enter the bank name.'],
      [
        'accountNumber',
        'account_number',
        accountNumber === '',
        'Enter the account number.',
        accountNumber !== '' && accountNumber.length < 4,
        'That account number looks too short.',
      ],
      [
        'routingNumber',
        'routing_number',
        routingNumber === '',
        'Enter the routing number.',
        details.country === 'US' && routingNumber !== '' && routingNumber.length !== 9,
        'US routing numbers are 9 digits.',
      ],
      [
        'swiftCode',
        'swift_code',
        swiftCode === '',
        "Enter the bank's SWIFT/BIC code.",
        swiftCode !== '' && !SWIFT.test(swiftCode),
        'A SWIFT/BIC code is 8 or 11 letters and digits, e.g. BOFAUS3N.',
      ],
    ],
    payoutAllowed,
    (key) => payoutRequired.has(key),
  );
  testExtras('payout');

  test(
    [
      [
        'firstName',
        'beneficiary_name',
        isBlank(details.firstName) && isBlank(details.accountHolderName),
        'Enter the first name.',
      ],
      ['dob', 'beneficiary_dob', !validDob(details.dob), 'Enter a valid date of birth (18 or older).'],
      [
        'idDocNumber',
        'beneficiary_id_doc_number',
        isShort(details.idDocNumber, 3),
        'Enter the ID document number.',
      ],
      [
        'phone',
        'beneficiary_phone_number',
        phone === '',
        'Enter a phone number.',
        phone !== '' && !/^\d{6,15}$/.test(phone),
        'Phone numbers are 6 to 15 digits.',
      ],
    ],
    benAllowed,
    (key) => benRequired.has(key),
  );
  testExtras('beneficiary');

  const address = 'beneficiary_address';
  test(
    [
      ['street', address, isShort(details.street, 3), 'Enter the street address.'],
      ['city', address, isShort(details.city, 2), 'Enter the city.'],
      [
        'stateProvince',
        address,
        stateOptions !== undefined && details.stateProvince === '',
        'Pick the state or province.',
      ],
      ['postalCode', address, isShort(details.postalCode, 3), 'Enter the postal code.'],
    ],
    benAllowed,
    (key) => benRequired.has(key),
  );

  return errors;
};

/** The name under which a recipient is saved. */
export const recipientLabel = ({
  firstName,
  lastName,
  accountHolderName,
  bankName,
}: BankDetails): string | undefined =>
  `${firstName} ${lastName}`.trim() || accountHolderName.trim() || bankName.trim() || undefined;

/** The name of a saved recipient on the screen. */
export const recipientTitle = ({ label, beneficiaryName, maskedAccount }: PayoutRecipient): string =>
  label ?? beneficiaryName ?? maskedAccount ?? 'Saved recipient';
