import {
  clearPendingCheckout,
  ownPendingCheckouts,
  savePendingCheckout,
} from '@/agent/core/data/pendingCheckoutStore';
import type { UsdcOrder } from '@/agent/core/data/records/agents';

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
};
