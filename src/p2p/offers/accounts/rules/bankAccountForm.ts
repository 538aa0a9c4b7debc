import { mistakesOf, type Mistakes } from '@/ui/mistakes';
import type { P2PBankAccountForm } from '../../../data/accountRecords';
import type { P2PCountryBanks, P2PCurrency } from '../../../data/marketRecords';
import { NigerianBanks } from './nigerianBanks';

export interface KeyedOption {
  key: string;
  value: string;
}

/** The option that lets the user type the bank's name. */
export const OTHER_BANK = 'other';

const OTHER = { key: OTHER_BANK, value: 'Other' };
const ANY_BANK = [
  { key: 'local', value: 'Local Bank' },
  { key: 'international', value: 'International Bank' },
];

const EMPTY: P2PBankAccountForm = {
  country: '',
  currency: '',
  account_name: '',
  account_number: '',
  is_international_transfer: false,
  bank_name: '',
  custom_bank_details: '',
  interac_email: '',
  routing_number: '',
  country_of_residence: '',
  state: '',
  swift_code: '',
  zip_code: '',
  city: '',
  address: '',
  iban_number: '',
};

/**
 * The form after a change of the country: this decides on the currency, if the country has one of its own, and
 * on the banks.
 */
export const withCountry = (
  form: P2PBankAccountForm,
  country: string,
  currencies: P2PCurrency[],
): P2PBankAccountForm => {
  const own = currencies.find(({ code }) => code.startsWith(country));
  return { ...form, country, currency: own?.code ?? form.currency, bank_name: '' };
};

interface Home {
  alternate_currency?: string;
  country?: string;
}

export const startForm = (
  { alternate_currency: currency = '', country }: Home,
  currencies: P2PCurrency[],
): P2PBankAccountForm =>
  withCountry({ ...EMPTY, currency }, country || currency.slice(0, 2) || 'US', currencies);

/** Whether the app knows the banks of a country without the server. */
export const hasKnownBanks = (country: string) => country === 'NG';

/** The banks of a country. A bank that was chosen before the list was read stays in it. */
export const bankOptions = (
  country: string,
  answer: P2PCountryBanks[] | undefined,
  chosen = '',
): KeyedOption[] => {
  if (hasKnownBanks(country))
    return [...NigerianBanks.map(({ code, name }) => ({ key: code, value: name })), OTHER];
  const banks = (answer?.[0]?.banks ?? []).map((bank) => ({ key: bank, value: bank }));
  const isAnyBank = banks.length === 0 || ANY_BANK.some(({ key }) => key === chosen);
  return [...(isAnyBank ? ANY_BANK : []), ...banks, OTHER];
};

type TextField = Exclude<keyof P2PBankAccountForm, 'is_international_transfer'>;

export interface AccountField {
  name: TextField;
  label: string;
  placeholder?: string;
  autoCapitalize?: 'none';
  multiline?: boolean;
}

const INTERAC: AccountField = {
  name: 'interac_email',
  label: 'Interac E-transfer email',
  placeholder: 'Enter your Interac e-transfer email',
  autoCapitalize: 'none',
};
const BRANCH: AccountField = { name: 'routing_number', label: 'Routing Number/Transit No/Branch Code' };
const SWIFT: AccountField = { name: 'swift_code', label: 'SWIFT / BIC code' };
const ROUTING: AccountField = { name: 'routing_number', label: 'Routing Number' };

const FIELDS: Record<string, AccountField[]> = {
  NG: [],
  DE: [],
  US: [ROUTING],
  CA: [INTERAC, BRANCH],
};

/** The fields that a bank needs beside the account number, by the currency of the account. */
export const currencyFields = (currency: string): AccountField[] =>
  FIELDS[currency.slice(0, 2)] ?? [BRANCH, SWIFT];

export const ABROAD_FIELDS: AccountField[] = [
  { name: 'iban_number', label: 'IBAN number', placeholder: 'Enter IBAN number' },
  { name: 'country_of_residence', label: 'Country of residence', placeholder: 'Enter Country of residence' },
  { name: 'state', label: 'State', placeholder: 'Enter State' },
  { name: 'city', label: 'City', placeholder: 'Enter city' },
  { name: 'zip_code', label: 'Zip code', placeholder: 'Enter zip code' },
  { name: 'address', label: 'Address', placeholder: 'Enter address', multiline: true },
];

interface Check {
  name: TextField;
  missing: string;
  /** The field's name in the message for a text that is there, but not allowed. */
  title?: string;
  allowed?: RegExp;
  rule?: string;
  isNamed?: boolean;
}

const CHECKS: Check[] = [
  { name: 'country', missing: 'Country is required' },
  { name: 'currency', missing: 'Currency is required' },
  {
    name: 'bank_name',
    missing: 'Bank name is required',
    title: 'Bank name',
    allowed: /^[A-Za-z\s().&-]*$/,
    rule: 'letters and spaces',
    isNamed: true,
  },
  {
    name: 'account_number',
    missing: 'Account number is required',
    title: 'Account number',
    allowed: /^[0-9]*$/,
    rule: 'digits',
  },
  {
    name: 'account_name',
    missing: "Account holder's name is required",
    title: "Account holder's name",
    allowed: /^[A-Za-z\s]*$/,
    rule: 'letters and spaces',
    isNamed: true,
  },
];

const ABROAD_CHECKS: Check[] = [
  { name: 'iban_number', missing: 'IBAN is required' },
  { name: 'country_of_residence', missing: 'Country of residence is required' },
  { name: 'state', missing: 'State/Region is required' },
  { name: 'city', missing: 'City is required' },
  { name: 'zip_code', missing: 'Zip code is required' },
  { name: 'address', missing: 'Address is required' },
];

const BRAND = /quimbelsarnix/i;

const mistakeIn = (text: string, { missing, title, allowed, rule, isNamed }: Check) => {
  if (!text) return missing;
  if (allowed && !allowed.test(text)) return `${title} should only contain ${rule}`;
  return isNamed && BRAND.test(text) ? `${title} cannot contain 'quimbelsarnix'` : undefined;
};

/** The mistakes in the form, in the order of its fields. */
export const validateForm = (form: P2PBankAccountForm): Mistakes<TextField> => {
  const checks = form.is_international_transfer ? [...CHECKS, ...ABROAD_CHECKS] : CHECKS;
  return mistakesOf(
    Object.fromEntries(checks.map((check) => [check.name, mistakeIn(form[check.name], check)])),
  );
};
