/*
 * Checks how referral data turns into text, badge tones, links and the choice of a local payout.
 * The records come from the server with optional or oddly filled fields, so many cases are about
 * missing, empty or unknown values and the fallback that each rule takes.
 */
import type { AgentReferral, AgentReferralPage } from '../data/referralRecords';
import {
  canPayLocal,
  formatReward,
  formatSignupDate,
  referralLink,
  referralReward,
  referralStatus,
} from './referralRules';

/**
 * Starts from a verified user, so a payout case has to switch `kyc_complete` off itself to test
 * that condition.
 */
const page = (fields: Partial<AgentReferralPage>): AgentReferralPage => ({
  referrals: [],
  total_count: 0,
  page: 1,
  base_reward_local: 0,
  total_possible_reward: 0,
  total_earned_reward: 0,
  total_paid_reward: 0,
  kyc_complete: true,
  ...fields,
});

test('a reward is written in its own currency, or in the words of the server', () => {
  expect([formatReward(1234.5), formatReward(2500, '¥', 'jpy'), formatReward(7, 'USh', 'ugx')]).toEqual([
    '$1,234.50',
    '¥2,500',
    'USh7',
  ]);
  // The page's currency, used when a referral has none of its own. The second case brings its own
  // yen, which changes both the symbol and the number of decimals.
  const naira = { symbol: '₦', code: 'NGN' };
  const reward = (fields: Partial<AgentReferral>) => referralReward({ id: '1', ...fields }, naira);
  // `Number` turns null and '' into 0, so these two read '₦0.00' and hide the server's 'soon'.
  // Text that is no number, or a missing field, gives NaN and lets 'soon' through.
  expect([
    reward({ possible_reward_raw: '1500' }),
    reward({ possible_reward_raw: 10, reward_currency: { symbol: '¥', code: 'JPY' } }),
    reward({ possible_reward_raw: null, possible_reward: 'soon' }),
    reward({ possible_reward_raw: '', possible_reward: 'soon' }),
    reward({ possible_reward_raw: 'x', possible_reward: 'soon' }),
    reward({ possible_reward: 'soon' }),
  ]).toEqual(['₦1,500.00', '¥10', '₦0.00', '₦0.00', 'soon', 'soon']);
});

// 'PAID' gets the neutral tone because the lookup is case-sensitive. 'toString' guards against
// finding a member that every plain object inherits.
test('states that the app does not know are told in their own words', () => {
  expect(['paid', 'awaiting_payment', 'on_hold_review', 'PAID', 'toString'].map(referralStatus)).toEqual([
    { label: 'Paid', tone: 'success' },
    { label: 'Awaiting payment', tone: 'warning' },
    { label: 'On hold review', tone: 'neutral' },
    { label: 'PAID', tone: 'neutral' },
    { label: 'ToString', tone: 'neutral' },
  ]);
});

// The first page meets all the conditions; the later ones break one each: country, currency code,
// verification, and a missing currency.
test('a local payout needs a verified user with a currency other than the dollar', () => {
  const naira = { symbol: '₦', code: 'NGN' };
  expect(
    [
      { reward_currency: naira, country: 'NG' },
      { reward_currency: naira, country: 'US' },
      { reward_currency: { code: 'USD' }, country: 'NG' },
      { reward_currency: naira, country: 'NG', kyc_complete: false },
      { country: 'NG' },
    ].map((fields) => canPayLocal(page(fields))),
  ).toEqual([true, false, false, false, false]);
});

// The path of the base address is dropped and the code is escaped, so '&' cannot start a second
// parameter. A base without a scheme falls back to the configured site, whose host is left open
// here.
test('the link leads to the sign-up on the site of the back end, and dates are those of people', () => {
  const base = 'https://agents.example/api/upstream';
  expect(referralLink('A&B 1', base)).toBe('https://agents.example/auth/signup?ref=A%26B%201');
  expect(referralLink('', base)).toBe('https://agents.example/auth/signup');
  expect(referralLink('', 'agents.example')).toMatch(/^https:\/\/[^/]+\/auth\/signup$/);
  expect(['2025-03-05T12:00:00Z', '', 'soon', undefined].map(formatSignupDate)).toEqual([
    'Mar 5, 2025',
    null,
    null,
    null,
  ]);
});
