/*
 * Ties the names of the agent profile's screens to the parameters they take and to the components
 * that show them. The parameter type is handed to the table's type, so the two are kept side by
 * side and a new screen needs an entry in both. Each table entry is a function that returns its
 * component.
 */
import type { RouteTable } from '@/core/navigation/types';
import type { AttachmentUpload } from './hooks/useAttachments';
import type { ChatUnavailableReason } from './rules/supportChat';
import { AgentApprovalDetail } from './screens/AgentApprovalDetail';
import { AgentApprovals } from './screens/AgentApprovals';
import { AgentSupport } from './screens/AgentSupport';
import { AgentSupportChat } from './screens/AgentSupportChat';
import { AgentSupportEmail } from './screens/AgentSupportEmail';
import { AgentVerification } from './screens/AgentVerification';
import { AgentVerificationDetails } from './screens/AgentVerificationDetails';

/**
 * `AgentApprovalDetail` alone cannot be opened without parameters. The two support screens also
 * accept `undefined`, so they open empty from a plain link or with a carried-over message, as
 * `writeAgain` does.
 */
export type AgentProfileRouteParams = {
  AgentApprovals: undefined;
  AgentApprovalDetail: { id: string };
  AgentVerification: undefined;
  AgentVerificationDetails: undefined;
  AgentSupport: undefined;
  /** What was written before and could not be sent. */
  AgentSupportChat: { message?: string; files?: AttachmentUpload[] } | undefined;
  /** Why the form opens in place of the chat, and what was written before. */
  AgentSupportEmail:
    | { reason?: ChatUnavailableReason; message?: string; files?: AttachmentUpload[]; email?: string }
    | undefined;
};

/**
 * The keys are the names used to navigate: `writeAgain` pushes 'AgentSupportChat' or
 * 'AgentSupportEmail' as a string.
 */
export const agentProfileScreens: RouteTable<AgentProfileRouteParams> = {
  AgentApprovals: () => AgentApprovals,
  AgentApprovalDetail: () => AgentApprovalDetail,
  AgentVerification: () => AgentVerification,
  AgentVerificationDetails: () => AgentVerificationDetails,
  AgentSupport: () => AgentSupport,
  AgentSupportChat: () => AgentSupportChat,
  AgentSupportEmail: () => AgentSupportEmail,
};
