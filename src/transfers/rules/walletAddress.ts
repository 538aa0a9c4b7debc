import validator from 'multicoin-address-validator';

/** Codes with rules of their own; all others follow those of Ethereum. */
const OWN_RULES = ['BTC', 'AVAX', 'AVAXC', 'MATIC', 'XLM', 'SUSDC'];

export const validateWalletAddressStatus = (code: string | undefined, address: string | undefined): boolean =>
  !code || !address || validator.validate(address, code, { networkType: 'both' });

/** Whether an address may belong to a chain. An address that cannot be checked passes. */
export const validateWalletAddress = async (chain: string, address: string): Promise<boolean> => {
  try {
    const code = chain.toUpperCase();
    return validateWalletAddressStatus(OWN_RULES.includes(code) ? code : 'ETH', address);
  } catch {
    return true;
  }
};
