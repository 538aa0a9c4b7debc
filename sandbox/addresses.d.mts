/**
 * Gives TypeScript the types of addresses.mjs, which is plain JavaScript.
 */
export const MASTER_WALLET_ID: string;
export function addressesFor(port: number): Record<string, string>;
