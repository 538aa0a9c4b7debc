import type { Amount } from '@/core/data/read';
import * as read from '@/core/data/read';

export interface RewardCurrency {
  /** Stands before amounts. */
  symbol?: string;
  code?: string;
}

const rewardCurrency = read.part(read.record<RewardCurrency>({ symbol: read.text, code: read.text }));

/** Somebody who has signed up with the user's link. */
export interface AgentReferral {
  id: string;
  referee_name?: string;
  signup_date?: string;
  referee_has_transaction?: boolean;
  reward_status?: string;
  /** Null where there is no reward yet. */
  possible_reward_raw?: Amount | null;
  /** The server's own text of the reward. */
  possible_reward?: string;
  reward_currency?: RewardCurrency;
}

const readReferral = read.record<AgentReferral>({
  id: read.requiredText,
  referee_name: read.text,
  signup_date: read.time,
  referee_has_transaction: read.flag,
  reward_status: read.text,
  possible_reward_raw: (value) =>
    value === null || typeof value === 'number' || typeof value === 'string' ? value : undefined,
  possible_reward: read.text,
  reward_currency: rewardCurrency,
});

/** One page of the people who signed up, with the rewards that all of them bring. */
export interface AgentReferralPage {
  referrals: AgentReferral[];
  /** The number of people on all pages together. */
  total_count: number;
  page: number;
  base_reward_local: number;
  total_possible_reward: number;
  total_earned_reward: number;
  total_paid_reward: number;
  kyc_complete: boolean;
  reward_currency?: RewardCurrency;
  country?: string;
}

const orZero = (value: unknown) => read.number(value) ?? 0;

export const readReferralPage = (asked: number) =>
  read.record<AgentReferralPage>({
    referrals: read.list(readReferral),
    total_count: orZero,
    page: (value) => read.number(value) || asked,
    base_reward_local: orZero,
    total_possible_reward: orZero,
    total_earned_reward: orZero,
    total_paid_reward: orZero,
    kyc_complete: read.requiredFlag,
    reward_currency: rewardCurrency,
    country: read.text,
  });

/** The currency of rewards: `USDq`, or the token of the user's own currency. */
export type ReferralPayoutPreference = 'usd' | 'local';
