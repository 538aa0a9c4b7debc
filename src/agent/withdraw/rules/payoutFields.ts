import type { TextInputProps } from 'react-native';
import { readDate } from '@/agent/core/rules/birthDate';
import type { InputKind } from '@/agent/core/rules/textInput';
import type { IconName } from '@/platform/Ionicons';
import type { BankDetails, BankField } from './bankDetails';
import type { CorridorFields } from './corridorFields';

/** A part of the form. The last one is a record within what is sent of the beneficiary. */
type Section = 'payout' | 'beneficiary' | 'address';
type StandardField = Exclude<BankField, 'country'>;

interface FieldRules {
  section: Section;
  /** The name in the corridor's schema. */
  key: string;
  /** The name within the address, for a field of it. */
  part?: string;
  icon: IconName;
  label: string;
  /** Whether the label says "(optional)", where that is not simply what the schema does not require. */
  isOptional?: (corridor: CorridorFields) => boolean;
  input?: TextInputProps;
  /** The kind of text that is kept; … */
  kind?: InputKind;
  /** … or else the characters that are not, … */
  drops?: RegExp;
  /** … and the most that are. */
  most?: number;
  isUpper?: boolean;
  /** What is told when a required field is missing: when it has fewer letters than `least`, or `isMissing`. */
  missing?: string;
  least?: number;
  isMissing?: (details: BankDetails, corridor: CorridorFields) => boolean;
  /** What is told when a filled field does not fit. */
  wrong?: string;
  fits?: (typed: string, country: string) => boolean;
}

const YEAR_MS = 365.25 * 86_400_000;

/** Whether a text is the birth date of an adult, and a real date of the calendar. */
export const validDob = (value: string, now: Date = new Date()): boolean => {
  const date = readDate(value);
  const age = date ? (now.getTime() - date.getTime()) / YEAR_MS : 0;
  return age >= 18 && age <= 120;
};

const never = () => false;
const ofAddress = { section: 'address', key: 'beneficiary_address' } as const;

const FIELDS: Record<StandardField, FieldRules> = {
  accountHolderName: {
    section: 'payout',
    key: 'account_holder_name',
    icon: 'person-outline',
    label: 'Account holder name',
    input: { autoComplete: 'name', autoCapitalize: 'words' },
    missing: "Enter the account holder's name.",
  },
  bankName: {
    section: 'payout',
    key: 'bank_name',
    icon: 'business-outline',
    label: 'Bank name',
    missing: 'Enter the bank name.',
  },
  accountNumber: {
    section: 'payout',
    key: 'account_number',
    icon: 'keypad-outline',
    label: 'Account number',
    drops: /[^A-Za-z0-9]/g,
    most: 34,
    isUpper: true,
    missing: 'Enter the account number.',
    wrong: 'That account number looks too short.',
    fits: (typed) => typed.length >= 4,
  },
  routingNumber: {
    section: 'payout',
    key: 'routing_number',
    icon: 'git-branch-outline',
    label: 'Routing number',
    input: { keyboardType: 'number-pad' },
    drops: /[^0-9]/g,
    most: 12,
    missing: 'Enter the routing number.',
    wrong: 'US routing numbers are 9 digits.',
    fits: (typed, country) => country !== 'US' || typed.length === 9,
  },
  swiftCode: {
    section: 'payout',
    key: 'swift_code',
    icon: 'globe-outline',
    label: 'SWIFT/BIC',
    drops: /[^A-Za-z0-9]/g,
    most: 11,
    isUpper: true,
    missing: "Enter the bank's SWIFT/BIC code.",
    wrong: 'A SWIFT/BIC code is 8 or 11 letters and digits, e.g. BOFAUS3N.',
    fits: (typed) => /^[A-Z]{6}[A-Z0-9]{2}([A-Z0-9]{3})?$/.test(typed),
  },
  firstName: {
    section: 'beneficiary',
    key: 'beneficiary_name',
    icon: 'person-outline',
    label: 'First name',
    isOptional: never,
    input: { autoComplete: 'given-name', autoCapitalize: 'words' },
    missing: 'Enter the first name.',
    isMissing: ({ firstName, accountHolderName }) => !(firstName + accountHolderName).trim(),
  },
  lastName: {
    section: 'beneficiary',
    key: 'beneficiary_name',
    icon: 'person-outline',
    label: 'Last name',
    isOptional: never,
    input: { autoComplete: 'family-name', autoCapitalize: 'words' },
  },
  dob: {
    section: 'beneficiary',
    key: 'beneficiary_dob',
    icon: 'calendar-outline',
    label: 'Date of birth',
    drops: /[^0-9-]/g,
    most: 10,
    missing: 'Enter a valid date of birth (18 or older).',
    isMissing: ({ dob }) => !validDob(dob),
  },
  idDocNumber: {
    section: 'beneficiary',
    key: 'beneficiary_id_doc_number',
    icon: 'id-card-outline',
    label: 'ID document number',
    kind: 'idNumber',
    isUpper: true,
    missing: 'Enter the ID document number.',
    least: 3,
  },
  phone: {
    section: 'beneficiary',
    key: 'beneficiary_phone_number',
    icon: 'call-outline',
    label: 'Phone number',
    input: { keyboardType: 'phone-pad', autoComplete: 'tel-national' },
    kind: 'phone',
    missing: 'Enter a phone number.',
    wrong: 'Phone numbers are 6 to 15 digits.',
    fits: (typed) => /^\+?\d{6,15}$/.test(typed),
  },
  street: {
    ...ofAddress,
    part: 'street',
    icon: 'home-outline',
    label: 'Street address',
    input: { autoComplete: 'street-address' },
    missing: 'Enter the street address.',
    least: 3,
  },
  city: {
    ...ofAddress,
    part: 'city',
    icon: 'business-outline',
    label: 'City',
    isOptional: never,
    missing: 'Enter the city.',
    least: 2,
  },
  stateProvince: {
    ...ofAddress,
    part: 'state_province',
    icon: 'map-outline',
    label: 'State / province',
    isOptional: ({ stateOptions }) => !stateOptions,
    drops: /[<>]/g,
    most: 60,
    missing: 'Pick the state or province.',
    isMissing: ({ stateProvince }, { stateOptions }) => stateOptions !== undefined && stateProvince === '',
  },
  postalCode: {
    ...ofAddress,
    part: 'postal_code',
    icon: 'mail-outline',
    label: 'Postal code',
    isOptional: never,
    input: { autoComplete: 'postal-code' },
    kind: 'postal',
    isUpper: true,
    missing: 'Enter the postal code.',
    least: 3,
  },
};

export interface PayoutField extends FieldRules {
  name: StandardField;
}

/**
 * The fields that the form knows by itself, in its order: what is shown, checked and sent of them comes from here.
 * What else a corridor asks for are its extras.
 */
export const PAYOUT_FIELDS: readonly PayoutField[] = (Object.keys(FIELDS) as StandardField[]).map((name) => ({
  name,
  ...FIELDS[name],
}));

export const fieldsOf = (section: Section) => PAYOUT_FIELDS.filter((field) => field.section === section);
