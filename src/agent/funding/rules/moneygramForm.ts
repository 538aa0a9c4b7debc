/*
 * Checks the fields and dollar amount of a deposit form, and turns the same form into the record
 * for the partner. The check returns messages keyed by place and leaves the form as it is. The
 * conversion trims and renames without checking anything, so it relies on a form that has already
 * passed.
 */
import { dobError } from '@/agent/core/rules/birthDate';
import { dialCode, phoneFromAbroad } from '@/agent/core/rules/countries';
import { isEmail, isName, isPhone } from '@/agent/core/rules/textInput';
import { mistakesOf, type Mistakes } from '@/ui/mistakes';

/** The smallest deposit in dollars, which is also the amount that the form starts with. */
export const MONEYGRAM_MIN = 15;
/**
 * Outside production the range is narrow: with the minimum of 15, just 15 to 20 dollars fit.
 */
export const moneygramMax = (isProduction: boolean) => (isProduction ? 2500 : 20);

export interface MoneygramForm {
  firstName: string;
  lastName: string;
  phone: string;
  /** The date as YYYY-MM-DD. */
  birthDate: string;
  address: string;
  city: string;
  postalCode: string;
  country: string;
  /**
   * No check looks at the state, so a blank one passes and is then left out of the partner's
   * record.
   */
  state?: string;
  email?: string;
}

/**
 * The sum is passed beside the form, so it needs a place of its own for its mistake.
 */
export type MoneygramPlace = keyof MoneygramForm | 'amount';

const isBlank = (text: string | undefined) => !text?.trim();

/** The mistakes in the form, from the top of the screen to its end. */
export const validateMoneygram = (
  form: MoneygramForm,
  amountUsd: number,
  isProduction: boolean,
  now = new Date(),
): Mistakes<MoneygramPlace> => {
  const most = moneygramMax(isProduction);
  // Both ends are included. NaN fails both comparisons and so gets the range message too.
  const fits = amountUsd >= MONEYGRAM_MIN && amountUsd <= most;
  // A blank field reports that it is required, whatever its format check says. That check runs
  // before this call, so it must cope with blank text.
  const needed = (field: keyof MoneygramForm, label: string, mistake?: string | false) =>
    isBlank(form[field]) ? `${label} is required.` : mistake;
  return mistakesOf({
    amount: !fits && `Enter between $${MONEYGRAM_MIN} and $${most.toLocaleString('en-US')}.`,
    firstName: needed('firstName', 'First name', !isName(form.firstName) && 'Enter a valid first name.'),
    lastName: needed('lastName', 'Last name', !isName(form.lastName) && 'Enter a valid last name.'),
    birthDate: needed('birthDate', 'Date of birth', dobError(form.birthDate, now)),
    phone: needed(
      'phone',
      'Phone number',
      !isPhone(form.phone) && 'Enter your phone with country code, e.g. +15551234567.',
    ),
    email: !isBlank(form.email) && !isEmail(form.email ?? '') && 'Enter a valid email.',
    address: needed('address', 'Address'),
    city: needed('city', 'City'),
    postalCode: needed('postalCode', 'Postal code'),
    country: needed('country', 'Country'),
  });
};

/** The person who pays, in the form that the partner wants. */
export const moneygramKyc = (form: MoneygramForm) => {
  // Text of spaces alone becomes empty here, and the spread below then adds no key at all.
  const state = form.state?.trim();
  const email = form.email?.trim();
  return {
    first_name: form.firstName.trim(),
    last_name: form.lastName.trim(),
    mobile_number: phoneFromAbroad(form.phone, dialCode(form.country)),
    birth_date: form.birthDate.trim(),
    address: form.address.trim(),
    city: form.city.trim(),
    postal_code: form.postalCode.trim(),
    address_country_code: form.country.trim().toUpperCase(),
    ...(state && { state_or_province: state }),
    ...(email && { email_address: email }),
  };
};
