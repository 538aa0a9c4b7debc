// Each form has a rule of its own: what one back end path accepts, another refuses.

const ANY_ADDRESS = /^\S+@\S+\.\S+$/;
const SINGLE_AT = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;
const PLAIN_LOCAL_PART = /^[a-z0-9]+(\.[a-z0-9]+)*$/i;
const WORDS = /^\w+([.-]\w+)*@\w+([.-]\w+)*(\.\w{2,3})+$/;

/** Signing in, a forgotten password, a locked account: the text as typed. */
export const accountEmailError = (email: string): string => {
  if (email.trim() === '') return 'Please fill out this field.';
  return ANY_ADDRESS.test(email) ? '' : 'Please enter a valid email address.';
};

export const signUpEmailError = (email: string): string => {
  const address = email.trim();
  if (address === '') return 'Email is required';
  if (!SINGLE_AT.test(address)) return 'Email is invalid';
  return PLAIN_LOCAL_PART.test(address.split('@')[0]!) ? '' : 'Invalid email address format';
};

/** A new code for the confirmation. */
export const newCodeEmailError = (email: string): string => {
  const address = email.trim();
  if (address === '') return 'Please enter your email address';
  return SINGLE_AT.test(address) ? '' : 'Please enter a valid email address';
};

/** The confirmation instructions once more. */
export const resendEmailError = (email: string): string => {
  const address = email.trim();
  if (address === '') return 'Please enter email';
  return WORDS.test(address) ? '' : 'Please enter a valid email';
};
