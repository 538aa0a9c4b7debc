import type { OfferHit, TradeSide } from '@/p2p/data/offerRecords';
import type { Journey, Person } from './journey';

/** A person's own offers on one side of the market, the newest first. */
export const offersOf = async ({ page }: Journey, person: Person, side: TradeSide): Promise<OfferHit[]> => {
  const { email, password } = person;
  const session = (await page.request.post('/api/auth/sign_in', { data: { email, password } })).headers();
  const headers = { 'access-token': session['access-token']!, client: session.client!, uid: session.uid! };
  const answer = await page.request.get(`/api/v2/p2p_trades/my_offers?is_active_tab=${side}`, { headers });
  return (await answer.json()).hits;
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
