import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

export type FundingRouteParams = {
  AgentSend: undefined;
  AgentDepositAccount: undefined;
  AgentWalletTransfer: { toAddress?: string } | undefined;
  AgentCashDeposit: { amount?: string; currency?: string } | undefined;
  AgentYellowCardDeposit: { country: string; currency: string; amount?: string; checkout?: unknown };
};

export const fundingScreens: RouteTable<FundingRouteParams> = {
  AgentSend: () => UnbuiltScreen,
  AgentDepositAccount: () => UnbuiltScreen,
  AgentWalletTransfer: () => UnbuiltScreen,
  AgentCashDeposit: () => UnbuiltScreen,
  AgentYellowCardDeposit: () => UnbuiltScreen,
};
