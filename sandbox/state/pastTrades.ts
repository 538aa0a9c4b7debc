import { accountText } from '@/p2p/trades/rules/newTrade';
import { paymentAccountsOf } from './p2pAccounts';
import { writeInChat } from './p2pChats';
import { offersOf } from './p2pOffers';
import { otherSide, rememberTrade, type Trade } from './p2pTrades';
import type { Person } from './person';

const HOUR_MS = 3_600_000;
/** The time that the buyer took to pay, and that the seller took then. */
const STEP_MS = HOUR_MS / 4;

interface PastTrade {
  usd: number;
  /** Whether the broker buys or sells USD. */
  side: 'buy' | 'sell';
  hoursAgo: number;
  status: Trade['status'];
  fields?: Partial<Trade>;
}

const PAST: PastTrade[] = [
  { usd: 40, side: 'buy', hoursAgo: 1, status: 'payment_paid', fields: { id: '8101' } },
  { usd: 60, side: 'sell', hoursAgo: 30, status: 'expired', fields: { id: '8099' } },
  { usd: 120, side: 'sell', hoursAgo: 75, status: 'completed' },
  { usd: 25, side: 'buy', hoursAgo: 400, status: 'cancelled', fields: { isCancelledBySystem: true } },
  { usd: 300, side: 'buy', hoursAgo: 900, status: 'completed' },
];

/** The steps that a trade has taken, as its state has it. */
const timesOf = ({ status, hoursAgo }: PastTrade): Partial<Trade> => {
  const createdAt = Date.now() - hoursAgo * HOUR_MS;
  const isPaid = status === 'payment_paid' || status === 'completed';
  return {
    status,
    createdAt,
    expiresAt: createdAt + 8 * HOUR_MS,
    paidAt: isPaid ? createdAt + STEP_MS : undefined,
    releasedAt: status === 'completed' ? createdAt + 2 * STEP_MS : undefined,
  };
};

/** Adds trades from before the start between a person and brokers of the same currency. */
export const pastTrades = (person: Person, brokers: Person[]) => {
  const [account] = paymentAccountsOf(person).bankAccounts;
  if (!account) return;
  const offers = brokers.flatMap(offersOf).filter(({ currency }) => currency === account.fiatCurrency.code);
  const trades = PAST.flatMap((past, place) => {
    // A person who sells names the account to be paid to.
    const isSale = past.side === 'buy';
    const paymentDetail = isSale ? accountText(account) : '';
    const fitting = offers.filter(
      ({ side, method }) => side === past.side && (!isSale || method === 'Bank Transfer'),
    );
    const offer = fitting[place % fitting.length];
    const fields = { ...timesOf(past), paymentDetail, ...past.fields };
    return offer ? rememberTrade(person, offer, past.usd, fields) : [];
  });
  const [latest] = trades;
  if (latest) writeInChat(latest, otherSide(latest, person), { message: 'I have paid. Please have a look.' });
};
