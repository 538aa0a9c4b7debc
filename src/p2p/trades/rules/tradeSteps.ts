import type { P2PTrade } from '../../data/tradeRecords';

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
