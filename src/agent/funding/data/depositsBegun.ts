import { createStore } from 'zustand';

/** Counts the deposits that wait for nothing but their payment, for the wizard that stays mounted behind them. */
export const depositsBegun = createStore(() => 0);

export const noteDeposit = () => depositsBegun.setState((count) => count + 1);
