/** The nearest amount with two decimals; a half goes up. */
const twoDecimals = (amount: number) => amount.toFixed(2);

export const calculatePercentage = (amount: number, most: number): number =>
  most > 0 ? Math.min((amount / most) * 100, 100) : 0;

/** Rounded down: all that there is may not become more than that. */
export const calculateAmountFromPercentage = (percent: number, most: number): string => {
  // 0.29 × 100 is 28.999999999999996.
  const hundredths = Number((most * percent).toPrecision(15));
  return twoDecimals(Math.floor(hundredths) / 100);
};

/** What is wrong with a crypto amount, in words. */
export const validateAmount = (amount: number, most: number): string | undefined => {
  if (!amount) return 'Please enter a valid amount';
  return amount > most ? 'Amount exceeds available balance' : undefined;
};

export interface UsdFigures {
  amount: string;
  /** The same amount in the user's own currency. */
  alternateAmount: string;
  /** The part of the balance that the amount takes, 0 to 100. */
  sliderValue: number;
}

export const NO_USD_FIGURES: UsdFigures = { amount: '', alternateAmount: '', sliderValue: 0 };

interface Wallet {
  maxAmount: number;
  /** How many units of the user's own currency one dollar is. */
  exchangeRate: number;
}

export const usdOfAmount = (text: string, { maxAmount, exchangeRate }: Wallet): UsdFigures => {
  const amount = parseFloat(text) || 0;
  return {
    amount: text,
    alternateAmount: amount ? twoDecimals(amount * exchangeRate) : '',
    sliderValue: calculatePercentage(amount, maxAmount),
  };
};

export const usdOfAlternate = (text: string, { maxAmount, exchangeRate }: Wallet): UsdFigures => {
  const value = parseFloat(text);
  if (!(value > 0)) return { amount: '', alternateAmount: text, sliderValue: 0 };
  const amount = twoDecimals(value / exchangeRate);
  return { amount, alternateAmount: text, sliderValue: calculatePercentage(Number(amount), maxAmount) };
};

export const usdOfPercentage = (percent: number, { maxAmount, exchangeRate }: Wallet): UsdFigures => {
  const amount = calculateAmountFromPercentage(percent, maxAmount);
  return {
    amount,
    alternateAmount: twoDecimals(Number(amount) * exchangeRate),
    sliderValue: percent,
  };
};
