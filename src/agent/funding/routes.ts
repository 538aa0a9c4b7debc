import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import { AgentDepositAccount } from './screens/AgentDepositAccount';
import { AgentSend } from './screens/AgentSend';
import { AgentWalletTransfer } from './screens/AgentWalletTransfer';

export type FundingRouteParams = {
  AgentSend: undefined;
  AgentDepositAccount: undefined;
  AgentWalletTransfer: { toAddress?: string } | undefined;
  AgentCashDeposit: { amount?: string; currency?: string } | undefined;
  AgentYellowCardDeposit: { country: string; currency: string; amount?: string; checkout?: unknown };
};

export const fundingScreens: RouteTable<FundingRouteParams> = {
  AgentSend: () => AgentSend,
  AgentDepositAccount: () => AgentDepositAccount,
  AgentWalletTransfer: () => AgentWalletTransfer,
  AgentCashDeposit: () => UnbuiltScreen,
  AgentYellowCardDeposit: () => UnbuiltScreen,
};
