/*
 * Holds the form for a physical card from its empty state to the body that is sent. Each step
 * lists the fields it needs, and the same helpers turn such a list into the first gap or a message
 * naming all gaps. The passport's dates are checked separately, since a date in the form is never
 * empty. Building the body does not run these checks; it only refuses a missing picture, so the
 * form should be checked before.
 */
import dayjs from 'dayjs';
import type { LocalFile } from '@/platform/filePicker';
import { appendFile } from '@/platform/forms';

export interface DebitCardFormData {
  title: string;
  middleName: string;
  phoneCountryCode: string;
  occupation: string;
  phoneNumber: string;
  firstName: string;
  lastName: string;
  gender: string;
  maritalStatus: string;
  nameOnCard: string;
  /** The date of birth on the phone's own calendar, as the person saw it. */
  dateOfBirth: Date;
  passportNumber: string;
  passportIssueDate: Date;
  passportExpiryDate: Date;
  placeOfBirth: string;
  /**
   * The pictures are optional while the form is being filled in, but buildApplicationFormData
   * throws without any one of them.
   */
  passportBioPage?: LocalFile;
  selfieWithPassport?: LocalFile;
  signature?: LocalFile;
  country: string;
  countryCode: string;
  state: string;
  address: string;
  city: string;
  postalCode: string;
}

export type ApplicationField = keyof DebitCardFormData;
export type DateField = 'dateOfBirth' | 'passportIssueDate' | 'passportExpiryDate';
export type ImageField = 'passportBioPage' | 'selfieWithPassport' | 'signature';

export const CARD_NETWORK = 'VISA';

/**
 * The dates start at the given moment, not empty. An untouched expiry date therefore fails
 * passportMistake, which is how a forgotten one is noticed.
 */
export const emptyApplication = (now: Date): DebitCardFormData => ({
  title: '',
  middleName: '',
  phoneCountryCode: 'US',
  occupation: '',
  phoneNumber: '',
  firstName: '',
  lastName: '',
  gender: '',
  maritalStatus: '',
  nameOnCard: '',
  dateOfBirth: now,
  passportNumber: '',
  passportIssueDate: now,
  passportExpiryDate: now,
  placeOfBirth: '',
  country: '',
  countryCode: '',
  state: '',
  address: '',
  city: '',
  postalCode: '',
});

/**
 * Pairs a field with the label shown to the person. Being generic, it lets the helpers below check
 * other forms too, with field names checked by the compiler.
 */
type Needed<Form> = readonly (readonly [field: keyof Form, label: string])[];

/**
 * Shared by the address step and the final step, so a change here affects both.
 */
const MAILING_ADDRESS: Needed<DebitCardFormData> = [
  ['country', 'Country'],
  ['state', 'State/Province'],
  ['address', 'Address'],
  ['city', 'City'],
  ['postalCode', 'Postal Code'],
];

/** What each step asks for before it leads on; the last one is the application itself. */
export const APPLICATION_STEPS: { title: string; needs: Needed<DebitCardFormData> }[] = [
  {
    title: 'Incomplete Form',
    needs: [
      ['title', 'Title'],
      ['phoneNumber', 'Phone Number'],
      ['occupation', 'Occupation'],
      ['gender', 'Gender'],
      ['maritalStatus', 'Marital Status'],
      ['nameOnCard', 'Name On Card'],
    ],
  },
  {
    title: 'Incomplete Identification',
    needs: [
      ['placeOfBirth', 'Country of Birth'],
      ['passportNumber', 'Passport Number'],
      ['passportBioPage', 'Passport Bio Page'],
      ['selfieWithPassport', 'Selfie with Passport'],
    ],
  },
  { title: 'Incomplete Address', needs: MAILING_ADDRESS },
  {
    title: 'Incomplete Form',
    needs: [
      ['phoneNumber', 'Phone Number'],
      ['passportNumber', 'Passport Number'],
      ['passportBioPage', 'Passport Bio Page'],
      ['selfieWithPassport', 'Selfie with Passport'],
      ['signature', 'Digital Signature'],
      ['occupation', 'Occupation'],
      ...MAILING_ADDRESS,
    ],
  },
];

/**
 * Keeps the order of the needs and treats any falsy value as empty: '' or a picture not yet
 * chosen. A Date is always truthy, so listing a date field here would have no effect.
 */
const emptyFields = <Form>(form: Form, needs: Needed<Form>) => needs.filter(([field]) => !form[field]);

/**
 * The order of the needs decides which gap comes first; undefined means that nothing is missing.
 */
export const firstMissing = <Form>(form: Form, needs: Needed<Form>) => emptyFields(form, needs)[0]?.[0];

/** Names all fields that are still empty; nothing when none is. Blanks count as filled. */
export const missingText = <Form>(form: Form, needs: Needed<Form>): string | undefined => {
  // With country and city empty, the labels give "Please complete the following fields: Country,
  // City".
  const missing = emptyFields(form, needs).map(([, label]) => label);
  return missing.length > 0 ? `Please complete the following fields: ${missing.join(', ')}` : undefined;
};

export const passportMistake = (
  { passportIssueDate, passportExpiryDate }: DebitCardFormData,
  now: Date,
): string | undefined => {
  // Whole moments are compared, not days, so an issue date later today is already in the future,
  // while one equal to now passes.
  if (passportIssueDate > now) return 'Passport issue date cannot be in the future';
  return passportExpiryDate <= now ? 'Passport has expired' : undefined;
};

/**
 * Uses the phone's local calendar, so the day sent is the day that was picked. A conversion to UTC
 * could move it: half past midnight on 1 May at UTC+2 is still 30 April there.
 */
const dayOf = (date: Date) => dayjs(date).format('YYYY-MM-DD');

/** The application as it is sent, its parts in the order that the back end knows. */
export const buildApplicationFormData = async (
  form: DebitCardFormData,
  cardType: string,
  couponCode: string | undefined,
): Promise<FormData> => {
  // The order of these keys is the order of the parts in the body, because Object.entries keeps
  // it.
  const texts = {
    first_name: form.firstName,
    last_name: form.lastName,
    middle_name: form.middleName,
    name_on_card: form.nameOnCard,
    phone_number: form.phoneNumber,
    phone_code: form.phoneCountryCode,
    passport_number: form.passportNumber,
    address: form.address,
    salutation: form.title,
    state: form.state,
    passport_issued_date: dayOf(form.passportIssueDate),
    passport_expiry_date: dayOf(form.passportExpiryDate),
    date_of_birth: dayOf(form.dateOfBirth),
    card_type: cardType,
    place_of_birth: form.placeOfBirth,
    occupation: form.occupation,
    city: form.city,
    postal_code: form.postalCode,
    gender: form.gender,
    country: form.country,
    country_code: form.countryCode,
  };
  const files = {
    passport_bio_page: form.passportBioPage,
    passport_with_selfie: form.selfieWithPassport,
    digital_signature: form.signature,
  };
  const body = new FormData();
  // The coupon goes first and outside card_account; an empty code is left out like a missing one.
  if (couponCode) body.append('coupon_code', couponCode);
  for (const [name, text] of Object.entries(texts)) body.append(`card_account[${name}]`, text);
  for (const [name, file] of Object.entries(files)) {
    // Rejects the promise with the server's name for the part, such as "signature" under
    // digital_signature, and the half-built body is never returned.
    if (!file) throw new Error(`${name} is missing`);
    // Awaited one by one, so that the pictures keep their order.
    await appendFile(body, `card_account[${name}]`, file);
  }
  return body;
};
