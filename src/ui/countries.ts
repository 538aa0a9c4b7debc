import { countries, getEmojiFlag, type TCountryCode } from 'countries-list';
import { BANNED_COUNTRIES } from './bannedCountries';

export interface Country {
  iso2: string;
  label: string;
  value: string;
  flag: string;
  callingCodes: string[];
}

/** The names by which the rest of the app knows a few countries. */
const OTHER_NAMES: Partial<Record<string, string>> = {
  CG: 'Congo (Republic of the Congo)',
  CV: 'Cape Verde',
  CZ: 'Czech Republic',
  TL: 'Timor-Leste',
  TR: 'Turkey',
};

/** The library lists the codes that Kosovo once borrowed before its own. */
const OWN_CODES: Partial<Record<string, string[]>> = { XK: ['383'] };

const banned: readonly string[] = BANNED_COUNTRIES;

/** Every country that a picker offers, by name. */
export const offeredCountries: Country[] = Object.entries(countries)
  .filter(([iso2]) => !banned.includes(iso2))
  .map(([iso2, { name, phone }]) => ({
    iso2,
    label: OTHER_NAMES[iso2] ?? name,
    value: iso2,
    flag: getEmojiFlag(iso2 as TCountryCode),
    callingCodes: OWN_CODES[iso2] ?? phone.map(String),
  }))
  .sort((a, b) => a.label.localeCompare(b.label));
