/*
 * Checks how the table of ways to pay in is built: first the choice of a partner on its own, then
 * whole lists of rows. The cases in between use four countries with fixed currencies, of which
 * Guinea-Bissau has none, so that their results do not hang on the real country data; the last
 * test runs on that data. Rows are squeezed into short strings to keep the expected lists
 * readable.
 */
import type { SupportedCurrency } from '@/agent/core/data/records/payments';
import { COUNTRIES } from '@/agent/core/rules/countries';
import { buildFundRows, routeFor } from './fundRows';

const ALL_RAILS = { yellowCardEnabled: true, cashEnabled: true };
const entry = (currency: string, fields: Partial<SupportedCurrency> = {}): SupportedCurrency => ({
  currency,
  countries: [],
  partners: ['yellowcard'],
  ...fields,
});

/** The rows for a few countries, with currencies that are set here. */
const rowsOf = (supported: SupportedCurrency[], rails = ALL_RAILS) =>
  buildFundRows(
    supported,
    {
      US: { name: 'United States' },
      NG: { name: 'Nigeria' },
      GW: { name: 'Guinea-Bissau' },
      KE: { name: 'Kenya' },
    },
    rails,
    { US: ['USD'], NG: ['NGN'], KE: ['KES'] },
  );

/**
 * Falsy parts are dropped: a Kenyan row with cash but no bank reads 'KE-KES cash'. Limits are not
 * shown, so the test on them looks at the row itself.
 */
const brief = (rows: ReturnType<typeof rowsOf>) =>
  rows.map(({ key, bankRoute, cashIn, walletOnly }) =>
    [key, bankRoute, cashIn && 'cash', walletOnly && 'wallet only'].filter(Boolean).join(' '),
  );

test.each([
  [['owlpay', 'yellowcard'], true, 'choice'],
  [['owlpay', 'yellowcard'], false, 'owlpay'],
  [['yellowcard', 'another'], true, 'yellowcard'],
  [['yellowcard'], false, undefined],
  [['owlpay'], true, 'owlpay'],
  [['another'], true, undefined],
  [[], true, undefined],
])('with the partners %j and YellowCard %s the route is %s', (partners, isOn, route) => {
  expect(routeFor(partners, isOn)).toBe(route);
});

// In the last case USD names its countries, so the rule by currency code no longer applies and
// US-USD has no bank. Guinea-Bissau is served with USD there, which takes the place of its USDC
// row.
test.each([
  [
    'nothing is known of partners',
    [],
    ['GW-USDC wallet only', 'KE-KES cash', 'NG-NGN wallet only', 'US-USD cash'],
  ],
  [
    'currencies name no countries',
    [entry('USD'), entry('NGN'), entry('EUR')],
    ['GW-USDC wallet only', 'KE-KES cash', 'NG-NGN yellowcard', 'US-USD yellowcard cash'],
  ],
  [
    'a country gets currencies that are not its own, and USDC is none',
    [entry('USD', { countries: ['NG', 'GW'] }), entry('EUR', { countries: ['NG'] }), entry('USDC')],
    [
      'GW-USD yellowcard cash',
      'KE-KES cash',
      'NG-EUR yellowcard',
      'NG-NGN wallet only',
      'NG-USD yellowcard',
      'US-USD cash',
    ],
  ],
])('when %s', (_case, supported, expected) => {
  expect(brief(rowsOf(supported))).toEqual(expected);
});

test('rails that are switched off offer nothing', () => {
  const off = { yellowCardEnabled: false, cashEnabled: false };
  // GHS belongs to none of the four countries and makes no row. USD keeps owlpay because neither
  // switch governs that partner.
  const supported = [entry('KES'), entry('USD', { partners: ['yellowcard', 'owlpay'] }), entry('GHS')];
  expect(brief(rowsOf(supported, off))).toEqual([
    'GW-USDC wallet only',
    'KE-KES wallet only',
    'NG-NGN wallet only',
    'US-USD owlpay',
  ]);
});

test('a later entry of a currency counts, and limits are numbers above nothing', () => {
  const limits = (min: unknown, max: unknown) => ({ min, max }) as Partial<SupportedCurrency>;
  const row = (min: unknown, max: unknown) =>
    rowsOf([entry('NGN', limits(1, 2)), entry('NGN', { partners: ['owlpay'], ...limits(min, max) })]).find(
      ({ key }) => key === 'NG-NGN',
    );
  expect(row('250', 5000)).toMatchObject({ bankRoute: 'owlpay', min: 250, max: 5000 });
  expect(row('0', 0)).toMatchObject({ min: undefined, max: undefined });
  // Number gives 0 for an empty string and NaN for 'abc'; both are falsy and so become undefined.
  expect(row('', 'abc')).toMatchObject({ min: undefined, max: undefined });
});

test('the whole world is offered, by the names of its countries', () => {
  const rows = buildFundRows([], COUNTRIES, ALL_RAILS);
  expect(new Set(rows.map(({ iso2 }) => iso2)).size).toBe(Object.keys(COUNTRIES).length);
  expect(new Set(rows.map(({ key }) => key)).size).toBe(rows.length);
  const names = rows.map(({ name }) => name);
  // Needs a comparison by language: by code units 'Å' would sort after 'Z'.
  expect(names.indexOf('Åland Islands')).toBeLessThan(names.indexOf('Albania'));
  expect(rows.find(({ iso2 }) => iso2 === 'BF')).toMatchObject({ currency: 'XOF', cashIn: true });
  expect(rows.find(({ iso2 }) => iso2 === 'FR')).toMatchObject({ isUsdc: true, walletOnly: true });
});
