/*
 * Checks the sign-up form and words the server's refusal of it. Every field is judged on each
 * call, but a field gets only its first mistake, so the order of tests within a rule decides which
 * message appears.
 */
import { mistakesOf, type Mistakes } from '@/ui/mistakes';
import { signUpEmailError } from './email';

export interface SignUpFields {
  firstName: string;
  lastName: string;
  email: string;
  password: string;
  confirmPassword: string;
  terms: boolean;
}

/**
 * Begins and ends with a letter; the optional group lets a single letter pass. "Anne-Marie" is
 * accepted, "Ada-" and "José" are not.
 */
const NAME = /^[A-Za-z](?:[A-Za-z\s'-]*[A-Za-z])?$/;
// All refused spellings of the brand contain this one.
const BRAND = 'quimbel';
/**
 * The lookaheads ask for a letter, a digit and a symbol, and the final class bars all else:
 * "secret 1!" fails for its space.
 */
const PASSWORD = /^(?=.*[A-Za-z])(?=.*\d)(?=.*[@$!%*#?&])[A-Za-z\d@$!%*#?&]+$/;

const nameError = (label: string, name: string): string => {
  const trimmed = name.trim();
  if (trimmed === '') return `${label} is required`;
  // Looks anywhere in the name and ignores capitals, so a longer surname that contains the word is
  // refused too.
  if (trimmed.toLowerCase().includes(BRAND)) {
    return `${label} cannot contain forbidden words like "quimbel", "sarnix", or any variation of "quimbelsarnix"`;
  }
  return NAME.test(trimmed)
    ? ''
    : `${label} should only contain letters, spaces, hyphens, or apostrophes, and cannot start or end with a space`;
};

const passwordError = (password: string): string => {
  if (password === '') return 'Password is required';
  if (password.length < 8) return 'Password must be at least 8 characters';
  return PASSWORD.test(password)
    ? ''
    : 'Password must include at least one letter, one number, and one special character';
};

/** The messages for all fields at once. */
export const signUpMistakes = (fields: SignUpFields): Mistakes<keyof SignUpFields> =>
  mistakesOf({
    firstName: nameError('First name', fields.firstName),
    lastName: nameError('Last name', fields.lastName),
    email: signUpEmailError(fields.email),
    password: passwordError(fields.password),
    confirmPassword: fields.password === fields.confirmPassword ? '' : 'Passwords do not match',
    terms: fields.terms ? '' : 'You must accept the terms of service',
  });

/**
 * The dot stops at a line break, so only the rest of the label's own line is taken.
 */
const FIELD_ERRORS = /full_messages:\s*(.*)/;

/** The sentences of a refusal, without the label that the server's field errors carry. */
export const signUpFailureText = (message: string): string =>
  FIELD_ERRORS.exec(message)?.[1] || message || 'Something went wrong. Please try again.';
