import { countryIDName } from '@/account/rules/countryIDName';
import type { Country } from '@/ui/countries';
import type { KycField } from './verification';

/** Which field the list of countries is open for. */
export type CountryMode = 'country' | 'phone';

/** The name of the number on a country's identity documents. */
export const idLabelFor = (country: string): string =>
  countryIDName.find((row) => row.country === country)?.idName ?? 'National ID number';

interface Choice {
  fields: Partial<Record<KycField, string>>;
  /** The country at which the list opens in each mode. */
  marks: Partial<Record<CountryMode, string>>;
}

/** The fields that a chosen country fills in: its calling code too, as long as there is none. */
export const choiceOfCountry = (mode: CountryMode, country: Country, phoneCode: string): Choice => {
  const { iso2, label, callingCodes } = country;
  const code = callingCodes[0] ? `+${callingCodes[0]}` : '';
  const setsCode = code !== '' && (mode === 'phone' || phoneCode === '');
  return {
    fields: { ...(mode === 'country' && { country: label }), ...(setsCode && { phone_code: code }) },
    marks: { ...(mode === 'country' && { country: iso2 }), ...(setsCode && { phone: iso2 }) },
  };
};
