const LONGEST = 14;

/** The ends of a long address, enough to recognise it. */
export const shortAddress = (address: string) =>
  address.length > LONGEST ? `${address.slice(0, 6)}…${address.slice(-4)}` : address;
