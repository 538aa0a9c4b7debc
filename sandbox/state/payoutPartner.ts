import { randomUUID } from 'node:crypto';
import type { LinkedBankAccount, LinkedCard } from '@/agent/core/data/records/payments';
import { allPeople } from './people';
import { shareOfPerson } from './person';

export type PartnerCheck = 'identity' | 'terms';

interface PartnerAccount {
  /** Names the person to the partner's own pages. */
  token: string;
  /** What the partner wants done before it pays out. */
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

/** A person at the payout partner; `payout_checks`, `cards` and `banks` may set the start. */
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
