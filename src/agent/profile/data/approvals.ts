import { agentsMcpClient } from '@/agent/core/data/clients';
import type { OtpChallenge, OtpConfirmation } from '@/agent/core/data/records/transfers';
import { challengeIn } from '@/agent/core/data/repository/frame';
import * as read from '@/core/data/read';
import { assertSetOut } from '@/core/flow/settling';
import { carriedOut } from '@/core/http/carriedOut';
import { path } from '@/core/http/path';

export type ApprovalStatus = 'pending' | 'approved' | 'executed' | 'rejected' | 'failed' | 'expired';

/** A payment that an agent has asked to make. */
export interface ApprovalRequest {
  id: string;
  /** Undefined for a status that the app does not know. */
  status?: ApprovalStatus;
  /** Undefined where it cannot be read. */
  amount?: read.Amount;
  tokenSymbol?: string;
  /** Stands in for a missing `tokenSymbol`. */
  currency?: string;
  recipientEmail?: string;
  /** The recipient's wallet. */
  recipient?: string;
  transactionType?: string;
  /** The agent's own reason for the payment. */
  reason?: string;
  /** Why the payment was held. */
  heldReason?: string;
  createdAt?: string;
  expiresAt?: string;
}

const readApproval = read.record<ApprovalRequest>({
  id: read.requiredText,
  status: read.oneOf('pending', 'approved', 'executed', 'rejected', 'failed', 'expired'),
  amount: read.amount,
  tokenSymbol: read.text,
  currency: read.text,
  recipientEmail: read.text,
  recipient: read.text,
  transactionType: read.text,
  reason: read.text,
  heldReason: read.text,
  createdAt: read.time,
  expiresAt: read.time,
});

const ownedBy = (uid: string) => ({ params: { ownerUserExtId: uid } });

/**
 * The service that holds payments of agents until their owner has answered. Its failures are thrown as they
 * come.
 */
export const approvalsApi = {
  async list(uid: string): Promise<ApprovalRequest[]> {
    const answer = await carriedOut(agentsMcpClient.get('/approvals', ownedBy(uid)));
    const requests = read.isRow(answer) ? answer.approvals : undefined;
    return read
      .list(readApproval)(requests)
      .filter(({ id }) => id);
  },

  async get(id: string, uid: string): Promise<ApprovalRequest> {
    return read.answered(await agentsMcpClient.get(path`/approvals/${id}`, ownedBy(uid)), readApproval, 'id');
  },

  /** Asks for a code, which the owner gets by e-mail. */
  async requestCode(id: string, uid: string): Promise<OtpChallenge> {
    const body = { ownerUserExtId: uid };
    return challengeIn(await agentsMcpClient.post(path`/approvals/${id}/confirmation`, body));
  },

  async approve(id: string, uid: string, { otpCode, transactionRef }: OtpConfirmation): Promise<void> {
    const body = { ownerUserExtId: uid, otpCode, transactionRef };
    assertSetOut(await agentsMcpClient.post(path`/approvals/${id}/approve`, body));
  },

  async reject(id: string, uid: string): Promise<void> {
    await carriedOut(agentsMcpClient.post(path`/approvals/${id}/reject`, { ownerUserExtId: uid }));
  },
};
