import { randomBytes } from 'node:crypto';
import { bookPartnerDeal } from './cryptoTransfers';
import { shareOfPerson, type Person } from './person';
import { walletOf } from './wallet';

/** Whether the partner sells USDT into a legacy wallet ("buy", for the person), or buys some from it. */
export type PartnerDeal = 'buy' | 'sell';

const customers = new Map<string, Person>();

/** The token by which the partner knows a person; it is in the link that the back end gives out. */
const tokenOf = shareOfPerson((person) => {
  const token = randomBytes(12).toString('hex');
  customers.set(token, person);
  return token;
});

export const partnerPageOf = (person: Person, deal: PartnerDeal) =>
  `/partner/wallet/${tokenOf(person)}/${deal}`;

export const customerBy = (token: string) => customers.get(token);

/** Buys or sells USDT for a person, or answers why it could not. */
export const dealWithPartner = (person: Person, kind: PartnerDeal, amount: number): string | undefined => {
  if (!(amount > 0)) return 'Enter an amount.';
  if (kind === 'sell' && amount > (walletOf(person).available.USDT ?? 0)) return 'You do not have as much.';
  bookPartnerDeal(person, 'Exchange partner', kind === 'buy' ? amount : -amount);
  return undefined;
};
