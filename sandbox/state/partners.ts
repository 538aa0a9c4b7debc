import type { OnrampOrderRequest, PaymentOrder } from '@/agent/core/data/records/payments';
import { yellowCard } from './yellowCard';

interface Partner {
  /** Why the partner refuses an order; nothing when it takes it. */
  refusal?: (request: OnrampOrderRequest) => string | undefined;
  /** The fields that the partner sets when it takes an order; `page` is the address of its pay page. */
  accept: (request: OnrampOrderRequest, order: PaymentOrder, page: string) => Partial<PaymentOrder>;
}

/** The companies that bring money in, each with its own way of being paid. */
export const partners: Record<string, Partner | undefined> = {
  moneygram: {
    accept: (_request, _order, page) => ({ paymentInstructions: { interactiveUrl: page } }),
  },
  yellowcard: yellowCard,
};
