/*
 * Maps each withdrawal route to a function that returns its screen, next to the parameters that
 * route takes.
 */
import type { RouteTable } from '@/core/navigation/types';
import { AgentWithdraw } from './screens/AgentWithdraw';
import { AgentWithdrawBank } from './screens/AgentWithdrawBank';
import { AgentWithdrawWallet } from './screens/AgentWithdrawWallet';
import { AgentFxRates } from './screens/AgentFxRates';
import { AgentSwap } from './screens/AgentSwap';

export type WithdrawRouteParams = {
  AgentWithdraw: undefined;
  AgentWithdrawWallet: { amount: string; tokenId: string; symbol: string };
  /**
   * Amounts travel as text, but `min` is a number. With a `sourceTokenId` the order converts from
   * that token; without one it names none.
   */
  AgentWithdrawBank: {
    amount: string;
    country: string;
    currency: string;
    min: number;
    sourceTokenId?: string;
    sourceLabel?: string;
  };
  /**
   * Can be opened with no parameters at all, so the screen must cope with undefined.
   */
  AgentSwap: { mode?: string } | undefined;
  AgentFxRates: undefined;
};

export const withdrawScreens: RouteTable<WithdrawRouteParams> = {
  AgentWithdraw: () => AgentWithdraw,
  AgentWithdrawWallet: () => AgentWithdrawWallet,
  AgentWithdrawBank: () => AgentWithdrawBank,
  AgentSwap: () => AgentSwap,
  AgentFxRates: () => AgentFxRates,
};
