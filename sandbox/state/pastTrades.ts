import { offersOf } from './p2pOffers';
import { rememberTrade, type Trade } from './p2pTrades';
import type { Person } from './person';

const HOUR_MS = 3_600_000;

const PAST: { usd: number; side: 'buy' | 'sell'; hoursAgo: number; fields: Partial<Trade> }[] = [
  {
    usd: 40,
    side: 'buy',
    hoursAgo: 1,
    fields: { id: '8101', status: 'payment_paid', paymentDetail: 'Kofi Mensah, GHS, Volta Bank, 0551234567' },
  },
  { usd: 60, side: 'sell', hoursAgo: 30, fields: { id: '8099', status: 'expired' } },
  { usd: 120, side: 'sell', hoursAgo: 75, fields: { status: 'completed' } },
  { usd: 25, side: 'sell', hoursAgo: 400, fields: { status: 'cancelled', isCancelledBySystem: true } },
  { usd: 300, side: 'buy', hoursAgo: 900, fields: { status: 'completed' } },
];

/** Adds trades from before the start between a person and brokers of the same currency. */
export const pastTrades = (person: Person, brokers: Person[]) => {
  const offers = brokers.flatMap(offersOf).filter(({ currency }) => currency === 'GHS');
  PAST.forEach(({ usd, side, hoursAgo, fields }, place) => {
    const fitting = offers.filter((offer) => offer.side === side);
    const offer = fitting[place % fitting.length];
    if (!offer) return;
    const createdAt = Date.now() - hoursAgo * HOUR_MS;
    const paidAt = fields.status === 'expired' ? undefined : createdAt + HOUR_MS / 4;
    rememberTrade(person, offer, usd, { createdAt, expiresAt: createdAt + 8 * HOUR_MS, paidAt, ...fields });
  });
};
