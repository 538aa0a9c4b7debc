import { isoFromCountry, phoneFromAbroad } from '@/agent/core/rules/countries';

export interface DepositPrefill {
  firstName: string;
  lastName: string;
  email: string;
  /** The number with "+", as it is dialled from abroad. */
  phone: string;
  /** The date as YYYY-MM-DD. */
  birthDate: string;
  address: string;
  city: string;
  postalCode: string;
  country?: string;
  state: string;
}

interface StoredUser {
  first_name?: string | null;
  last_name?: string | null;
  email?: string | null;
}

const internationalPhone = (phone: string, dialCode: string) =>
  !phone || phone.startsWith('+') ? phone : phoneFromAbroad(phone, dialCode.replace(/^\+/, ''));

/**
 * The details with which a partner's form can start. Names from the identity check come before those of the
 * account.
 */
export const depositPrefill = (
  user: StoredUser | null | undefined,
  kyc: object | undefined,
): DepositPrefill => {
  const details = (kyc ?? {}) as Record<string, unknown>;
  /** The first detail that is there: it may have come under several names. */
  const detail = (...names: string[]) => {
    const name = names.find((each) => details[each] !== undefined && details[each] !== null);
    return name === undefined ? '' : String(details[name]);
  };
  return {
    firstName: detail('firstName', 'first_name') || user?.first_name || '',
    lastName: detail('lastName', 'last_name') || user?.last_name || '',
    email: user?.email || '',
    phone: internationalPhone(detail('phone'), detail('phone_code')),
    birthDate: detail('dateOfBirth', 'date_of_birth', 'dob').slice(0, 10),
    address: detail('address'),
    city: detail('city'),
    postalCode: detail('zip_code', 'postal_code'),
    country: isoFromCountry(detail('country')),
    state: detail('state'),
  };
};

/** The fields of an address, by their names in all forms. */
const ADDRESS = ['address', 'addressLine1', 'city', 'state', 'postalCode', 'country'];

/**
 * What is known of the person and missing in a form that they fill in. An address is left as it is where anything in it
 * differs: two of them would be mixed.
 */
export const lateDetails = <Form extends object>(form: Form, known: Form): Partial<Form> => {
  const shown = Object.entries(form).filter(([, text]) => text);
  const isOther = shown.some(([name, text]) => ADDRESS.includes(name) && text !== known[name as keyof Form]);
  const kept = [...shown.map(([name]) => name), ...(isOther ? ADDRESS : [])];
  return Object.fromEntries(
    Object.entries(known).filter(([name, text]) => text && !kept.includes(name)),
  ) as Partial<Form>;
};
