import { useState } from 'react';
import { availableIn, getCurrencySubstring, isBalanceKnown } from '../rules/currencyLabel';
import {
  calculateAmountFromPercentage,
  calculatePercentage,
  NO_USD_FIGURES,
  usdOfAlternate,
  usdOfAmount,
  usdOfPercentage,
  validateAmount,
  type UsdFigures,
} from '../rules/sendForm';
import type { DashboardBalances } from '../rules/transferInput';
import { usdAmountError } from '../rules/transferValidators';

/** What there is of a currency. No amount is too much for a balance that is not known. */
const balanceIn = (dashboard: DashboardBalances | undefined, code: string) => {
  const isKnown = isBalanceKnown(dashboard, code);
  const maxAmount = availableIn(dashboard, code);
  return { isKnown, maxAmount, most: isKnown ? maxAmount : Infinity };
};

/** Takes the digits and the point of a text; one with two points changes nothing. */
const cleaned = (change: (amount: string) => void) => (text: string) => {
  const amount = text.replace(/[^\d.]/g, '');
  if (!/\..*\./.test(amount)) change(amount);
};

/** Dollars to a user: an amount that can be typed in two currencies or be slid to, and words about it. */
export const useSendUSDForm = (dashboard: DashboardBalances | undefined) => {
  const currency = dashboard?.alternate_currency;
  const [entered, setEntered] = useState({ figures: NO_USD_FIGURES, currency });
  const [note, setNote] = useState('');
  const [reference, setReference] = useState('');
  const { isKnown, maxAmount, most } = balanceIn(dashboard, 'USDT');
  const exchangeRate = Number(dashboard?.rate_alternate_currency_usd) || 1;
  const wallet = { maxAmount, exchangeRate };
  const setFigures = (figures: UsdFigures) => setEntered({ figures, currency });
  // The rate of the user's own currency may come or change after an amount was typed: its dollars hold.
  const figures =
    entered.currency === currency ? entered.figures : usdOfAmount(entered.figures.amount, wallet);
  // The balance, too, may change after an amount was typed.
  const error = entered.figures === NO_USD_FIGURES ? undefined : usdAmountError(Number(figures.amount), most);

  return {
    ...figures,
    error: error ?? '',
    note,
    reference,
    maxAmount,
    isBalanceKnown: isKnown,
    exchangeRate,
    setNote,
    setReference,
    handleAmountChange: cleaned((amount) => setFigures(usdOfAmount(amount, wallet))),
    handleAlternateChange: cleaned((amount) => setFigures(usdOfAlternate(amount, wallet))),
    handleSliderChange: (percent: number) => setFigures(usdOfPercentage(percent, wallet)),
    reset: () => {
      setFigures(NO_USD_FIGURES);
      setNote('');
      setReference('');
    },
  };
};

const NO_FIGURES = { amount: '', sliderValue: 0 };
const NOWHERE = { address: '', memo: '', memoOf: '' };

/** Crypto to an address or a user; the label names what is sent. */
export const useSendCryptoForm = (dashboard: DashboardBalances | undefined, currencyLabel: string) => {
  const [figures, setFigures] = useState(NO_FIGURES);
  const [destination, setDestination] = useState(NOWHERE);
  const { isKnown, maxAmount, most } = balanceIn(dashboard, getCurrencySubstring(currencyLabel));
  const errorOf = (amount: string) => validateAmount(parseFloat(amount), most) ?? '';

  return {
    ...figures,
    error: figures === NO_FIGURES ? '' : errorOf(figures.amount),
    address: destination.address,
    /** The memo goes only with the address that it was typed for: with another it could credit a stranger. */
    memo: destination.address === destination.memoOf ? destination.memo : '',
    maxAmount,
    isBalanceKnown: isKnown,
    setAddress: (address: string) => setDestination((current) => ({ ...current, address })),
    setMemo: (memo: string) =>
      setDestination(({ address }) => ({ address, memo: memo.trim(), memoOf: address })),
    handleAmountChange: cleaned((amount) => {
      const share = calculatePercentage(parseFloat(amount), maxAmount);
      setFigures({ amount, sliderValue: errorOf(amount) ? figures.sliderValue : share });
    }),
    handleSliderChange: (sliderValue: number) =>
      setFigures({ amount: calculateAmountFromPercentage(sliderValue, maxAmount), sliderValue }),
    reset: () => {
      setFigures(NO_FIGURES);
      setDestination(NOWHERE);
    },
  };
};
