/**
 * Names a typeface for browsers whose letters share one width.
 */
export const monospace = 'Courier';
