import { formatDecimals } from '@/agent/core/rules/numbers';

/** So small a difference comes from sums of binary numbers, not from anybody's money. */
export const TOLERANCE = 1e-9;

/** Up to whole cents. */
export const ceil2 = (value: number) => Math.ceil(value * 100 - TOLERANCE) / 100;

/** Down to whole cents. */
export const floor2 = (value: number) => Math.floor(value * 100 + TOLERANCE) / 100;

/** With two decimals; a zero has no sign. */
export const fmt2 = (value: number) => formatDecimals(value || 0, 2).replace(/^-(?=0\.00$)/, '');
