import {
  clearPendingCheckout,
  ownPendingCheckouts,
  savePendingCheckout,
} from '@/agent/core/data/pendingCheckoutStore';
import type { AgentCheckoutState, UsdcOrder } from '@/agent/core/data/records/agents';
import { agentsRepository } from '@/agent/core/data/repository';
import { serverWords } from '@/core/errors/errorPipeline';
import { statusOf } from '@/core/errors/failureFacts';

/** The orders that are paid in USDC. The device keeps them: their money may be on the way when the app is closed. */
export const usdcOrders = {
  keep: (userId: string, order: UsdcOrder) =>
    savePendingCheckout({
      checkoutId: order.start.checkoutId,
      currency: 'USDC',
      userId,
      usdcOrder: order,
    }),
  /** The orders of the person who is signed in, the latest first. */
  all: async (): Promise<UsdcOrder[]> =>
    (await ownPendingCheckouts()).flatMap(({ usdcOrder }) => usdcOrder ?? []),
  forget: ({ start }: UsdcOrder) => clearPendingCheckout(start.checkoutId),
  /** How an order stands at the server. One that the server itself does not know any more counts as failed. */
  readState: async (userId: string, { start }: UsdcOrder): Promise<AgentCheckoutState> => {
    try {
      return await agentsRepository.getAgentCheckoutStatus(userId, start.checkoutId);
    } catch (failure) {
      // A proxy may answer so too, but has no words about the order.
      if ([404, 410].includes(statusOf(failure)) && serverWords(failure)) return { status: 'failed' };
      throw failure;
    }
  },
};
