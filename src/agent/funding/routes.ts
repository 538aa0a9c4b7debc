/*
 * Names the funding routes, the parameters each takes and the screen each opens. The type and the
 * table share their keys, so a new route needs an entry in both.
 */
import type { RouteTable } from '@/core/navigation/types';
import type { CashDepositParams } from './hooks/useCashDeposit';
import type { YellowCardDepositParams } from './hooks/useYellowCardDeposit';
import { AgentCashDeposit } from './screens/AgentCashDeposit';
import { AgentDepositAccount } from './screens/AgentDepositAccount';
import { AgentSend } from './screens/AgentSend';
import { AgentWalletTransfer } from './screens/AgentWalletTransfer';
import { AgentYellowCardDeposit } from './screens/AgentYellowCardDeposit';

export type FundingRouteParams = {
  AgentSend: undefined;
  AgentDepositAccount: undefined;
  AgentWalletTransfer: { toAddress?: string } | undefined;
  AgentCashDeposit: CashDepositParams | undefined;
  /**
   * Cannot be opened without parameters, since a country and a currency are required.
   */
  AgentYellowCardDeposit: YellowCardDepositParams;
};

/**
 * Each entry is a function that hands back the component itself, not a rendered element.
 */
export const fundingScreens: RouteTable<FundingRouteParams> = {
  AgentSend: () => AgentSend,
  AgentDepositAccount: () => AgentDepositAccount,
  AgentWalletTransfer: () => AgentWalletTransfer,
  AgentCashDeposit: () => AgentCashDeposit,
  AgentYellowCardDeposit: () => AgentYellowCardDeposit,
};
