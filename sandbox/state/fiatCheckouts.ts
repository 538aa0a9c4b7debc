/*
 * Checks, starts and follows purchases of a name that are paid for in ordinary money. A request
 * first goes through the refusal checks, then an order is placed with the chosen partner and a
 * purchase is begun that keeps the order's id. Nothing runs in the background: a purchase catches
 * up with its order only when somebody asks for its state or for the list. The start does not
 * repeat the checks, so they have to come first.
 */
import { randomUUID } from 'node:crypto';
import type { AgentCheckoutState, FiatCheckoutRequest } from '@/agent/core/data/records/agents';
import type { OnrampOrderRequest, PaymentOrder } from '@/agent/core/data/records/payments';
import { paymentFor } from './agentRails';
import { kycStatusOf } from './depositAccount';
import { followOrder, ordersOf, placeOrder } from './orders';
import { partners } from './partners';
import { partnerAccountOf } from './payoutPartner';
import type { Person } from './person';
import { beginPurchase, completePurchase, isNameTaken, purchasesOf, type Purchase } from './purchases';
import { verificationRecordOf } from './verification';

interface Refusal {
  status: 409 | 422 | 428;
  body: { message?: string; code?: string; kycLink?: string; agreementLink?: string };
}

/** The partner that takes cards and bank accounts; each person has to agree to its terms once. */
const CARD_PARTNER = 'owlpay';

/**
 * Both the refusal check and the start build an order here, and each call draws a new idempotency
 * key, so the order that was checked and the one that is placed have different keys.
 */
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

const cardPartnerRefusal = (
  person: Person,
  { railCode = '', linkedCardId, linkedBankAccountId }: FiatCheckoutRequest,
  pageOf: (name: string) => string,
): Refusal | undefined => {
  const { checks, cards, banks } = partnerAccountOf(person);
  // The terms come before identity and linked accounts, so a person who lacks several things is
  // told of one at a time.
  if (checks.has('terms')) {
    return { status: 428, body: { code: 'AGREEMENT_REQUIRED', agreementLink: pageOf('terms') } };
  }
  if (kycStatusOf(person).state !== 'verified') return { status: 428, body: { code: 'KYC_REQUIRED' } };
  // The rail code decides what must be linked: one containing CARD needs a known card, one
  // containing PULL a known bank account. A code with neither, or no code, passes.
  const isLinked =
    (!railCode.includes('CARD') || cards.some(({ uuid }) => uuid === linkedCardId)) &&
    (!railCode.includes('PULL') || banks.some(({ id }) => id === linkedBankAccountId));
  return isLinked ? undefined : { status: 422, body: { message: 'This account is not linked' } };
};

/** Why a checkout cannot begin; nothing when it can. `pageOf` gives the partner's pages for this person. */
export const fiatRefusal = (
  person: Person,
  request: FiatCheckoutRequest,
  pageOf: (name: string) => string,
): Refusal | undefined => {
  if (verificationRecordOf(person).status === 'rejected') {
    return { status: 428, body: { code: 'KYC_REQUIRED' } };
  }
  if (isNameTaken(request.vanityName)) return { status: 409, body: {} };
  // The card partner has its own checks and never reaches the lookup in `partners`, where a
  // missing key means an unknown partner.
  if (request.partnerKey === CARD_PARTNER) return cardPartnerRefusal(person, request, pageOf);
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
  // The order is placed before the purchase begins, because the purchase stores its id. The `!`
  // relies on `fiatRefusal` having turned unknown partners away.
  const order = placeOrder(person, asked, (placed) =>
    request.partnerKey === CARD_PARTNER
      ? paymentFor(request, placed, pageOf(placed.id))
      : partners[request.partnerKey]!.accept(asked, placed, pageOf(placed.id)),
  );
  const { vanityName } = request;
  const { checkoutId } = beginPurchase(person, { vanityName, orderId: order.id });
  const { redirectUrl, paymentInstructions, referenceCode: externalRef } = order;
  return {
    checkoutId,
    vanityName,
    status: 'awaiting_payment',
    amountLocal: request.fiatAmount,
    order: { redirectUrl, paymentInstructions, externalRef },
  };
};

/** How long a bank transfer takes. */
const TRANSFER_MS = 60_000;

/**
 * An unpaid card partner order with payment instructions counts as under way for its first 60
 * seconds: at 59 seconds `follow` leaves it alone, at 60 it calls `followOrder`.
 */
const isOnItsWay = ({ partnerKey, paymentInstructions, status, createdAt }: PaymentOrder) =>
  partnerKey === CARD_PARTNER &&
  paymentInstructions !== undefined &&
  ['initiated', 'awaiting_payment'].includes(status) &&
  Date.now() - Date.parse(createdAt) < TRANSFER_MS;

const UNPAID = ['failed', 'cancelled', 'expired'];

/** Brings a purchase up to date with the order that pays for it. */
const follow = (person: Person, purchase: Purchase): AgentCheckoutState => {
  const { vanityName, orderId } = purchase;
  const placed = ordersOf(person).list.find(({ id }) => id === orderId);
  const order = placed && !isOnItsWay(placed) ? followOrder(person, placed.id) : placed;
  // A completed purchase stays completed whatever its order says later. `completePurchase` runs
  // again on each look, as the address comes from it.
  if (order?.status === 'settled' || purchase.status === 'completed') {
    const { address } = completePurchase(person, purchase);
    return { status: 'completed', vanityName, walletAddress: address };
  }
  if (order && UNPAID.includes(order.status)) {
    purchase.status = 'failed';
    return { status: 'failed', vanityName, lastError: 'The bank declined the payment.' };
  }
  // "paid" is only answered, not stored on the purchase. Without an order, the purchase's own
  // status is the answer.
  return { status: order?.status === 'processing' ? 'paid' : purchase.status, vanityName };
};

export const checkoutStateOf = (person: Person, id: string): AgentCheckoutState | undefined => {
  const purchase = purchasesOf(person).find(({ checkoutId }) => checkoutId === id);
  return purchase && follow(person, purchase);
};

/** The purchases of a person, brought up to date with their payments. */
export const followedPurchases = (person: Person): Purchase[] => {
  const purchases = purchasesOf(person);
  // The answer of `follow` is dropped; what counts here is what it changes on the purchase itself,
  // such as the failed status. Purchases without an order stay untouched.
  for (const purchase of purchases) if (purchase.orderId) follow(person, purchase);
  return purchases;
};
