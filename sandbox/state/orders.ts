import { randomUUID } from 'node:crypto';
import type { OnrampOrderRequest, PaymentOrder } from '@/agent/core/data/records/payments';
import { credit, mainWalletOf } from './ledger';
import { allPeople } from './people';
import { partners } from './partners';
import { shareOfPerson, type Person } from './person';
import { tokenBySymbol } from './tokens';

/**
 * The states of an order: each read of it finds the next one. An order that is paid on a partner's page stays
 * in its state until the person has paid.
 */
const ROAD = ['initiated', 'awaiting_payment', 'processing', 'settled'];

interface Orders {
  list: PaymentOrder[];
  byKey: Map<string, PaymentOrder>;
}

export const ordersOf = shareOfPerson<Orders>((_person, given) => ({
  list: ((given.orders as Partial<PaymentOrder>[] | undefined) ?? []).map((order) => ({
    id: randomUUID(),
    direction: 'on_ramp',
    status: 'processing',
    partnerKey: 'owlpay',
    fiatAmount: '50',
    fiatCurrency: 'USD',
    createdAt: new Date().toISOString(),
    ...order,
  })),
  byKey: new Map(),
}));

/**
 * Places an order. With a known key it is the same order, however often it is sent. `fields` are those that the
 * partner sets.
 */
export const placeOrder = (
  person: Person,
  request: OnrampOrderRequest,
  fields: (order: PaymentOrder) => Partial<PaymentOrder> = () => ({}),
): PaymentOrder => {
  const orders = ordersOf(person);
  const earlier = orders.byKey.get(request.idempotencyKey);
  if (earlier) return earlier;
  const now = new Date().toISOString();
  const order: PaymentOrder = {
    id: randomUUID(),
    direction: 'on_ramp',
    status: ROAD[0]!,
    partnerKey: request.partnerKey,
    referenceCode: `QS${Date.now().toString(36).toUpperCase()}`,
    cryptoToken: 'USDC',
    cryptoAmount: request.cryptoAmount,
    cryptoChain: request.cryptoChain,
    fiatAmount: request.fiatAmount,
    fiatCurrency: request.fiatCurrency,
    createdAt: now,
    updatedAt: now,
  };
  Object.assign(order, fields(order));
  orders.list.unshift(order);
  orders.byKey.set(request.idempotencyKey, order);
  return order;
};

/** Changes an order. Its money arrives once, however often it is settled. */
export const changeOrder = (person: Person, order: PaymentOrder, fields: Partial<PaymentOrder>) => {
  const wasSettled = order.status === 'settled';
  Object.assign(order, { updatedAt: new Date().toISOString() }, fields);
  const wallet = mainWalletOf(person);
  if (order.status !== 'settled' || wasSettled || !wallet) return;
  credit(wallet, tokenBySymbol('USDC')!.tokenId, Number(order.cryptoAmount ?? 0));
};

const isWaitingForPerson = ({ status, redirectUrl, paymentInstructions }: PaymentOrder) =>
  status === 'awaiting_payment' && Boolean(redirectUrl ?? paymentInstructions?.interactiveUrl);

/** Whether the time to pay an order is over. */
const isOverdue = ({ status, paymentInstructions }: PaymentOrder) =>
  status === 'awaiting_payment' && Date.parse(paymentInstructions?.expiresAt ?? '') < Date.now();

export const followOrder = (person: Person, id: string): PaymentOrder | undefined => {
  const order = ordersOf(person).list.find((each) => each.id === id);
  if (order && isOverdue(order)) changeOrder(person, order, { status: 'expired' });
  const place = ROAD.indexOf(order?.status ?? '');
  const isUnderWay = place >= 0 && place < ROAD.length - 1;
  if (order && isUnderWay && !isWaitingForPerson(order)) {
    changeOrder(person, order, { status: ROAD[place + 1]! });
  }
  return order;
};

const ARRIVES_AFTER_MS = 10_000;

/** Brings the deposits to their end at which nobody has looked for some seconds. */
export const followDeposits = (person: Person) => {
  for (const { id, partnerKey = '', updatedAt = '' } of ordersOf(person).list) {
    const isDue = Date.now() - Date.parse(updatedAt) > ARRIVES_AFTER_MS;
    if (partners[partnerKey] && isDue) ROAD.forEach(() => followOrder(person, id));
  }
};

const PAGE_LIVES_MS = 24 * 3_600_000;

/** An order as its partner tells it now: its pay page is gone after a day. */
export const askPartner = (person: Person, id: string): PaymentOrder | undefined => {
  const order = followOrder(person, id);
  if (!order || Date.now() - Date.parse(order.createdAt) < PAGE_LIVES_MS) return order;
  return { ...order, redirectUrl: undefined, paymentInstructions: undefined };
};

/** Finds an order of any person, for the partner's pages. */
export const findOrder = (id: string) => {
  for (const person of allPeople()) {
    const order = ordersOf(person).list.find((each) => each.id === id);
    if (order) return { person, order };
  }
  return undefined;
};
