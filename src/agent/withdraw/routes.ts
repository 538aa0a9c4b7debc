import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import { AgentWithdrawBank } from './screens/AgentWithdrawBank';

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
  AgentWithdrawBank: () => AgentWithdrawBank,
  AgentSwap: () => UnbuiltScreen,
  AgentFxRates: () => UnbuiltScreen,
};
