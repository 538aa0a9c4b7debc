import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';

export type AgentProfileRouteParams = {
  AgentApprovals: undefined;
  AgentApprovalDetail: { id: string };
  AgentVerification: undefined;
  AgentVerificationDetails: undefined;
  AgentSupport: undefined;
  AgentSupportChat: undefined;
  AgentSupportEmail: { reason?: string } | undefined;
};

export const agentProfileScreens: RouteTable<AgentProfileRouteParams> = {
  AgentApprovals: () => UnbuiltScreen,
  AgentApprovalDetail: () => UnbuiltScreen,
  AgentVerification: () => UnbuiltScreen,
  AgentVerificationDetails: () => UnbuiltScreen,
  AgentSupport: () => UnbuiltScreen,
  AgentSupportChat: () => UnbuiltScreen,
  AgentSupportEmail: () => UnbuiltScreen,
};
