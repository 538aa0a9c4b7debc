/*
 * Holds what a person has chosen so far and works out the figures anew on each render from that
 * choice, the loaded data and the rates. The setters for the choice go through `change`, which
 * clears the message and merges the new fields. A new method or place resets the token and the
 * amount, and a new token resets the amount.
 */
import { useState } from 'react';
import { tapFeedback } from '@/agent/core/components/wizard/tapFeedback';
import { useUsdRates } from '@/agent/core/data/hooks';
import { IS_PRODUCTION } from '@/core/config/appConfig';
import { useWithdraw } from '../data/useWithdraw';
import { cashWithdrawMax, type WithdrawMethod } from '../rules/methods';
import {
  amountOf,
  payoutCurrency,
  withdrawFigures,
  type PayoutPlace,
  type WithdrawChoice,
} from '../rules/withdrawWizard';

export const CASH_MAX = cashWithdrawMax(IS_PRODUCTION);

const NO_RATES = {};
const START: WithdrawChoice = { paySymbol: '', amount: '' };

/** The choices of a person on the way to a withdrawal, and the figures that follow from them. */
export const useWithdrawWizard = () => {
  const [choice, setChoice] = useState(START);
  const [message, setMessage] = useState<string>();
  const data = useWithdraw({ loadCoverage: choice.method === 'bank' });
  const rates = useUsdRates().data ?? NO_RATES;
  const figures = withdrawFigures(choice, { ...data, rates, cashMax: CASH_MAX });

  const change = (fields: Partial<WithdrawChoice>) => {
    setMessage(undefined);
    // Merges into the newest state, so two changes before a render both survive.
    setChoice((current) => ({ ...current, ...fields }));
  };
  /** Fixes the token as well: after another read, a different one could otherwise be the first that can pay. */
  const setAmount = (amount: string) => change({ amount, paySymbol: figures.token?.symbol ?? '' });

  return {
    choice,
    data,
    figures,
    message,
    setMessage,
    chooseMethod: (method: WithdrawMethod) => {
      // Choosing the current method again would otherwise wipe the token and the amount.
      if (method === choice.method || figures.blocked[method]) return;
      tapFeedback();
      change({ method, paySymbol: '', amount: '' });
    },
    choosePlace: (place: PayoutPlace) => {
      tapFeedback();
      const currency = payoutCurrency(data.coverage, place);
      change({ country: place.country, currency, paySymbol: '', amount: '' });
    },
    payWith: (symbol: string) => {
      // Compares with the token in effect, which `figures` can supply even while `paySymbol` is
      // empty.
      if (symbol === figures.token?.symbol) return;
      tapFeedback();
      change({ paySymbol: symbol, amount: '' });
    },
    setAmount,
    setUnits: (units: number) => {
      tapFeedback();
      setAmount(amountOf(units));
    },
  };
};

export type WithdrawWizard = ReturnType<typeof useWithdrawWizard>;
