import { randomUUID } from 'node:crypto';
import type { OnrampOrderRequest, PaymentOrder } from '@/agent/core/data/records/payments';
import { credit, mainWalletOf } from './ledger';
import { shareOfPerson, type Person } from './person';
import { tokenBySymbol } from './tokens';

/** What an order goes through; each look at it finds it a step further. */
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

/** The same key is the same order, however often it is sent. */
export const placeOrder = (person: Person, request: OnrampOrderRequest): PaymentOrder => {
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
  orders.list.unshift(order);
  orders.byKey.set(request.idempotencyKey, order);
  return order;
};

export const followOrder = (person: Person, id: string): PaymentOrder | undefined => {
  const order = ordersOf(person).list.find((each) => each.id === id);
  const place = ROAD.indexOf(order?.status ?? '');
  if (!order || place < 0 || place === ROAD.length - 1) return order;
  order.status = ROAD[place + 1]!;
  order.updatedAt = new Date().toISOString();
  const wallet = mainWalletOf(person);
  if (order.status === 'settled' && wallet) {
    credit(wallet, tokenBySymbol('USDC')!.tokenId, Number(order.cryptoAmount ?? 0));
  }
  return order;
};
