import type { RouteTable } from '@/core/navigation/types';
import type { ChatUnavailableReason } from './rules/supportChat';
import { AgentApprovalDetail } from './screens/AgentApprovalDetail';
import { AgentApprovals } from './screens/AgentApprovals';
import { AgentSupport } from './screens/AgentSupport';
import { AgentSupportChat } from './screens/AgentSupportChat';
import { AgentSupportEmail } from './screens/AgentSupportEmail';
import { AgentVerification } from './screens/AgentVerification';
import { AgentVerificationDetails } from './screens/AgentVerificationDetails';

export type AgentProfileRouteParams = {
  AgentApprovals: undefined;
  AgentApprovalDetail: { id: string };
  AgentVerification: undefined;
  AgentVerificationDetails: undefined;
  AgentSupport: undefined;
  /** What was written before and could not be sent. */
  AgentSupportChat: { message?: string } | undefined;
  /** Why the form opens in place of the chat, and what was written there. */
  AgentSupportEmail: { reason?: ChatUnavailableReason; message?: string } | undefined;
};

export const agentProfileScreens: RouteTable<AgentProfileRouteParams> = {
  AgentApprovals: () => AgentApprovals,
  AgentApprovalDetail: () => AgentApprovalDetail,
  AgentVerification: () => AgentVerification,
  AgentVerificationDetails: () => AgentVerificationDetails,
  AgentSupport: () => AgentSupport,
  AgentSupportChat: () => AgentSupportChat,
  AgentSupportEmail: () => AgentSupportEmail,
};
