import { COUNTRIES, dialCode } from '@/agent/core/rules/countries';
import { digitsOf } from '@/core/data/digitsOf';
import type { StoreForm } from './storeForm';

/** Longer codes first: some begin with the code of another country. */
const DIALS = Object.entries(COUNTRIES)
  .map(([iso, country]) => ({ iso, dial: digitsOf(country.dialCode) }))
  .filter(({ dial }) => dial !== '')
  .sort((a, b) => b.dial.length - a.dial.length);

/** The whole number; nothing while there is none behind the calling code. */
export const joinPhone = (country: string, local: string) => {
  const digits = digitsOf(local);
  return digits && `+${digitsOf(dialCode(country))}${digits}`;
};

interface PhoneParts {
  /** The country whose calling code the number has, where one is known. */
  iso?: string;
  local: string;
}

/** Several countries share a code: the one that is given goes first. */
export const splitPhone = (text: string | undefined, country?: string): PhoneParts => {
  const phone = text?.trim() ?? '';
  const digits = digitsOf(phone);
  const given = country || undefined;
  if (!phone.startsWith('+')) return { iso: given, local: digits };
  const isTheirs = ({ dial }: { dial: string }) => digits.startsWith(dial);
  const match =
    DIALS.find((entry) => entry.iso === given?.toUpperCase() && isTheirs(entry)) ?? DIALS.find(isTheirs);
  return match ? { iso: match.iso, local: digits.slice(match.dial.length) } : { iso: given, local: digits };
};

/** Whose calling code stands before the number. */
export const phoneCountryOf = ({ phoneCountry, country }: Pick<StoreForm, 'phoneCountry' | 'country'>) =>
  phoneCountry || country;

export const phoneOf = (form: Pick<StoreForm, 'phoneCountry' | 'country' | 'phoneLocal'>) =>
  joinPhone(phoneCountryOf(form), form.phoneLocal);
