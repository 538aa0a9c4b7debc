import { Big } from 'big.js';
import { exact, floorTo, formatDecimals } from '@/agent/core/rules/numbers';

/** A smaller difference comes from adding binary numbers, and is no money. */
export const TOLERANCE = 1e-9;

/** Rounds up to whole cents. */
export const ceil2 = (value: number) => {
  const least = exact(value).minus(TOLERANCE);
  return least.lt(0) ? 0 : least.round(2, Big.roundUp).toNumber();
};

/** Rounds down to whole cents. */
export const floor2 = (value: number) => floorTo(value, 2);

/** A number with two decimals; a zero has no sign. */
export const fmt2 = (value: number) => formatDecimals(value || 0, 2).replace(/^-(?=0\.00$)/, '');
