import type { Amount, Id } from '@/core/data/read';
import * as read from '@/core/data/read';

/** What is sent to the server for a new invite. */
export interface NewInvite {
  name: string;
  email: string;
  message: string;
  /** Whether the links in the e-mail carry the sender's referral code. */
  include_referral_link: boolean;
}

/** An invite that was sent by e-mail. */
export interface EmailInvite extends Partial<NewInvite> {
  id?: Id;
  /** The date in the server's own words, like the state. */
  invited_at?: string;
  status?: string;
}

export const readEmailInvite = read.record<EmailInvite>({
  id: read.id,
  name: read.text,
  email: read.text,
  message: read.text,
  include_referral_link: read.flag,
  invited_at: read.text,
  status: read.text,
});

/** Somebody in the network of a person whom the user referred. */
export interface DownlineEntry {
  id?: Id;
  /** The person's name. */
  downline?: string;
  created_at?: string;
  /** What the user gets for this person. */
  amount?: string;
  status?: string;
}

export interface DownlineGroup {
  /** 1 for those whom the referred person referred, 2 for those whom they referred in turn. */
  depth?: number;
  downline: DownlineEntry[];
}

/** Somebody whom the user referred, with that person's own network. */
export interface CardReferralActivity {
  id?: Id;
  referee?: string;
  status?: string;
  sign_up_date?: string;
  is_funded?: boolean;
  card_applied?: boolean;
  card_activated?: boolean;
  /** An amount of money as text, with or without its sign. */
  reward?: string;
  downlines: DownlineGroup[];
}

const readEntry = read.record<DownlineEntry>({
  id: read.id,
  downline: read.text,
  created_at: read.time,
  amount: read.text,
  status: read.text,
});

const readGroup = read.record<DownlineGroup>({ depth: read.number, downline: read.list(readEntry) });

export const readCardReferral = read.record<CardReferralActivity>({
  id: read.id,
  referee: read.text,
  status: read.text,
  sign_up_date: read.time,
  is_funded: read.flag,
  card_applied: read.flag,
  card_activated: read.flag,
  reward: read.text,
  downlines: read.list(readGroup),
});

export interface CardReferralPage {
  referrals: CardReferralActivity[];
  /** The number of entries on all pages together. */
  total_count: number;
}

/** A store that the user referred; all is shown as the server sent it. */
export interface StoreReferral {
  store_name?: string;
  reward?: string;
  status?: string;
  sign_up_date?: string;
}

export const readStoreReferral = read.record<StoreReferral>({
  store_name: read.text,
  reward: read.text,
  status: read.text,
  sign_up_date: read.text,
});

export interface ReferralAmount {
  amount?: string;
}

export const readReferralAmount = read.record<ReferralAmount>({ amount: read.text });

/** One figure, as the server writes it; null where there is none. */
export const readFigure = (answer: unknown): Amount | null => {
  if (!read.isGiven(answer)) return null;
  read.assertNoPage(answer);
  if (typeof answer !== 'number' && typeof answer !== 'string') throw read.noAnswer();
  return answer;
};
