import { dobError } from '@/agent/core/rules/birthDate';
import { isEmail, isName, isPhone } from '@/agent/core/rules/textInput';

/** In dollars; the smallest is also what the form starts with. */
export const MONEYGRAM_MIN = 15;
export const moneygramMax = (isProduction: boolean) => (isProduction ? 2500 : 20);

export interface MoneygramForm {
  firstName: string;
  lastName: string;
  phone: string;
  /** YYYY-MM-DD. */
  birthDate: string;
  address: string;
  city: string;
  postalCode: string;
  country: string;
  state?: string;
  email?: string;
}

export type MoneygramProblems = Partial<Record<keyof MoneygramForm | 'amount', string>>;

const REQUIRED: [field: keyof MoneygramForm, label: string][] = [
  ['firstName', 'First name'],
  ['lastName', 'Last name'],
  ['birthDate', 'Date of birth'],
  ['address', 'Address'],
  ['city', 'City'],
  ['postalCode', 'Postal code'],
  ['country', 'Country'],
  ['phone', 'Phone number'],
];

const isBlank = (text: string | undefined) => !text?.trim();

/** What is wrong with each field, the first thing to mend first. */
export const validateMoneygram = (
  form: MoneygramForm,
  amountUsd: number,
  isProduction: boolean,
  now = new Date(),
): MoneygramProblems => {
  const most = moneygramMax(isProduction);
  const fits = amountUsd >= MONEYGRAM_MIN && amountUsd <= most;
  const problems: MoneygramProblems = {};
  if (!fits) problems.amount = `Enter between $${MONEYGRAM_MIN} and $${most.toLocaleString('en-US')}.`;
  for (const [field, label] of REQUIRED) {
    if (isBlank(form[field])) problems[field] = `${label} is required.`;
  }
  const check = (field: keyof MoneygramForm, problem: string | false | undefined) => {
    if (problem && !isBlank(form[field])) problems[field] ??= problem;
  };
  check('firstName', !isName(form.firstName) && 'Enter a valid first name.');
  check('lastName', !isName(form.lastName) && 'Enter a valid last name.');
  check('birthDate', dobError(form.birthDate, now));
  check('phone', !isPhone(form.phone) && 'Enter your phone with country code, e.g. +15551234567.');
  check('email', !isEmail(form.email ?? '') && 'Enter a valid email.');
  return problems;
};

/** Who pays, as the partner wants it. */
export const moneygramKyc = (form: MoneygramForm) => {
  const state = form.state?.trim();
  const email = form.email?.trim();
  return {
    first_name: form.firstName.trim(),
    last_name: form.lastName.trim(),
    mobile_number: form.phone.trim(),
    birth_date: form.birthDate.trim(),
    address: form.address.trim(),
    city: form.city.trim(),
    postal_code: form.postalCode.trim(),
    address_country_code: form.country.trim().toUpperCase(),
    ...(state && { state_or_province: state }),
    ...(email && { email_address: email }),
  };
};
