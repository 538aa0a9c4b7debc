const MILD_PASSWORD = /^(?=.*[A-Za-z])(?=.*\d)[A-Za-z\d\s@$!%*#?&]+$/;

export const resetTokenError = (token: string) => (token.trim() === '' ? 'Reset token is required' : '');

/** Milder than at sign-up, as the back end has it. */
export const newPasswordError = (password: string): string => {
  if (password.trim() === '') return 'Password is required';
  if (password.length < 6) return 'Password must be at least 6 characters';
  return MILD_PASSWORD.test(password) ? '' : 'Password must include at least one letter and one number';
};

export const confirmationError = (password: string, confirmation: string) =>
  password === confirmation ? '' : 'Passwords do not match';
