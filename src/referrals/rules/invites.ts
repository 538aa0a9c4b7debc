import { isRow } from '@/core/data/read';
import { failureBody, refusalWords } from '@/core/errors/errorPipeline';
import type { EmailInvite, NewInvite } from '../data/referralRecords';

export const LONGEST_MESSAGE = 200;

export const EMPTY_INVITE: NewInvite = {
  name: '',
  email: '',
  message: 'Hi, I would like to send you money/payment using QuimbelSarnix, please join!',
  include_referral_link: true,
};

const ADDRESS = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;
const LONGEST_ADDRESS = 254;

interface Mistake {
  text: string;
  field: 'name' | 'email';
}

/** What keeps an invite from being sent, and the field where it is mended. */
export const mistakeIn = ({ name, email }: NewInvite): Mistake | undefined => {
  if (!name || !email) return { text: 'Name and Email are required', field: name ? 'email' : 'name' };
  // The length comes first: the pattern takes seconds over a long text.
  if (email.length <= LONGEST_ADDRESS && ADDRESS.test(email)) return undefined;
  return { text: 'Please enter a valid email address', field: 'email' };
};

const textOf = (value: unknown): string | undefined =>
  typeof value === 'string' && value.trim() !== '' ? value : undefined;

/** An error of the server is a text, or a record with one. */
const explanationOf = (error: unknown): string | undefined =>
  isRow(error) ? (textOf(error.detail) ?? textOf(error.error)) : textOf(error);

/** Why the server refused an invite, in its own words where it has any. */
export const refusalText = (failure: unknown): string => {
  const { errors, message } = failureBody(failure) ?? {};
  const told = Array.isArray(errors) ? explanationOf(errors[0]) : textOf(message);
  return told ?? refusalWords(failure) ?? 'Failed to send invite. Please try again.';
};

/** Whom an invite is for, by what is known of them. */
export const recipientOf = ({ name, email }: EmailInvite = {}): string => name || email || 'N/A';

/** Whether the links of an invite carry the sender's code, where the server says so. */
export const referralCodeChoice = ({ include_referral_link: isIncluded }: EmailInvite): string => {
  if (isIncluded === undefined) return 'N/A';
  return isIncluded ? 'Yes' : 'No';
};
