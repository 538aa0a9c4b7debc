/*
 * Holds the rules of the broker application without any state: its fields, the check before
 * sending, the text parts to send and the reading of a refusal. The field names tie these
 * together, as the same name keys a typed value, its mistake and its part in the form, and the
 * back end answers by it too.
 */
import { isRow, texts } from '@/core/data/read';
import type { PickedFile } from '@/platform/filePicker';
import { mistakesOf, type Mistakes } from '@/ui/mistakes';

export interface BrokerDetails {
  first_name: string;
  middle_name: string;
  last_name: string;
  business_name: string;
  phone_number: string;
  gender: string;
  email: string;
  country: string;
  min_deposit: string;
  max_deposit: string;
}

export interface BrokerPapers {
  proof_of_address?: PickedFile;
  bank_statement?: PickedFile;
}

export type BrokerField = keyof BrokerDetails | keyof BrokerPapers;

/**
 * The order of the keys matters: brokerParts walks through them, so moving one here moves its part
 * in the form.
 */
export const EMPTY_BROKER_DETAILS: BrokerDetails = {
  first_name: '',
  middle_name: '',
  last_name: '',
  business_name: '',
  phone_number: '',
  gender: 'Male',
  email: '',
  country: '',
  min_deposit: '',
  max_deposit: '',
};

/**
 * Counts the typed number without its calling code.
 */
const SHORTEST_PHONE = 7;
const EMAIL = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;

/**
 * An empty text parses to NaN, which is not above zero, so it is reported like a 0.
 */
const depositMistake = (deposit: string) => (parseFloat(deposit) > 0 ? undefined : 'Required');

/**
 * A comparison with NaN is false, so an empty highest deposit falls through to Required, and an
 * empty lowest one brings no second mistake here.
 */
const highestMistake = ({ min_deposit, max_deposit }: BrokerDetails) =>
  parseFloat(max_deposit) < parseFloat(min_deposit)
    ? 'Cannot be less than minimum'
    : depositMistake(max_deposit);

const phoneMistake = (digits: string) => {
  if (!digits) return 'Phone number is required';
  return digits.length < SHORTEST_PHONE ? 'Phone number is too short' : undefined;
};

/** The mistakes in the application, in the order of the fields on the screen. */
export const brokerMistakes = (details: BrokerDetails, papers: BrokerPapers): Mistakes<BrokerField> => {
  // Gives false for a filled field; false and undefined both stand for no mistake.
  const given = (field: keyof BrokerDetails) => !details[field] && 'Required';
  return mistakesOf({
    first_name: given('first_name'),
    last_name: given('last_name'),
    business_name: given('business_name'),
    email: !EMAIL.test(details.email) && 'Invalid email',
    phone_number: phoneMistake(details.phone_number),
    min_deposit: depositMistake(details.min_deposit),
    max_deposit: highestMistake(details),
    proof_of_address: !papers.proof_of_address && 'Please upload a proof of address',
    bank_statement: !papers.bank_statement && 'Please upload your recent bank statement',
  });
};

const IN_CAPITALS: string[] = ['first_name', 'middle_name', 'last_name', 'business_name'];

/** The text parts of the application, in the order that the back end wants. */
export const brokerParts = (details: BrokerDetails, callingCode: string): [name: string, value: string][] =>
  (Object.keys(EMPTY_BROKER_DETAILS) as (keyof BrokerDetails)[]).map((field) => {
    const typed = details[field];
    // Code 234 and the number 7013612010 become +2347013612010; the typed number itself carries no
    // code.
    const phone = field === 'phone_number' ? `+${callingCode}${typed}` : typed;
    return [`broker[${field}]`, IN_CAPITALS.includes(field) ? typed.toUpperCase() : phone];
  });

/** The mistakes that the back end has found, by field, and the first of them as a sentence. */
export const refusedFields = (
  body: unknown,
): { errors: Mistakes<BrokerField>; first: string } | undefined => {
  if (!isRow(body)) return undefined;
  // Fields with no messages are dropped first, so the first entry left, in the order of the body,
  // supplies the sentence.
  const told = Object.entries(body)
    .map(([field, messages]) => [field, texts(messages)] as const)
    .filter(([, messages]) => messages.length > 0);
  // Undefined tells the caller that no field was named and that it needs another reason to show.
  if (!told[0]) return undefined;
  const [field, [message]] = told[0];
  // Turns phone_number into Phone number, so that the message is invalid completes the sentence.
  const name = field.replaceAll('_', ' ').replace(/^./, (letter) => letter.toUpperCase());
  return {
    errors: Object.fromEntries(told.map(([each, messages]) => [each, messages.join(', ')])),
    first: `${name} ${message}`,
  };
};
