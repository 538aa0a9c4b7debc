import { shareOfPerson } from './person';

/** Units of a currency for one dollar. */
export const usdRates: Record<string, number> = {
  USD: 1,
  EUR: 0.92,
  GBP: 0.79,
  KES: 129.5,
  NGN: 1540,
  GHS: 15.4,
  ZAR: 18.2,
  UGX: 3710,
  TZS: 2650,
  INR: 84.1,
  BRL: 5.6,
  MXN: 19.8,
  PHP: 58.3,
};

interface LegacyWallet {
  /** What can be spent, by currency. */
  available: Record<string, number>;
  escrow: Record<string, number>;
  addresses: { currency: string; address: string }[];
}

const addressOf = (id: number, salt: number) =>
  `0x${(id * 7919 + salt).toString(16).padStart(40, 'a1b2c3d4e5')}`;

/** The dollars and tokens of legacy mode. */
export const legacyWalletOf = shareOfPerson<LegacyWallet>((person, given) => ({
  available: { USDT: 1250.4, VLTRN: 320, POL: 41.5, ...(given.legacy_balances as Record<string, number>) },
  escrow: { USDT: Number(given.escrow ?? 0) },
  addresses: ['USDT', 'VLTRN', 'POL'].map((currency, place) => ({
    currency,
    address: addressOf(person.id, place),
  })),
}));
