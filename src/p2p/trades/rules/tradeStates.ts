import type { P2PTrade } from '../../data/tradeRecords';

/** What a side can do in a state of the trade. */
type TradeAction = 'pay' | 'cancel' | 'confirmReceipt' | 'release' | 'dispute' | 'review';

interface TradeState {
  badge: string;
  /** What the countdown on the screen is for. */
  countdown?: 'payment' | 'dispute';
  /** Whether the trade is over, so that nothing is left to warn of. */
  isSafe?: boolean;
  /** The question that leads to the help desk. */
  support?: string;
  buyer: TradeAction[];
  seller: TradeAction[];
}

const STATES: Record<string, TradeState> = {
  pending_payment: {
    badge: 'Trade Started',
    countdown: 'payment',
    buyer: ['pay', 'cancel'],
    seller: ['confirmReceipt'],
  },
  payment_paid: {
    badge: 'Trade Paid',
    countdown: 'dispute',
    buyer: ['cancel', 'dispute'],
    seller: ['confirmReceipt', 'release', 'dispute'],
  },
  payment_accepted: { badge: 'Trade Accepted', isSafe: true, buyer: ['review'], seller: ['review'] },
  completed: { badge: 'Trade Completed', isSafe: true, buyer: ['review'], seller: ['review'] },
  cancelled: {
    badge: ' Trade Cancelled',
    support: 'Did you make payment before this trade got cancelled?',
    buyer: [],
    seller: [],
  },
  expired: {
    badge: 'Trade Expired',
    isSafe: true,
    support: 'Did you receive payment before this trade expired?',
    buyer: [],
    seller: [],
  },
};

const UNKNOWN: TradeState = { badge: '', buyer: [], seller: [] };

/** Actions that are no longer possible once there is a dispute. */
const ENDED_BY_DISPUTE: TradeAction[] = ['pay', 'dispute'];

export interface TradeStanding {
  status: string | undefined;
  isBuyer: boolean;
  isDisputed: boolean;
  /** Whether the user took the offer of somebody else; only then is there a review. */
  isTaker: boolean;
}

/** All that the screen of a trade shows or allows because of its state. */
export const tradeState = ({ status = '', isBuyer, isDisputed, isTaker }: TradeStanding) => {
  const { badge, countdown, isSafe = false, support, buyer, seller } = STATES[status] ?? UNKNOWN;
  const isOpenDispute = isDisputed && status !== 'completed';
  const actions = (isBuyer ? buyer : seller).filter(
    (action) => !(isDisputed && ENDED_BY_DISPUTE.includes(action)) && (action !== 'review' || isTaker),
  );
  return {
    badge: isOpenDispute ? 'Trade Disputed' : badge,
    countdown,
    support,
    warning: isOpenDispute ? 'dispute' : isSafe || isDisputed ? undefined : 'general',
    isChatDisabled: isDisputed || status === 'completed',
    can: (action: TradeAction) => actions.includes(action),
  } as const;
};

/** What a side can ask for that changes the trade. */
export type TradeStep = 'pay' | 'release' | 'cancel' | 'dispute';

const RELEASED = ['payment_accepted', 'payment_completed', 'completed'];

const isCarriedOut: Record<TradeStep, (trade: P2PTrade) => boolean> = {
  pay: ({ external_status = '' }) => ['payment_paid', ...RELEASED].includes(external_status),
  release: ({ external_status = '' }) => RELEASED.includes(external_status),
  cancel: ({ external_status }) => external_status === 'cancelled',
  dispute: ({ disputed }) => disputed === true,
};

/** Whether a trade shows that a step was carried out, whatever the answer to the step was. */
export const hasTaken = (step: TradeStep, trade: P2PTrade | undefined) =>
  trade !== undefined && isCarriedOut[step](trade);
