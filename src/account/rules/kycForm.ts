import { digitsOf } from '@/core/data/digitsOf';
import type { KycDetails } from '@/core/data/userRecords';
import type { Mistakes } from '@/ui/mistakes';

export type KycField = keyof KycDetails;

export const EMPTY_KYC_FORM: KycDetails = {
  address: '',
  city: '',
  state: '',
  country: '',
  zip_code: '',
  national_id_number: '',
  phone: '',
  phone_code: '+1',
};

const SHORTEST: Partial<Record<KycField, [length: number, name: string]>> = {
  address: [5, 'Address'],
  city: [2, 'City'],
  state: [2, 'State'],
  zip_code: [3, 'Zip/Postal code'],
};

const atLeast = (value: string, length: number, name: string) =>
  value.length < length ? `${name} must be at least ${length} characters` : undefined;

/** What is wrong with a field; `idName` is what the chosen country calls the identity number. */
export const validateField = (field: KycField, value: string, idName: string): string | undefined => {
  if (field === 'country') return value ? undefined : 'Country is required';
  if (field === 'phone') return /^\+?\d{6,15}$/.test(value) ? undefined : 'Invalid Phone Number';
  if (field === 'national_id_number') return atLeast(value, 3, idName);
  const rule = SHORTEST[field];
  return rule && atLeast(value, ...rule);
};

export const validateForm = (form: KycDetails, idName: string): Mistakes<KycField> =>
  Object.fromEntries(
    Object.entries(form)
      .map(([field, value]) => [field, validateField(field as KycField, value, idName)])
      .filter(([, error]) => error),
  );

/** What stays of a phone number as it is typed: digits, and a plus only where it can begin one. */
export const cleanPhone = (typed: string): string => {
  const kept = typed.replace(/[^\d+]/g, '');
  return kept.startsWith('+') ? kept : kept.replace(/\+/g, '');
};

/** The number as the server wants it: digits only, and without the country's code where it was typed. */
export const phoneToSend = (phone: string, phoneCode: string): string => {
  const digits = digitsOf(phone);
  const code = digitsOf(phoneCode);
  const holdsCode = code !== '' && digits.startsWith(code) && (phone.startsWith('+') || digits.length > 10);
  return holdsCode ? digits.slice(code.length) : digits;
};
