import type { AgentCheckoutState } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { noAnswer } from '@/core/data/read';
import { serverWords } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';
import type { Outcome } from '@/core/flow/settling';
import { purchaseOutcome } from '../rules/checkoutChoice';

export interface OrderState {
  answer: AgentCheckoutState;
  outcome: Outcome;
}

/** How an order stands at the server. One that the server itself does not know any more counts as failed. */
export const readOrderState = async (userId: string, checkoutId: string): Promise<OrderState> => {
  const answer = await agentsRepository
    .getAgentCheckoutStatus(userId, checkoutId)
    .catch((failure: unknown): AgentCheckoutState => {
      // A proxy may answer so too, but has no words about the order.
      if ([404, 410].includes(statusOf(failure)) && serverWords(failure)) return { status: 'failed' };
      throw failure;
    });
  // A name alone does not say that it is paid for.
  const outcome = answer.status && purchaseOutcome(answer);
  if (!outcome) throw noAnswer();
  return { answer, outcome };
};
