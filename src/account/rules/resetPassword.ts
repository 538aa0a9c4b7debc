/*
 * Judges the form that sets a new password with a reset token, and gathers one message per field.
 */
import { mistakesOf } from '@/ui/mistakes';

/**
 * Spaces are allowed and a symbol is not required, but a character outside the list fails: "abc
 * 123" passes, "abc-123" does not.
 */
const MILD_PASSWORD = /^(?=.*[A-Za-z])(?=.*\d)[A-Za-z\d\s@$!%*#?&]+$/;

/** This rule is milder than that of sign-up, as the back end's is. */
const newPasswordError = (password: string): string => {
  if (password.trim() === '') return 'Password is required';
  // Counts the password as typed, with its outer spaces.
  if (password.length < 6) return 'Password must be at least 6 characters';
  return MILD_PASSWORD.test(password) ? '' : 'Password must include at least one letter and one number';
};

interface NewPassword {
  token: string;
  password: string;
  confirmation: string;
}

export const resetMistakes = ({ token, password, confirmation }: NewPassword) =>
  mistakesOf({
    token: token.trim() === '' && 'Reset token is required',
    password: newPasswordError(password),
    confirmation: password !== confirmation && 'Passwords do not match',
  });
