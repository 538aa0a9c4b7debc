/** A typeface whose letters are all of one width; Android knows no other name for one. */
export const monospace = 'monospace';
