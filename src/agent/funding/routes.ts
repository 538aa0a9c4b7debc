import type { RouteTable } from '@/core/navigation/types';
import { AgentCashDeposit } from './screens/AgentCashDeposit';
import type { YellowCardDepositParams } from './hooks/useYellowCardDeposit';
import { AgentDepositAccount } from './screens/AgentDepositAccount';
import { AgentSend } from './screens/AgentSend';
import { AgentWalletTransfer } from './screens/AgentWalletTransfer';
import { AgentYellowCardDeposit } from './screens/AgentYellowCardDeposit';

export type FundingRouteParams = {
  AgentSend: undefined;
  AgentDepositAccount: undefined;
  AgentWalletTransfer: { toAddress?: string } | undefined;
  AgentCashDeposit: { amount?: string; currency?: string } | undefined;
  AgentYellowCardDeposit: YellowCardDepositParams;
};

export const fundingScreens: RouteTable<FundingRouteParams> = {
  AgentSend: () => AgentSend,
  AgentDepositAccount: () => AgentDepositAccount,
  AgentWalletTransfer: () => AgentWalletTransfer,
  AgentCashDeposit: () => AgentCashDeposit,
  AgentYellowCardDeposit: () => AgentYellowCardDeposit,
};
