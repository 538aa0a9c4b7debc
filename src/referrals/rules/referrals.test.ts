/*
 * Pins the referral rules by table and by example, with no component rendered and nothing mocked.
 * Money text, network totals, reward figures, list order and links are each fed small hand-made
 * records and compared with exact results. The cases lean on the edges: missing ids, mixed letter
 * case, unreadable amounts and sources that did not arrive. The tests share one record builder and
 * one set of network totals, and none of them changes either, so they can run in any order.
 */
import { eachOnce } from '@/core/data/lists';
import type { CardReferralActivity } from '../data/referralRecords';
import { mistakeIn, referralCodeChoice } from './invites';
import { shownDay } from './referralDates';
import { businessReferralLink, cardReferralLink } from './referralLinks';
import { calculateReferralStats, parseMoneyFast } from './referralStats';
import { formatCurrency, referralFigures, rewardFigures, statusLook } from './rewards';
import { fitColumns, newestFirst, shownFigure } from './storeReferrals';

/**
 * The given fields are spread last, so a field passed as undefined replaces the default too. The
 * cases without an id or a status rely on that.
 */
const referral = (fields: Partial<CardReferralActivity>): CardReferralActivity => ({
  id: 1,
  reward: '$10.00',
  status: 'paid',
  downlines: [],
  ...fields,
});

// Separators and a second point are dropped, so '1.2.3' is worth 1.23. A sign goes as well, and a
// number that is not text counts as 0.
test.each([
  ['$1,000.50', 1000.5],
  ['$10.00', 10],
  ['', 0],
  ['none', 0],
  ['1.2.3', 1.23],
  ['-5', 5],
  [undefined, 0],
  [7, 0],
])('the money text %p is worth %d', (text, amount) => {
  expect(parseMoneyFast(text)).toBeCloseTo(amount, 10);
});

test('a reward is written in dollars, without separators', () => {
  // Unlike the parser above, this keeps the minus sign, behind the dollar sign.
  expect([1000.5, 'none', -5, undefined].map((value) => formatCurrency(value))).toEqual([
    '$1000.50',
    '$0.00',
    '$-5.00',
    '$0.00',
  ]);
});

// The first place where an id stands decides. Id 1 is already a direct referral, so its 99 further
// down adds nothing, and id 2 is met in the network before its own row comes.
test('whoever stands in the network twice counts once, and other states than paid and pending are no money', () => {
  const rows = [
    referral({
      status: 'PAID',
      downlines: [
        {
          depth: 1,
          downline: [
            { id: 2, amount: '10', status: 'pending' },
            { id: 1, amount: '99', status: 'paid' },
          ],
        },
        {
          depth: 2,
          downline: [
            { id: 3, amount: '5.0', status: 'Paid' },
            { id: 4, amount: 'soon', status: 'paid' },
          ],
        },
        { depth: 3, downline: [{ id: 5, status: 'pending' }] },
      ],
    }),
    referral({}),
    null,
    referral({ id: 2 }),
    referral({ id: 6, status: 'processing' }),
    referral({ id: 7, status: undefined }),
  ];
  // Earned is 10 for id 1 and 5 for id 3, while 'soon' adds 0. Direct are ids 1, 6 and 7. Id 5 at
  // depth 3 counts as pending, but in neither level. The null row is skipped.
  expect(calculateReferralStats(rows)).toEqual({
    earned: 15,
    pending: 10,
    stats: { direct: 3, level2: 1, level3: 2, paid: 3, pending: 2, failed: 2 },
  });
});

test('who stands on two pages is shown once', () => {
  const rows = [1, 2, 2, undefined, undefined].map((id) => referral({ id }));
  // Rows without an id cannot be told apart as repeats, so both stay.
  expect(eachOnce(rows).map(({ id }) => id)).toEqual([1, 2, undefined, undefined]);
});

/**
 * Only earned and pending matter to the figures; the counts come from an empty list to complete
 * the type.
 */
const NETWORK = { ...calculateReferralStats([]), earned: 20.5, pending: 10 };

// The first row takes the larger of 20.50 and 30 as earned, yet its total is 20.50 + 10 + 12.50 =
// 43.00, from the network alone. An empty due record means 0.00, a missing one means unknown. A
// network that was cut short gives no total.
test.each([
  [
    { network: NETWORK, earned: [{ amount: '$30' }], due: { amount: '12.50' } },
    ['$30.00', '12.50', '$43.00'],
  ],
  [{ network: NETWORK, due: {} }, ['$20.50', '0.00', '$30.50']],
  [{ earned: [{ amount: '30' }, {}] }, ['$30.00', '—', '—']],
  [{ network: NETWORK }, ['$20.50', '—', '—']],
  [{ network: NETWORK, isCutShort: true, due: {} }, ['—', '0.00', '—']],
  [{ network: NETWORK, isCutShort: true, earned: [{ amount: '45' }] }, ['$45.00', '—', '—']],
  [{}, ['—', '—', '—']],
])('the figures over %j', (sources, figures) => {
  const { earned, due, total } = rewardFigures(sources);
  expect([earned, due, total]).toEqual(figures);
});

test('one referral brings its own reward and those of its network', () => {
  const paid = { status: 'paid' };
  const downlines = [
    { depth: 1, downline: [{ id: 2, amount: '10', ...paid }] },
    { depth: 2, downline: [{ id: 3, amount: '5', ...paid }, { id: 4 }] },
  ];
  // Possible is the own 10 plus 15 from the network; paid leaves the own reward out. Id 4 has
  // neither amount nor status and still counts as a person.
  expect(referralFigures(referral({ downlines }))).toMatchObject({
    count: 3,
    possible: '$25.00',
    paid: '$15.00',
    possibleFromDownlines: '$15',
    level2: [{ id: 2 }],
    level3: [{ id: 3 }, { id: 4 }],
  });
});

test('the look of a state', () => {
  // 'constructor' would find an inherited member in a plain object; the Map has no such entry.
  expect(['Completed', 'processing', 'constructor', undefined].map(statusLook)).toEqual([
    'success',
    'warning',
    'error',
    'error',
  ]);
});

test('stores come newest first, unreadable dates last, and the list stays as it was', () => {
  // The index becomes the name, so the expected order can be read as places in this list.
  const stores = ['2026-01-05', 'soon', '2026-03-01T10:00:00Z', 'Feb 2, 2026', undefined].map(
    (sign_up_date, id) => ({ sign_up_date, store_name: String(id) }),
  );
  const before = [...stores];
  expect(newestFirst(stores).map(({ store_name }) => store_name)).toEqual(['2', '3', '0', '1', '4']);
  expect(stores).toEqual(before);
});

// '2026-01-05' has exactly ten letters, the most that a column takes. The next rows each break one
// condition: font scale, window width, text length.
test.each([
  [{ reward: '$10.00', status: 'pending', sign_up_date: '2026-01-05' }, 360, 1, true],
  [{ reward: '$10.00', status: 'pending', sign_up_date: '2026-01-05' }, 360, 1.3, false],
  [{ reward: '$10.00', status: 'pending', sign_up_date: '2026-01-05' }, 320, 1, false],
  [{ status: 'awaiting_approval' }, 360, 1, false],
])(
  'the table has room for %j in a window of %d at a font scale of %d: %p',
  (store, width, fontScale, fits) => {
    expect(fitColumns([{}, store], { width, fontScale })).toBe(fits);
  },
);

test('figures and days are shown as people read them', () => {
  // The text '0.00' is truthy and stays as written, while null, 0 and empty text become '0'.
  expect([null, 0, '', 3, '0.00'].map(shownFigure)).toEqual(['0', '0', '0', '3', '0.00']);
  expect(['2025-01-05', '2025-01-05T12:00:00Z', 'soon'].map(shownDay)).toEqual([
    'Jan 5, 2025',
    'Jan 5, 2025',
    'Invalid Date',
  ]);
});

test('without a code there is no link', () => {
  expect(cardReferralLink('ABC123')).toMatch(/\/users\/sign_up\/\?ref=ABC123&v=1$/);
  expect(businessReferralLink('ABC123')).toMatch(/\?ref=ABC123&v=1&redirect_to=\/stores\/new$/);
  expect([cardReferralLink(''), businessReferralLink('')]).toEqual(['', '']);
});

// An expected undefined means that no mistake was found. The refused addresses lack a point after
// the @, hold a space, or have two @ signs.
test.each([
  ['', '', 'Name and Email are required'],
  ['Ada', '', 'Name and Email are required'],
  [' ', 'ada@mail.example.com', undefined],
  ['Ada', 'ada@example', 'Please enter a valid email address'],
  ['Ada', 'ada @example.com', 'Please enter a valid email address'],
  ['Ada', 'a@da@example.com', 'Please enter a valid email address'],
])('an invite for %p at %p', (name, email, text) => {
  expect(mistakeIn({ name, email, message: '', include_referral_link: true })?.text).toBe(text);
});

test('an invite says whether it carried the code, where the server does', () => {
  const choices = [true, false, undefined].map((include_referral_link) =>
    referralCodeChoice({ include_referral_link }),
  );
  expect(choices).toEqual(['Yes', 'No', 'N/A']);
});
