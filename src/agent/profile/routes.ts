import type { RouteTable } from '@/core/navigation/types';
import { UnbuiltScreen } from '@/ui/UnbuiltScreen';
import type { ChatUnavailableReason } from './rules/supportChat';
import { AgentSupport } from './screens/AgentSupport';
import { AgentSupportChat } from './screens/AgentSupportChat';
import { AgentSupportEmail } from './screens/AgentSupportEmail';

export type AgentProfileRouteParams = {
  AgentApprovals: undefined;
  AgentApprovalDetail: { id: string };
  AgentVerification: undefined;
  AgentVerificationDetails: undefined;
  AgentSupport: undefined;
  AgentSupportChat: undefined;
  AgentSupportEmail: { reason?: ChatUnavailableReason } | undefined;
};

export const agentProfileScreens: RouteTable<AgentProfileRouteParams> = {
  AgentApprovals: () => UnbuiltScreen,
  AgentApprovalDetail: () => UnbuiltScreen,
  AgentVerification: () => UnbuiltScreen,
  AgentVerificationDetails: () => UnbuiltScreen,
  AgentSupport: () => AgentSupport,
  AgentSupportChat: () => AgentSupportChat,
  AgentSupportEmail: () => AgentSupportEmail,
};
