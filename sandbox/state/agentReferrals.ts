/*
 * Keeps the referrals of each person and serves them in pages with reward totals. The record is
 * built from the given start values, either from ready records or as a number of generated
 * friends, and its currency sets the size of the rewards. Pages read that record, and
 * `choosePayout` changes it in place.
 */
import type {
  AgentReferral,
  AgentReferralPage,
  ReferralPayoutPreference,
} from '@/agent/purchases/data/referralRecords';
import { nameAt } from './names';
import { shareOfPerson, type Person } from './person';
import { daysAgo } from './times';
import { verificationRecordOf } from './verification';
import { unitsPerDollar } from './wallet';

interface Referrals {
  list: AgentReferral[];
  country: string;
  currency: { symbol: string; code: string };
  payout: ReferralPayoutPreference;
}

const PAGE_SIZE = 10;
const REWARD_USD = 5;

/** Where the names of these people begin; those before belong to the card programme. */
const FIRST_NAME = 240;
/**
 * Friends take these states in turn by their place, so `paid`, which stands here twice, comes up
 * twice in every six.
 */
const STATES = ['awaiting_payment', 'not_eligible', 'paid', 'held', 'paid', 'rejected'];
const EARNING = ['awaiting_payment', 'not_eligible', 'held'];

/**
 * Outside dollars the reward is rounded to a whole number of the currency.
 */
const rewardIn = (code: string) =>
  code === 'USD' ? REWARD_USD : Math.round(REWARD_USD * unitsPerDollar(code));

/**
 * Everything follows from the place, so the same number gives the same people and states. Place 6
 * has id 7, the state `awaiting_payment`, no name and a sign-up 21 days ago; place 5 is rejected,
 * so its reward is 0.
 */
const friend = (place: number, reward: number): AgentReferral => {
  const status = STATES[place % STATES.length]!;
  return {
    id: String(place + 1),
    // Some have not told their name.
    referee_name: place % 7 === 6 ? '' : nameAt(FIRST_NAME + place),
    signup_date: daysAgo(3 * (place + 1)),
    referee_has_transaction: status !== 'not_eligible',
    reward_status: status,
    possible_reward_raw: status === 'rejected' ? 0 : reward,
  };
};

/**
 * The people whom a person has referred. `referrals` (their number, or their records), `referral_country`,
 * `referral_currency` and `referral_payout` may set the start.
 */
const referralsOf = shareOfPerson<Referrals>((_person, given) => {
  const currency = (given.referral_currency as Referrals['currency'] | undefined) ?? {
    symbol: '$',
    code: 'USD',
  };
  const referrals = given.referrals ?? 0;
  // An array is taken as it is, without the defaults of `friend`; anything else is read as a
  // count, 0 when absent.
  return {
    list: Array.isArray(referrals)
      ? referrals
      : Array.from({ length: Number(referrals) }, (_, place) => friend(place, rewardIn(currency.code))),
    country: String(given.referral_country ?? 'US'),
    currency,
    payout: given.referral_payout === 'local' ? 'local' : 'usd',
  };
});

const sumOf = (list: AgentReferral[], states: string[]) =>
  list
    .filter(({ reward_status }) => states.includes(reward_status ?? ''))
    .reduce((sum, { possible_reward_raw }) => sum + Number(possible_reward_raw ?? 0), 0);

/**
 * Pages count from 1, so page 2 holds the entries at 10 to 19, and a page past the end is empty.
 * The status narrows the entries and `total_count`, while the reward sums cover the whole list and
 * stay the same under any filter.
 */
export const referralPageOf = (person: Person, page: number, status?: string): AgentReferralPage => {
  const { list, country, currency } = referralsOf(person);
  const found = status ? list.filter(({ reward_status }) => reward_status === status) : list;
  return {
    referrals: found.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE),
    total_count: found.length,
    page,
    base_reward_local: rewardIn(currency.code),
    total_possible_reward: sumOf(list, EARNING),
    total_earned_reward: sumOf(list, ['awaiting_payment']),
    total_paid_reward: sumOf(list, ['paid']),
    kyc_complete: verificationRecordOf(person).status === 'accepted',
    reward_currency: currency,
    country,
  };
};

export const payoutPreferenceOf = (person: Person) => referralsOf(person).payout;

export const choosePayout = (person: Person, payout: ReferralPayoutPreference) => {
  referralsOf(person).payout = payout;
};
