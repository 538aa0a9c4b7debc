import { COUNTRIES, dialCode, phoneFromAbroad } from '@/agent/core/rules/countries';
import { digitsOf } from '@/core/data/digitsOf';
import type { StoreForm } from './storeForm';

/** The calling codes, the longer ones first: some begin with the code of another country. */
const DIALS = Object.entries(COUNTRIES)
  .map(([iso, country]) => ({ iso, dial: digitsOf(country.dialCode) }))
  .filter(({ dial }) => dial !== '')
  .sort((a, b) => b.dial.length - a.dial.length);

/** The number with its calling code; empty while only the code is there. */
export const joinPhone = (country: string, local: string) => {
  const [code, digits] = [dialCode(country), digitsOf(local)];
  if (!digits) return '';
  return code ? phoneFromAbroad(local, code) : `+${digits}`;
};

interface PhoneParts {
  /** The country to which the number's calling code belongs, if it is known. */
  iso?: string;
  local: string;
}

/**
 * Splits a number into its country and the rest. Several countries share a calling code: the given country
 * counts first.
 */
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

/** The country whose calling code stands before the number. */
export const phoneCountryOf = ({ phoneCountry, country }: Pick<StoreForm, 'phoneCountry' | 'country'>) =>
  phoneCountry || country;

export const phoneOf = (form: Pick<StoreForm, 'phoneCountry' | 'country' | 'phoneLocal'>) =>
  joinPhone(phoneCountryOf(form), form.phoneLocal);
