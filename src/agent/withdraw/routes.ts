import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import { AgentFxRates } from './screens/AgentFxRates';
import { AgentSwap } from './screens/AgentSwap';

export type WithdrawRouteParams = {
  AgentWithdraw: undefined;
  AgentWithdrawWallet: { amount: string; tokenId: string; symbol: string };
  AgentWithdrawBank: {
    amount: string;
    country: string;
    currency: string;
    min: number;
    sourceTokenId?: string;
    sourceLabel?: string;
  };
  AgentSwap: { mode?: string } | undefined;
  AgentFxRates: undefined;
};

export const withdrawScreens: RouteTable<WithdrawRouteParams> = {
  AgentWithdraw: () => UnbuiltScreen,
  AgentWithdrawWallet: () => UnbuiltScreen,
  AgentWithdrawBank: () => UnbuiltScreen,
  AgentSwap: () => AgentSwap,
  AgentFxRates: () => AgentFxRates,
};
