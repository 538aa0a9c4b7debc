import type { PayoutRecipient } from '@/agent/core/data/records/payments';
import { sanitize } from '@/agent/core/rules/textInput';
import type { Mistakes } from '@/ui/mistakes';
import { isAllowed, isRequired, type CorridorFields } from './corridorFields';
import { fieldsOf, PAYOUT_FIELDS, type PayoutField } from './payoutFields';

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
  /** The number, in most cases without its calling code. */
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

const BLANK = Object.fromEntries(PAYOUT_FIELDS.map(({ name }) => [name, ''])) as Record<
  PayoutField['name'],
  string
>;

export const emptyBankDetails = (country: string, firstName = '', lastName = ''): BankDetails => ({
  ...BLANK,
  accountHolderName: [firstName, lastName].filter(Boolean).join(' '),
  firstName,
  lastName,
  country: country.toUpperCase(),
  extras: {},
});

const MOST_LETTERS = 100;

/** The part of a typed text that a field keeps. */
export const sanitizeBankField = (field: BankField, typed: string): string => {
  const { kind, drops, most, isUpper } = PAYOUT_FIELDS.find(({ name }) => name === field) ?? {};
  if (kind) return sanitize(kind, typed);
  if (!drops) return sanitizeExtraField(typed.replace(/[<>]/g, '').replace(/\s{2,}/g, ' '));
  const kept = typed.replace(drops, '');
  return (isUpper ? kept.toUpperCase() : kept).slice(0, most);
};

export const sanitizeExtraField = (typed: string): string =>
  typed.replace(/[<>]/g, '').slice(0, MOST_LETTERS);

const isShort = (typed: string | undefined, least = 1) => (typed ?? '').trim().length < least;

const mistakeIn = (field: PayoutField, details: BankDetails, corridor: CorridorFields) => {
  const typed = details[field.name];
  const isMissing = field.isMissing?.(details, corridor) ?? isShort(typed, field.least);
  if (isMissing && isRequired(corridor, field)) return field.missing;
  return typed && field.fits?.(typed, details.country) === false ? field.wrong : undefined;
};

/**
 * The mistakes in the form, in the order of its fields: under the name of a standard field, or the schema's
 * name of an extra one.
 */
export const validateBankDetails = (details: BankDetails, corridor: CorridorFields): Mistakes<string> => {
  const errors: Mistakes<string> = {};
  for (const section of ['payout', 'beneficiary', 'address'] as const) {
    for (const field of fieldsOf(section)) {
      const mistake = isAllowed(corridor, field) && mistakeIn(field, details, corridor);
      if (mistake) errors[field.name] = mistake;
    }
    for (const { key, label, required, group } of corridor.extras) {
      if (group === section && required && isShort(details.extras[key]))
        errors[key] = `Enter ${label.toLowerCase()}.`;
    }
  }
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
