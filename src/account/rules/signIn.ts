/*
 * Decides what the sign-in form says, before sending about empty or malformed fields and
 * afterwards about a refusal.
 */
import { firstServerError, refusalWords } from '@/core/errors/errorPipeline';
import { NormalizedError } from '@/core/errors/NormalizedError';
import { mistakesOf } from '@/ui/mistakes';
import { accountEmailError } from './email';

export const signInMistakes = ({ email, password }: { email: string; password: string }) =>
  mistakesOf({
    email: accountEmailError(email),
    password: password.trim() === '' && 'Please fill out this field.',
  });

/** What the alert after a refused sign-in says: its title and its message. */
export const signInFailure = (failure: unknown): [title: string, message: string] => {
  // Any other kind of failure leaves both values undefined and falls through to the last line.
  const { code, status } = failure instanceof NormalizedError ? failure : {};
  if (code === 'NETWORK_ERROR') return ['Connection Problem', 'Please check your internet connection.'];
  if (status === 401) {
    return ['Login Failed', firstServerError(failure) ?? 'Invalid email or password. Please try again.'];
  }
  // A locked account gets a fixed text, whatever the server said, because it has to name the way
  // out.
  if (status === 403) {
    return ['Login Failed', "Your account is locked. Please use the 'Unlock my account' option."];
  }
  return ['Login Failed', refusalWords(failure) ?? 'Please check your credentials and try again.'];
};
