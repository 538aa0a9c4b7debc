import { countryIDName } from '@/account/rules/countryIDName';
import type { Country } from '@/ui/countries';
import type { KycField } from './verification';

/** What the list of countries is open for. */
export type CountryMode = 'country' | 'phone';

/** What a country calls the number on its identity documents. */
export const idLabelFor = (country: string): string =>
  countryIDName.find((row) => row.country === country)?.idName ?? 'National ID number';

interface Choice {
  fields: Partial<Record<KycField, string>>;
  /** The country to begin with when the list opens again. */
  marks: Partial<Record<CountryMode, string>>;
}

/** What a chosen country fills in: with the first country comes its calling code. */
export const choiceOfCountry = (mode: CountryMode, country: Country, phoneCode: string): Choice => {
  const { iso2, label, callingCodes } = country;
  const code = callingCodes[0] ? `+${callingCodes[0]}` : '';
  const setsCode = code !== '' && (mode === 'phone' || phoneCode === '');
  return {
    fields: { ...(mode === 'country' && { country: label }), ...(setsCode && { phone_code: code }) },
    marks: { ...(mode === 'country' && { country: iso2 }), ...(setsCode && { phone: iso2 }) },
  };
};
