import { randomUUID } from 'node:crypto';
import type { FiatCheckoutRequest } from '@/agent/core/data/records/agents';
import type { OnrampOrderRequest } from '@/agent/core/data/records/payments';
import { placeOrder } from './orders';
import { partners } from './partners';
import type { Person } from './person';
import { beginPurchase, isNameTaken } from './purchases';
import { verificationRecordOf } from './verification';

interface Refusal {
  status: 409 | 422 | 428;
  body: { message?: string; code?: string; kycLink?: string };
}

const orderFor = (person: Person, request: FiatCheckoutRequest): OnrampOrderRequest => ({
  userId: String(person.id),
  partnerKey: request.partnerKey,
  destinationWalletAddress: '',
  fiatCurrency: request.fiatCurrency,
  fiatAmount: request.fiatAmount,
  cryptoToken: 'USDC',
  cryptoChain: 'hedera',
  idempotencyKey: randomUUID(),
  partnerMetadata: request.partnerMetadata,
});

/** Why a checkout cannot begin, if it cannot. */
export const fiatRefusal = (person: Person, request: FiatCheckoutRequest): Refusal | undefined => {
  if (verificationRecordOf(person).status === 'rejected') {
    return { status: 428, body: { code: 'KYC_REQUIRED' } };
  }
  if (isNameTaken(request.vanityName)) return { status: 409, body: {} };
  const partner = partners[request.partnerKey];
  const message = partner ? partner.refusal?.(orderFor(person, request)) : 'Unknown partner';
  return message ? { status: 422, body: { message } } : undefined;
};

export const startFiatCheckout = (
  person: Person,
  request: FiatCheckoutRequest,
  pageOf: (id: string) => string,
) => {
  const asked = orderFor(person, request);
  const order = placeOrder(person, asked, (placed) =>
    partners[request.partnerKey]!.accept(asked, placed, pageOf(placed.id)),
  );
  const { vanityName } = request;
  const { checkoutId } = beginPurchase(person, { vanityName, orderId: order.id });
  return {
    checkoutId,
    vanityName,
    status: 'awaiting_payment',
    amountLocal: request.fiatAmount,
    order: { redirectUrl: order.redirectUrl, paymentInstructions: order.paymentInstructions },
  };
};
