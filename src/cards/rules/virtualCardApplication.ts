import { isRow } from '@/core/data/read';
import { getErrorPipeline } from '@/core/errors/errorPipeline';
import type { LocalFile, PickedFile } from '@/platform/filePicker';
import { VirtualCardValidationError } from '../data/VirtualCardValidationError';
import type { VirtualCardFormData } from './virtualCardForm';

const withoutCommas = (sum: string) => sum.replace(/,/g, '');

/** The fields of an application by their names at the server, in its order; the passport follows them. */
export const applicationFields = (form: VirtualCardFormData): [name: string, value: string][] => [
  ['first_name', form.firstName],
  ['middle_name', form.middleName],
  ['last_name', form.lastName],
  ['name_on_card', form.nameOnCard],
  ['card_type', 'virtual'],
  ['phone_number', form.phoneNumber],
  ['phone_code', form.phoneCallingCode || '+1'],
  ['date_of_birth', form.dateOfBirth],
  ['occupation', form.occupationValue || form.occupation],
  ['annual_salary', withoutCommas(form.annualSalary)],
  ['account_purpose', form.accountPurpose],
  ['expected_monthly_volume', withoutCommas(form.expectedMonthlyVolume)],
  ['address', form.address],
  ['city', form.city],
  ['state', form.state],
  ['postal_code', form.postalCode],
  ['country', form.country],
  ['country_code', form.countryCode],
  ['country_of_issue', form.countryCode || form.country],
];

/** The server reads the type of the picture from the file's name, and minds upper and lower case. */
export const passportFile = ({ uri, name: picked }: PickedFile): LocalFile => {
  const name = picked || uri.slice(uri.lastIndexOf('/') + 1);
  const extension = /\.(\w+)$/.exec(name)?.[1] ?? 'jpeg';
  return { uri, name, contentType: `image/${extension}` };
};

const textsOf = (value: unknown): string =>
  isRow(value) || Array.isArray(value) ? Object.values(value).map(textsOf).join(', ') : String(value);

const lineOf = ([field, mistakes]: [string, unknown]) =>
  `${field.replace('card_account.', '').replace(/_/g, ' ')}: ${textsOf(mistakes)}`;

const isPage = (text: string) => text.trimStart().startsWith('<');

/** Why an application was refused, field by field where the server says so. */
export const refusalText = (failure: unknown): string => {
  const mistakes = failure instanceof VirtualCardValidationError ? failure.validationErrors : undefined;
  if (typeof mistakes === 'string') {
    if (mistakes && !isPage(mistakes)) return mistakes;
  } else {
    const lines = Object.entries(Object(mistakes)).map(lineOf);
    if (lines.length > 0) return `Validation failed:\n\n${lines.join('\n')}`;
  }
  return (
    getErrorPipeline().normalize(failure).message || 'An error occurred while submitting your application.'
  );
};

export const RETURN_LINK = 'quimbelsarnix://kyc-complete';

/**
 * The address of an identity check that leads back into the app when it is done, and where it would have led.
 * Throws when it is no address.
 */
export const checkThatReturns = (link: string): { address: string; redirectUrl: string | null } => {
  const url = new URL(link);
  const redirectUrl = url.searchParams.get('redirect') || null;
  url.searchParams.set('redirect', RETURN_LINK);
  return { address: url.href, redirectUrl };
};
