import type { OnrampOrderRequest, PaymentOrder } from '@/agent/core/data/records/payments';
import { yellowCard } from './yellowCard';

interface Partner {
  /** Why it refuses an order, if it does. */
  refusal?: (request: OnrampOrderRequest) => string | undefined;
  /** What it makes of an order; `page` is where it can be paid. */
  accept: (request: OnrampOrderRequest, order: PaymentOrder, page: string) => Partial<PaymentOrder>;
}

/** The companies that bring money in, each with its own way of being paid. */
export const partners: Record<string, Partner | undefined> = {
  moneygram: {
    accept: (_request, _order, page) => ({ paymentInstructions: { interactiveUrl: page } }),
  },
  yellowcard: yellowCard,
};
