import { Big } from 'big.js';

/** Puts a comma between each three digits, counted from the right. */
const groupThousands = (digits: string) => digits.replace(/\B(?=(\d{3})+(?!\d))/g, ',');

/** An amount with two decimals and thousands separators; "0.00" for what is no number. */
export const formatCurrency = (value: unknown): string => {
  const amount = typeof value === 'string' ? parseFloat(value) : value;
  if (typeof amount !== 'number' || Number.isNaN(amount)) return '0.00';
  const [whole = '', decimals] = amount.toFixed(2).split('.');
  // Infinite and huge amounts have no decimals, or an exponent, and stay as they are.
  if (decimals === undefined || decimals.includes('e')) return amount.toFixed(2);
  return `${groupThousands(whole)}.${decimals}`;
};

/** A balance as plain digits, never rounded up: what does not suffice must not look as if it did. */
export const roundedDown = (balance: number): string => new Big(balance || 0).toFixed(2, Big.roundDown);

export const greetUser = (): string => {
  const hour = new Date().getHours();
  if (hour < 12) return 'Good Morning!';
  return hour < 18 ? 'Good Afternoon!' : 'Good Evening!';
};

export const capitalizeWords = (text?: string | null) =>
  text?.replace(/\b\w/g, (letter) => letter.toUpperCase());

export const getFirstWord = (text?: string | null): string => text?.split(' ')[0] ?? '';

/** The key under which the card screens keep what belongs to a type of card. */
export const transformCardType = (title: string): string => title.toLowerCase().replace(/\s+/g, '_');

export const formatDate = (value: string | number): string => {
  const date = new Date(value);
  if (Number.isNaN(date.getTime())) return 'Invalid Date';
  return date.toLocaleString('en-US', {
    month: 'short',
    day: 'numeric',
    year: 'numeric',
    hour: '2-digit',
    minute: '2-digit',
  });
};

/** An amount while it is typed: separators between the digits, the decimals untouched. */
export const formatAmount = (text?: string | null): string => {
  const [whole = '', decimals] = (text ?? '').replace(/[^\d.]/g, '').split('.');
  return groupThousands(whole) + (decimals ? `.${decimals}` : '');
};
