import { getCurrencySubstring } from './currencyLabel';
import type { TransferErrorCode, TransferInput } from './transferInput';
import { validateWalletAddress } from './walletAddress';

/** Resolves to what is wrong with a send, or to nothing. A validator never throws. */
export type TransferValidator = (input: TransferInput) => Promise<TransferErrorCode | undefined>;

/** Runs validators one after the other, up to the first that finds a mistake. */
export const composeValidators =
  (...validators: TransferValidator[]): TransferValidator =>
  async (input) => {
    for (const validate of validators) {
      const code = await validate(input);
      if (code) return code;
    }
    return undefined;
  };

/** The fee of a dollar send comes on top of its amount. */
export const withUSDFee = (amount: number) => amount * 1.0199;

type AmountError = Extract<TransferErrorCode, 'INVALID_AMOUNT' | 'INSUFFICIENT_BALANCE'>;

const amountError = (amount: number, total: number, most: number): AmountError | undefined => {
  if (!(amount > 0)) return 'INVALID_AMOUNT';
  return total > most ? 'INSUFFICIENT_BALANCE' : undefined;
};

export const usdAmountError = (amount: number, most: number) => amountError(amount, withUSDFee(amount), most);

export const validateAmount =
  (): TransferValidator =>
  async ({ form }) => {
    const amount = parseFloat(form.amount);
    return amountError(amount, amount, form.maxAmount);
  };

export const validateUSDAmountWithFee =
  (): TransferValidator =>
  async ({ form }) =>
    usdAmountError(parseFloat(form.amount), form.maxAmount);

export const validateRecipient =
  (): TransferValidator =>
  async ({ meta }) =>
    meta.destinationId?.value ? undefined : 'NO_RECIPIENT';

/** Refuses a send to the very wallet that pays. It is for wallets that a person has beside their own. */
export const validateNotSelf =
  (): TransferValidator =>
  async ({ meta, dashboard }) =>
    String(dashboard?.wallet_id) === meta.destinationId?.id ? 'SELF_SEND' : undefined;

export const validateAddress =
  (): TransferValidator =>
  async ({ form }) => {
    if (!form.address) return 'NO_ADDRESS';
    const isValid = await validateWalletAddress(getCurrencySubstring(form.currency), form.address);
    return isValid ? undefined : 'INVALID_ADDRESS';
  };
