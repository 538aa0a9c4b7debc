import { Hono } from 'hono';
import type { P2PTradeAction } from '@/p2p/data/tradeRecords';
import { writeInChat } from '../state/p2pChats';
import { offersOf, priceOf } from '../state/p2pOffers';
import {
  changeTrade,
  findTrade,
  moveBySystem,
  openDispute,
  openTrade,
  tradeFor,
  type SystemStep,
  type Trade,
} from '../state/p2pTrades';
import { personByEmail } from '../state/people';

/** A step of a trade that a test takes for one of its sides, or for the back end. */
export interface TradeStep {
  /** The e-mail address of the side. */
  by?: string;
  action?: P2PTradeAction | 'dispute';
  message?: string;
  system?: SystemStep;
  /** Changes fields of the trade itself, such as its times. */
  fields?: Partial<Pick<Trade, 'paidAt' | 'expiresAt'>>;
}

export interface TradeStart {
  taker: string;
  /** The owner of the offer; the newest one is taken. */
  owner: string;
  usd: number;
  /** The account to which a taker who sells is paid. */
  detail?: string;
}

/** Opens and changes trades for tests, without a screen. */
export const tradeSteering = new Hono();

tradeSteering.post('/', async (c) => {
  const { taker, owner, usd, detail } = await c.req.json<TradeStart>();
  const [person, broker] = [personByEmail(taker), personByEmail(owner)];
  const offer = broker && offersOf(broker)[0];
  if (!person || !offer) return c.json({ error: 'No such person or offer' }, 404);
  const trade = openTrade(person, {
    offer_id: offer.id,
    crypto_amount: usd,
    fiat: usd * priceOf(offer),
    seller_payment_method_detail: detail,
  });
  return typeof trade === 'string' ? c.json({ error: trade }, 422) : c.json(tradeFor(person, trade));
});

tradeSteering.patch('/:id', async (c) => {
  const trade = findTrade(c.req.param('id'));
  if (!trade) return c.json({ error: 'No such trade' }, 404);
  const { by = '', action, message, system, fields } = await c.req.json<TradeStep>();
  const person = personByEmail(by);
  if (fields) Object.assign(trade, fields);
  if (system) moveBySystem(trade, system);
  if (person && message) writeInChat(trade, person, { message });
  const outcome =
    person &&
    action &&
    (action === 'dispute' ? openDispute(trade, person) : changeTrade(trade, person, action));
  return typeof outcome === 'string'
    ? c.json({ error: outcome }, 422)
    : c.json(tradeFor(person ?? trade.buyer, trade));
});
