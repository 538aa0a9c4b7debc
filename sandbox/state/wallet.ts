import { createHash } from 'node:crypto';
import { shareOfPerson, type Person } from './person';

type Amounts = Record<string, number>;

interface Wallet {
  id: number;
  /** The balances that can be spent, by currency code. */
  available: Amounts;
  /** The balances that are held back for running trades. */
  escrow: Amounts;
  /** Tokens in the wallet that cannot be sent from it. */
  tokens: Amounts;
  addresses: Record<string, string>;
}

const FIRST_WALLET_ID = 70_000;

const addressOf = ({ email }: Person) => `0x${createHash('sha256').update(email).digest('hex').slice(0, 40)}`;

/** A person's money in legacy mode. `available_balances` and `escrow_balances` may set its start. */
export const walletOf = shareOfPerson<Wallet>((person, given) => ({
  id: FIRST_WALLET_ID + person.id,
  available: { USDT: 0, VLTRN: 0, ...(given.available_balances as Amounts | undefined) },
  escrow: { USDT: 0, ...(given.escrow_balances as Amounts | undefined) },
  tokens: { POL: 0, ...(given.token_balances as Amounts | undefined) },
  // Both addresses are on Polygon.
  addresses: { VLTRN: addressOf(person), POL: addressOf(person) },
}));

export const TOKEN_PRICES = { VLTRNUSDT: { USDT: 0.042 }, POLUSDT: { USDT: 0.51 } };

/** How many units of a currency one US dollar is; a currency that is not listed is worth a dollar. */
const UNITS_PER_DOLLAR: Amounts = {
  AED: 3.67,
  AUD: 1.52,
  BRL: 5.45,
  CAD: 1.37,
  CHF: 0.81,
  CNY: 7.16,
  EGP: 48.5,
  EUR: 0.86,
  GBP: 0.74,
  GHS: 10.9,
  IDR: 16_350,
  INR: 87.6,
  JPY: 147.5,
  KES: 129.2,
  MXN: 18.7,
  NGN: 1532.4,
  PHP: 57.1,
  PKR: 283.5,
  RWF: 1447,
  TRY: 40.9,
  TZS: 2495,
  UAH: 41.3,
  UGX: 3560,
  VES: 139,
  XAF: 563,
  XOF: 563,
  ZAR: 17.7,
  ZMW: 23.2,
};

export const unitsPerDollar = (currency: string) => UNITS_PER_DOLLAR[currency] ?? 1;
