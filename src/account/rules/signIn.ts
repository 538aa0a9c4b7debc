import { firstServerError } from '@/core/errors/errorPipeline';
import { NormalizedError } from '@/core/errors/NormalizedError';

const SIGN_IN_EMAIL = /^[^\s]+@[^\s]+\.[^\s]+$/;

const MISSING = 'Please fill out this field.';

export const signInEmailError = (email: string): string => {
  if (email.trim() === '') return MISSING;
  return SIGN_IN_EMAIL.test(email) ? '' : 'Please enter a valid email address.';
};

export const signInPasswordError = (password: string): string => (password.trim() === '' ? MISSING : '');

/** What the alert after a refused sign-in says: its title and its message. */
export const signInFailure = (failure: unknown): [title: string, message: string] => {
  const { code, status } = failure instanceof NormalizedError ? failure : {};
  if (code === 'NETWORK_ERROR') return ['Connection Problem', 'Please check your internet connection.'];
  if (status === 401) {
    return ['Login Failed', firstServerError(failure) ?? 'Invalid email or password. Please try again.'];
  }
  return [
    'Login Failed',
    status === 403
      ? "Your account is locked. Please use the 'Unlock my account' option."
      : 'Please check your credentials and try again.',
  ];
};
