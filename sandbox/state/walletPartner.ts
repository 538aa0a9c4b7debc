import { randomBytes } from 'node:crypto';
import { bookPartnerDeal } from './cryptoTransfers';
import { shareOfPerson, type Person } from './person';
import { walletOf } from './wallet';

/** A partner sells USDT into a legacy wallet, or buys it from there. */
export type PartnerDeal = 'buy' | 'sell';

const customers = new Map<string, Person>();

/** The partner knows a person by the link that the back end gave out. */
const tokenOf = shareOfPerson((person) => {
  const token = randomBytes(12).toString('hex');
  customers.set(token, person);
  return token;
});

export const partnerPageOf = (person: Person, deal: PartnerDeal) =>
  `/partner/wallet/${tokenOf(person)}/${deal}`;

export const customerBy = (token: string) => customers.get(token);

/** Answers why it cannot be done, if so. */
export const dealWithPartner = (person: Person, kind: PartnerDeal, amount: number): string | undefined => {
  if (!(amount > 0)) return 'Enter an amount.';
  if (kind === 'sell' && amount > (walletOf(person).available.USDT ?? 0)) return 'You do not have as much.';
  bookPartnerDeal(person, 'Exchange partner', kind === 'buy' ? amount : -amount);
  return undefined;
};
