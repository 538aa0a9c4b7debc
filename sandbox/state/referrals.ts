import type {
  CardReferralActivity,
  CardReferralPage,
  DownlineEntry,
  ReferralAmount,
  StoreReferral,
} from '@/referrals/data/referralRecords';
import { nameAt } from './names';
import { shareOfPerson, type Person } from './person';
import { daysAgo } from './times';

interface Referrals {
  people: CardReferralActivity[];
  stores: StoreReferral[];
}

const PAGE_SIZE = 20;
const DAY_MS = 86_400_000;
const RECENT_DAYS = 30;
/**
 * The rewards in dollars: for a person whom the user referred, for those referred in turn, and for the level
 * after that.
 */
const REWARDS = [10, 10, 5];

const STORES = [
  'Volta Books',
  'Harbour Coffee Roasters & Bakery',
  'Mensah Phones',
  'Green Basket',
  'Studio Kente',
];
/**
 * The states of a reward. "processing" is earned and waits for the next payment, so it is the part that is due.
 */
const STATES = ['pending', 'processing', 'paid', 'expired', 'paid'];

/** The number of the first person in the networks; those before were referred directly. */
const FIRST_IN_NETWORK = 120;

const pick = (list: string[], place: number) => list[place % list.length]!;

const entry = (id: number, level: number, days: number, status = 'paid'): DownlineEntry => ({
  id,
  downline: nameAt(id),
  created_at: daysAgo(days),
  amount: REWARDS[level]!.toFixed(1),
  status,
});

/** A referred person. Those whose reward was paid have brought others, two levels deep. */
const referral = (place: number): CardReferralActivity => {
  const id = FIRST_IN_NETWORK + 3 * place;
  const status = pick(STATES, place);
  const days = 6 * place + 9;
  return {
    id: place + 1,
    referee: nameAt(place),
    status,
    sign_up_date: daysAgo(days),
    is_funded: status !== 'expired',
    card_applied: status !== 'expired',
    card_activated: ['paid', 'processing'].includes(status),
    reward: `$${REWARDS[0]!.toFixed(2)}`,
    downlines:
      status === 'paid'
        ? [
            { depth: 1, downline: [entry(id, 1, days - 4), entry(id + 1, 1, days - 7, 'pending')] },
            { depth: 2, downline: [entry(id + 2, 2, days - 8)] },
          ]
        : [],
  };
};

const store = (place: number): StoreReferral => ({
  store_name: pick(STORES, place),
  reward: '$10.00',
  status: pick(['pending', 'paid', 'declined'], place),
  sign_up_date: daysAgo(9 * place + 3).slice(0, 10),
});

const listOf = <Item>(given: unknown, make: (place: number) => Item): Item[] =>
  Array.isArray(given) ? given : Array.from({ length: Number(given ?? 0) }, (_, place) => make(place));

/**
 * The people and stores that a person has referred in legacy mode. `card_referrals` and `store_referrals` may
 * set the start: their number, or their records.
 */
const referralsOf = shareOfPerson<Referrals>((_person, given) => ({
  people: listOf(given.card_referrals, referral),
  stores: listOf(given.store_referrals, store),
}));

export const cardReferralPageOf = (person: Person, page: number): CardReferralPage => {
  const { people } = referralsOf(person);
  return {
    referrals: people.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE),
    total_count: people.length,
  };
};

/** Reads an amount, which a test may also give as a number. */
const dollars = (amount: unknown = 0) => Number(String(amount).replace('$', ''));
const inMoney = (amount: number): ReferralAmount => ({ amount: `$${amount.toFixed(2)}` });

/** The rewards of one referral that are in a given state, with those for the people behind it. */
const broughtBy = ({ status, reward, downlines = [] }: CardReferralActivity, state: string) =>
  [{ status, amount: reward }, ...downlines.flatMap(({ downline }) => downline)]
    .filter((each) => each.status === state)
    .reduce((sum, { amount }) => sum + dollars(amount), 0);

export const earnedByCards = (person: Person): ReferralAmount[] =>
  referralsOf(person)
    .people.map((each) => broughtBy(each, 'paid'))
    .filter((amount) => amount > 0)
    .map(inMoney);

export const dueForCards = (person: Person): ReferralAmount =>
  inMoney(referralsOf(person).people.reduce((sum, each) => sum + broughtBy(each, 'processing'), 0));

export const storeReferralsOf = (person: Person) => referralsOf(person).stores;

export const dueForStores = (person: Person): ReferralAmount =>
  inMoney(
    storeReferralsOf(person)
      .filter(({ status }) => status === 'pending')
      .reduce((sum, { reward }) => sum + dollars(reward), 0),
  );

const countRecent = (dates: (string | undefined)[]) =>
  dates.filter((date) => Date.parse(date ?? '') > Date.now() - RECENT_DAYS * DAY_MS).length;

export const recentCardReferrals = (person: Person) =>
  countRecent(referralsOf(person).people.map(({ sign_up_date }) => sign_up_date));

export const recentStoreReferrals = (person: Person) =>
  countRecent(storeReferralsOf(person).map(({ sign_up_date }) => sign_up_date));
