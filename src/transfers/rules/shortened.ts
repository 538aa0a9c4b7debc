/** The ends of a long address or hash, enough to recognise it. */
export const shortened = (text: string) => `${text.slice(0, 6)}...${text.slice(-4)}`;
