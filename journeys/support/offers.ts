import { expect } from '@playwright/test';
import type { Id } from '@/core/data/read';
import type { OfferHit, TradeSide } from '@/p2p/data/offerRecords';
import type { Journey, Person } from './journey';

/** A session on another phone. */
const signInElsewhere = async ({ page }: Journey, { email, password }: Person) => {
  const session = (await page.request.post('/api/auth/sign_in', { data: { email, password } })).headers();
  return { 'access-token': session['access-token']!, client: session.client!, uid: session.uid! };
};

/** A person's own offers on one side of the market, the newest first. */
export const offersOf = async (journey: Journey, person: Person, side: TradeSide): Promise<OfferHit[]> => {
  const { page } = journey;
  const headers = await signInElsewhere(journey, person);
  const answer = await page.request.get(`/api/v2/p2p_trades/my_offers?is_active_tab=${side}`, { headers });
  return (await answer.json()).hits;
};

/** Changes the price of an offer that sells at a fixed one. */
export const changePrice = async (journey: Journey, owner: Person, id: Id, fixed_price: number) => {
  const headers = await signInElsewhere(journey, owner);
  const data = { fixed_price, is_fixed_price: true, margin: 0, range_min: 1500, range_max: 150_000 };
  const answer = await journey.page.request.put(`/api/v1/p2p_trades/offers/${id}`, { headers, data });
  expect(answer.ok()).toBe(true);
};

/** A broker with one offer of USD against naira at 1,500, who sells unless `offer` says otherwise. */
export const brokerWithOffer = async (journey: Journey, offer: Record<string, unknown> = {}) => {
  const start = { side: 'sell', isFixedPrice: true, fixedPrice: 1500, margin: 0, ...offer };
  const broker = await journey.person({
    first_name: 'Kofi',
    last_name: 'Mensah',
    broker_status: 'approved',
    available_balances: { USDT: 900 },
    offers: [start],
  });
  const [{ id: offerId }] = (await offersOf(journey, broker, start.side as TradeSide)) as [OfferHit];
  return { broker, offerId };
};
