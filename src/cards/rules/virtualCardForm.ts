import type { User } from '@/core/auth/session';
import { digitsOf } from '@/core/data/digitsOf';
import { formatAmount } from '@/ui/format';
import type { Mistakes } from '@/ui/mistakes';

const EMPTY_FORM = {
  firstName: '',
  lastName: '',
  middleName: '',
  nameOnCard: '',
  email: '',
  phoneCountryCode: 'US',
  phoneCallingCode: '+1',
  phoneNumber: '',
  /** The day on the calendar, as YYYY-MM-DD. */
  dateOfBirth: '',
  occupation: '',
  /** The issuer's code for the occupation. */
  occupationValue: '',
  annualSalary: '',
  accountPurpose: '',
  expectedMonthlyVolume: '',
  country: '',
  countryCode: '',
  address: '',
  city: '',
  state: '',
  postalCode: '',
};

export type VirtualCardFormData = typeof EMPTY_FORM;
export type VirtualCardField = keyof VirtualCardFormData;
/** All that can be missing or wrong: the fields, and the picture of the passport beside them. */
export type VirtualCardEntry = VirtualCardField | 'passportImage';

/** A new form, with what is known of the applicant. */
export const startForm = (user: User | null): VirtualCardFormData => {
  const firstName = user?.first_name ?? '';
  const lastName = user?.last_name ?? '';
  return {
    ...EMPTY_FORM,
    firstName,
    lastName,
    nameOnCard: `${firstName} ${lastName}`.trim(),
    email: user?.email ?? '',
  };
};

/** The form as the applicant has left it. */
export const savedForm = (saved: Record<string, string>): VirtualCardFormData => ({
  ...EMPTY_FORM,
  ...saved,
});

/** The required fields with their names, in the order of the screen. */
const REQUIRED: [VirtualCardField, string][] = [
  ['firstName', 'First Name'],
  ['lastName', 'Last Name'],
  ['nameOnCard', 'Name on Card'],
  ['email', 'Email'],
  ['phoneNumber', 'Phone Number'],
  ['dateOfBirth', 'Date of Birth'],
  ['occupation', 'Occupation'],
  ['annualSalary', 'Annual Salary'],
  ['accountPurpose', 'Account Purpose'],
  ['expectedMonthlyVolume', 'Expected Monthly Volume'],
  ['country', 'Country'],
  ['address', 'Address'],
  ['city', 'City'],
  ['state', 'State/Province'],
  ['postalCode', 'Postal Code'],
];

const EMAIL = /\S+@\S+\.\S+/;
const LONGEST_EMAIL = 254;

/** The length comes first: the pattern takes seconds over a long text. */
const isEmail = (text: string) => text.length <= LONGEST_EMAIL && EMAIL.test(text);

/** What keeps the form from being sent, in the order of the screen; nothing when it can go. */
export const validateForm = (form: VirtualCardFormData, hasPassport: boolean): Mistakes<VirtualCardEntry> => {
  const errors: Mistakes<VirtualCardEntry> = {};
  for (const [field, name] of REQUIRED) {
    const value = form[field];
    if (value.trim() === '') errors[field] = `${name} is required`;
    if (field === 'email' && value !== '' && !isEmail(value)) {
      errors.email = 'Please enter a valid email address';
    }
  }
  if (!hasPassport) errors.passportImage = 'Passport bio page is required';
  return errors;
};

/** A sum in whole dollars while it is typed. */
export const typedWholeDollars = (typed: string) => formatAmount(digitsOf(typed));
