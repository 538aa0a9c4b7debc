import { randomUUID } from 'node:crypto';
import type { AgentPurchase } from '@/agent/core/data/records/agents';
import { isWaitingAsGift } from './agentGifts';
import { priceOfName, typeOfName } from './agentNames';
import { ledgerOf, openWallet } from './ledger';
import { allPeople } from './people';
import { shareOfPerson, type Person } from './person';
import { addSpin } from './spins';

export interface Purchase extends AgentPurchase {
  vanityName: string;
  status: string;
  /** The id of the order that pays for the purchase, if a payment partner brings the money. */
  orderId?: string;
}

const purchaseOf = (fields: Partial<Purchase> & Pick<Purchase, 'vanityName'>): Purchase => ({
  checkoutId: randomUUID(),
  type: typeOfName(fields.vanityName),
  priceUsd: priceOfName(fields.vanityName),
  createdAt: new Date().toISOString(),
  status: 'pending',
  ...fields,
});

/** The agents that a person has bought or begun to buy, newest first. `purchases` may set their start. */
export const purchasesOf = shareOfPerson<Purchase[]>((_person, given) =>
  ((given.purchases as Purchase[] | undefined) ?? []).map(purchaseOf),
);

/**
 * Whether a name is taken: it is from the first checkout on, until that has failed. Purchases of `buyer` do not
 * count.
 */
export const isNameTaken = (name: string, buyer?: Person) =>
  isWaitingAsGift(name) ||
  allPeople().some(
    (person) =>
      (person !== buyer &&
        purchasesOf(person).some(({ vanityName, status }) => vanityName === name && status !== 'failed')) ||
      ledgerOf(person).wallets.some(({ agentName }) => agentName === name),
  );

export const beginPurchase = (person: Person, fields: Pick<Purchase, 'vanityName' | 'orderId'>): Purchase => {
  const purchase = purchaseOf(fields);
  purchasesOf(person).unshift(purchase);
  return purchase;
};

/**
 * Completes a purchase that is paid: its agent gets a wallet, and the person a free spin. A second call changes
 * nothing.
 */
export const completePurchase = (person: Person, purchase: Purchase) => {
  const { vanityName, type = 'custom' } = purchase;
  const { wallets } = ledgerOf(person);
  const owned = wallets.find(({ agentName }) => agentName === vanityName);
  if (purchase.status === 'completed' && owned) return owned;
  purchase.status = 'completed';
  const wallet = openWallet(person, {
    agentName: vanityName,
    agent: { status: 'claimed', type, isPremium: type === 'premium', claimedAt: new Date().toISOString() },
  });
  wallets.push(wallet);
  addSpin(person, { name: vanityName, tier: type === 'premium' ? 'premium' : 'custom' });
  return wallet;
};
