/** The ways to pay money out. Each asks for its own details of the recipient. */
export type PayoutMethod =
  'ACH' | 'WIRE' | 'BANK_TRANSFER' | 'FASTER_PAYMENTS' | 'MOBILE_MONEY' | 'DEBIT_CARD';

export interface Corridor {
  country: string;
  currency: string;
  /** The smallest payout in dollars. */
  min: number;
  max?: number;
  methods: PayoutMethod[];
}

/** The countries and currencies of payouts, with the ways to pay there. */
export const corridors: Corridor[] = [
  { country: 'US', currency: 'USD', min: 10, max: 5000, methods: ['ACH', 'WIRE'] },
  { country: 'NG', currency: 'NGN', min: 5, methods: ['BANK_TRANSFER'] },
  { country: 'KE', currency: 'KES', min: 2, max: 1000, methods: ['MOBILE_MONEY'] },
  { country: 'GB', currency: 'GBP', min: 5, max: 5000, methods: ['FASTER_PAYMENTS'] },
  { country: 'ZA', currency: 'ZAR', min: 5, max: 2000, methods: ['DEBIT_CARD'] },
  // A country with two currencies.
  { country: 'UG', currency: 'UGX', min: 3, max: 1000, methods: ['MOBILE_MONEY'] },
  { country: 'UG', currency: 'USD', min: 50, methods: ['BANK_TRANSFER'] },
];

export const corridorOf = (country: string, currency: string) =>
  corridors.find((corridor) => corridor.country === country && corridor.currency === currency);
