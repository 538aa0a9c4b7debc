import type { PasswordChange } from '../data/SecurityRepository';

const SHORTEST = 8;

/** What is wrong with a change of password: the first mistake only, and nothing when the change may be sent. */
export const passwordChangeError = (change: PasswordChange): string | undefined => {
  const { current_password: current, password, password_confirmation: confirmation } = change;
  if (!current) return 'Current password is required.';
  if (!password) return 'New password is required.';
  if (password.length < SHORTEST) return 'New password must be at least 8 characters long.';
  if (!confirmation) return 'Password confirmation is required.';
  return password === confirmation ? undefined : 'New password and confirmation do not match.';
};
