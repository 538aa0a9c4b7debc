import { groupAmountInput } from '@/core/data/typedAmount';
import { formatCurrency, roundedDown } from '@/ui/format';

/** The most characters in the amount field, separators included. */
export const MOST_SIGNS = 12;

/** How much can be loaded at once, in dollars. */
export interface LoadLimits {
  minimum: number;
  /** Missing where it could not be read: then the server alone sets the limit. */
  balance?: number;
}

/** What the field holds after a keystroke: one digit more may bring a separator with it. */
export const nextAmount = (typed: string, amount: string): string =>
  groupAmountInput(typed).length > MOST_SIGNS ? amount : typed;

/** Where the slider stands after an amount was typed. */
export const sliderAfter = (
  amount: string,
  current: number,
  { minimum, balance = Infinity }: LoadLimits,
): number => {
  if (!amount) return minimum;
  const value = parseFloat(amount);
  return value > 0 ? Math.min(Math.max(value, minimum), balance) : current;
};

/** The amount that the slider stands for; rounding must not lift it above the balance. */
export const slidAmount = (position: number, balance = Infinity): string => {
  const amount = position.toFixed(2);
  return position <= balance && Number(amount) > balance ? (Number(amount) - 0.01).toFixed(2) : amount;
};

/** Why an amount cannot be loaded, or nothing. */
export const loadMistake = (amount: string, { minimum, balance = Infinity }: LoadLimits): string => {
  const value = parseFloat(amount);
  if (Number.isNaN(value)) return 'Please enter a valid amount';
  if (value <= 0) return 'Amount must be greater than 0';
  if (value < minimum) return `Amount must be at least $${minimum}`;
  if (value > balance) return `Amount cannot exceed your balance of $${formatCurrency(roundedDown(balance))}`;
  return '';
};
