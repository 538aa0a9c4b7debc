/*
 * Turns a compact table of brokers into the given data from which people are made. Each row holds
 * a name, a nickname, some fields and short trade tuples; the tuples become offers labelled with
 * the nickname, sells before buys. The other values, such as the password and balances, are shared
 * defaults. A row's own fields are spread last, so they win over a default of the same name.
 */
import type { MarketOffer } from './p2pOffers';
import type { Given } from './person';
import { hoursAgo } from './times';

/**
 * The places in a tuple carry the meaning, so margin and amount, both numbers, must not be
 * swapped.
 */
type Trades = [currency: string, method: string, margin: number, amount: number][];

/**
 * Adds the side and label that the tuples leave out: ['NGN', 'Bank Transfer', 1.5, 2400] becomes
 * an offer with margin 1.5 and amount 2400.
 */
const offersIn = (side: 'buy' | 'sell', label: string, trades: Trades): Partial<MarketOffer>[] =>
  trades.map(([currency, method, margin, amount]) => ({ side, label, currency, method, margin, amount }));

interface Broker {
  name: [first: string, last: string];
  nickname: string;
  /**
   * Extra given data, which may also replace the defaults set in `brokers`.
   */
  fields: Given;
  /**
   * Either side may be left out, and then yields no offers.
   */
  sells?: Trades;
  buys?: Trades;
}

/**
 * Margins are positive in `sells` and negative in `buys`. A row has either `online` or
 * `last_seen_at`; the latter is worked out once, when the module loads, and does not move on with
 * the clock.
 */
const BROKERS: Broker[] = [
  {
    name: ['Grace', 'Okafor'],
    nickname: 'Lagos Express',
    fields: { online: true, upvotes: 48, downvotes: 1, total_trades: 212 },
    sells: [
      ['NGN', 'Bank Transfer', 1.5, 2400],
      ['NGN', 'Mobile Money', 2.2, 800],
      ['GHS', 'Mobile Money', 2.5, 650],
    ],
    buys: [
      ['NGN', 'Bank Transfer', -1.2, 3000],
      ['GHS', 'Mobile Money', -2, 900],
    ],
  },
  {
    name: ['Samuel', 'Ortiz'],
    nickname: 'Samuel O.',
    fields: { last_seen_at: hoursAgo(31), upvotes: 11, downvotes: 2, total_trades: 31 },
    sells: [
      ['MXN', 'Bank Transfer', 1.8, 1200],
      ['USD', 'Online Wallet', 3, 400],
      ['NGN', 'Gift Card', 6, 150],
    ],
    buys: [
      ['MXN', 'Cash Deposit', -2.4, 700],
      ['USD', 'Online Wallet', -3, 500],
    ],
  },
  {
    name: ['Akosua', 'Boateng'],
    nickname: 'Accra Cash Desk',
    fields: { online: true, upvotes: 27, total_trades: 88 },
    sells: [
      ['GHS', 'Mobile Money', 1.4, 1800],
      ['GHS', 'Bank Transfer', 1.9, 2500],
      ['GHS', 'Cash Deposit', 2.8, 300],
    ],
    buys: [
      ['GHS', 'Mobile Money', -1.5, 1600],
      ['GHS', 'Bank Transfer', -1.1, 2000],
    ],
  },
  {
    name: ['Wanjiru', 'Kamau'],
    nickname: 'Nairobi Exchange',
    fields: { last_seen_at: hoursAgo(5), upvotes: 5, downvotes: 1, total_trades: 14 },
    sells: [
      ['KES', 'Mobile Money', 1.6, 950],
      ['UGX', 'Mobile Money', 2.4, 420],
    ],
    buys: [['KES', 'Mobile Money', -1.8, 1100]],
  },
  {
    name: ['Pieter', 'Naidoo'],
    nickname: 'Cape Trades',
    fields: { online: true, upvotes: 3, total_trades: 9 },
    sells: [
      ['ZAR', 'Bank Transfer', 2, 700],
      ['EUR', 'Bank Transfer', 1.2, 1500],
      ['GBP', 'Bank Transfer', 1.3, 900],
    ],
    buys: [
      ['ZAR', 'Bank Transfer', -2.2, 800],
      ['EUR', 'Bank Transfer', -1.4, 1000],
    ],
  },
  {
    name: ['Chinedu', 'Bello'],
    nickname: 'Bello Brothers',
    fields: { online: true, total_trades: 0 },
    sells: [
      ['NGN', 'Bank Transfer', 1.9, 500],
      ['NGN', 'Domestic Wire Transfer', 2.6, 1200],
    ],
    buys: [
      ['NGN', 'Bank Transfer', -1.6, 450],
      ['NGN', 'Mobile Money', -2.1, 300],
    ],
  },
];

/** The traders that everybody finds on the market at the start. */
export const brokers: Given[] = BROKERS.map(
  ({ name: [first_name, last_name], nickname, fields, ...trades }) => ({
    email: `${first_name}.${last_name}@example.com`,
    password: 'Demo-1234',
    first_name,
    last_name,
    username: first_name.toLowerCase(),
    verification_status: 'accepted',
    broker_status: 'approved',
    scam_notice: 'closed',
    acts_alone: true,
    available_balances: { USDT: 10_000 },
    bank_accounts: [{ accountHolderName: `${first_name} ${last_name}` }],
    online_wallets: [{ url: `https://pay.example/${first_name.toLowerCase()}` }],
    offers: [
      ...offersIn('sell', nickname, trades.sells ?? []),
      ...offersIn('buy', nickname, trades.buys ?? []),
    ],
    ...fields,
  }),
);
