import type { APIRequestContext } from '@playwright/test';
import type { P2PTrade } from '@/p2p/data/tradeRecords';
import type { TradeStep } from '../../sandbox/steering/p2pTrades';
import type { Journey, Person } from './journey';

const BANK_ACCOUNT = JSON.stringify({
  bankName: 'First Harbour Bank',
  accountHolderName: 'Kofi Mensah',
  accountNumber: '0123456789',
});

export interface OpenTrade {
  id: string;
  /** The owner of the offer. */
  broker: Person;
  taker: Person;
  /** Takes a step for one side of the trade, or for the back end, and answers the trade. */
  step: (step: Omit<TradeStep, 'by'>, by?: Person) => Promise<P2PTrade>;
}

const send = async <Answer>(request: APIRequestContext, method: string, path: string, data: object) => {
  const answer = await request.fetch(path, { method, data });
  if (!answer.ok()) throw new Error(`${path}: ${await answer.text()}`);
  return (await answer.json()) as Answer;
};

/** A trade of 25 USD on the offer of a broker, who sells unless `side` says otherwise. */
export const openTrade = async (
  journey: Journey,
  { side = 'sell', ...offer }: Record<string, unknown> = {},
): Promise<OpenTrade> => {
  const { request } = journey.page;
  const money = { available_balances: { USDT: 100 }, scam_notice: 'closed' };
  const broker = await journey.person({
    ...money,
    first_name: 'Kofi',
    last_name: 'Mensah',
    offers: [
      {
        side,
        currency: 'NGN',
        isFixedPrice: true,
        fixedPrice: 1500,
        margin: 0,
        bankAccounts: BANK_ACCOUNT,
        ...offer,
      },
    ],
  });
  const taker = await journey.person(money);
  const { id } = await send<P2PTrade>(request, 'POST', '/steering/trades', {
    taker: taker.email,
    owner: broker.email,
    usd: 25,
    detail: side === 'buy' ? 'Ada Moreno, NGN, Second Bank, 9876543210' : undefined,
  });
  return {
    id,
    broker,
    taker,
    step: (step, by) => send(request, 'PATCH', `/steering/trades/${id}`, { ...step, by: by?.email }),
  };
};
