import { Big } from 'big.js';
import { exact, floorTo, formatDecimals } from '@/agent/core/rules/numbers';

/** Differences up to this one come from adding binary numbers, not from anybody's money. */
export const TOLERANCE = 1e-9;

/** Up to whole cents. */
export const ceil2 = (value: number) => {
  const least = exact(value).minus(TOLERANCE);
  return least.lt(0) ? 0 : least.round(2, Big.roundUp).toNumber();
};

/** Down to whole cents. */
export const floor2 = (value: number) => floorTo(value, 2);

/** With two decimals; a zero has no sign. */
export const fmt2 = (value: number) => formatDecimals(value || 0, 2).replace(/^-(?=0\.00$)/, '');
