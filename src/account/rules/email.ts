// Each form has a rule of its own: an address that one path of the back end accepts is refused by another.

const LONGEST_ADDRESS = 254;

const ANY_ADDRESS = /^\S+@\S+\.\S+$/;
const SINGLE_AT = /^[^\s@]+@[^\s@]+\.[^\s@]+$/;
const PLAIN_LOCAL_PART = /^[a-z0-9]+(\.[a-z0-9]+)*$/i;
const WORDS = /^\w+([.-]\w+)*@\w+([.-]\w+)*(\.\w{2,3})+$/;

/** The length comes first: the patterns take seconds over a long text. */
const fits = (pattern: RegExp, address: string) => address.length <= LONGEST_ADDRESS && pattern.test(address);

/** For signing in, a forgotten password and a locked account, which send the address as it was typed. */
export const accountEmailError = (email: string): string => {
  if (email.trim() === '') return 'Please fill out this field.';
  return fits(ANY_ADDRESS, email) ? '' : 'Please enter a valid email address.';
};

export const signUpEmailError = (email: string): string => {
  const address = email.trim();
  if (address === '') return 'Email is required';
  if (!fits(SINGLE_AT, address)) return 'Email is invalid';
  return PLAIN_LOCAL_PART.test(address.split('@')[0]!) ? '' : 'Invalid email address format';
};

/** For a new confirmation code. */
export const newCodeEmailError = (email: string): string => {
  const address = email.trim();
  if (address === '') return 'Please enter your email address';
  return fits(SINGLE_AT, address) ? '' : 'Please enter a valid email address';
};

/** For new confirmation instructions. */
export const resendEmailError = (email: string): string => {
  const address = email.trim();
  if (address === '') return 'Please enter email';
  return fits(WORDS, address) ? '' : 'Please enter a valid email';
};
