/**
 * Drops whatever is not one of 0 to 9: '+1 (20)' gives '120'.
 */
export const digitsOf = (text: string) => text.replace(/\D/g, '');
