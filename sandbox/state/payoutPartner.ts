import { randomUUID } from 'node:crypto';
import type { LinkedBankAccount, LinkedCard } from '@/agent/core/data/records/payments';
import { allPeople } from './people';
import { shareOfPerson } from './person';

export type PartnerCheck = 'identity' | 'terms';

interface PartnerAccount {
  /** The token by which the partner's pages know the person. */
  token: string;
  /** What the person still has to do on the partner's pages before it pays out. */
  checks: Set<PartnerCheck>;
  cards: LinkedCard[];
  banks: LinkedBankAccount[];
}

export const newCard = (fields: Partial<LinkedCard> = {}): LinkedCard => ({
  uuid: randomUUID(),
  last4_digits: '4242',
  card_company: 'Visa',
  pull_enabled: true,
  enabled: true,
  restricted: false,
  ...fields,
});

export const newBank = (fields: Partial<LinkedBankAccount> = {}): LinkedBankAccount => ({
  id: randomUUID(),
  name: 'Everyday checking',
  mask: '6789',
  connection: { institution_name: 'Lakeside National Bank' },
  ...fields,
});

/** A person's account at the payout partner; `payout_checks`, `cards` and `banks` may set the start. */
export const partnerAccountOf = shareOfPerson<PartnerAccount>((_person, given) => ({
  token: randomUUID(),
  checks: new Set((given.payout_checks as PartnerCheck[] | undefined) ?? []),
  cards: ((given.cards as Partial<LinkedCard>[] | undefined) ?? []).map(newCard),
  banks: ((given.banks as Partial<LinkedBankAccount>[] | undefined) ?? []).map(newBank),
}));

export const partnerAccountBy = (token: string) =>
  allPeople()
    .map(partnerAccountOf)
    .find((account) => account.token === token);
