/*
 * Searches offers and lets people publish and change them. A search reads its filters from the
 * query, maps the offers found to hits and cuts out one page. Single offers can be read by anyone
 * who reaches the route, but changes start from `ownOffer`, so they touch only the person's own.
 * The searches have a router of their own, apart from the one for single offers.
 */
import { Hono, type Context } from 'hono';
import type {
  ChangeOfferStatusRequest,
  CreateOfferRequest,
  EditOfferRequest,
  OfferHit,
  OfferHitPage,
} from '@/p2p/data/offerRecords';
import type { Signed } from '../session';
import {
  detailOf,
  editOffer,
  hitOf,
  listedOffers,
  offerById,
  offersOf,
  ownHitOf,
  ownOffers,
  publishOffer,
  type Search,
} from '../state/p2pOffers';

const PAGE_SIZE = 10;

/**
 * Wraps a reason in the list of errors that these routes answer with.
 */
const refusal = (error: string) => ({ errors: [{ error }] });
const NO_SUCH_OFFER = refusal('Offer not found');

/**
 * Filters missing from the query stay undefined, which leaves their meaning to the search.
 */
const searchOf = (c: Context): Search => ({
  tab: c.req.query('is_active_tab'),
  currency: c.req.query('currency'),
  country: c.req.query('country'),
  method: c.req.query('payment_method'),
});

/**
 * The page total is counted before cutting: with 23 hits, page 3 starts at 20 and holds three, out
 * of 3 pages. A page past the end has no hits, and no hits at all give 0 pages.
 */
const pageOf = (c: Context, hits: OfferHit[]): OfferHitPage => {
  const start = (Math.max(1, Number(c.req.query('page')) || 1) - 1) * PAGE_SIZE;
  return { hits: hits.slice(start, start + PAGE_SIZE), total_pages: Math.ceil(hits.length / PAGE_SIZE) };
};

/** The searches for offers. */
export const p2pOfferSearch = new Hono<Signed>();

p2pOfferSearch.get('/p2p_trades/offers', (c) => c.json(pageOf(c, listedOffers(searchOf(c)).map(hitOf))));

p2pOfferSearch.get('/p2p_trades/my_offers', (c) =>
  c.json(pageOf(c, ownOffers(c.get('person'), searchOf(c)).map(ownHitOf))),
);

/** The routes to publish and change offers. */
export const p2pOffers = new Hono<Signed>();

p2pOffers.get('/p2p_trades/offers/:id', (c) => {
  const offer = offerById(c.req.param('id'));
  return offer ? c.json(detailOf(offer)) : c.json(NO_SUCH_OFFER, 404);
});

p2pOffers.post('/p2p_trades/offers', async (c) => {
  const problem = publishOffer(c.get('person'), await c.req.json<CreateOfferRequest>());
  return problem ? c.json(refusal(problem), 422) : c.json({ success: true }, 201);
});

/**
 * Searching only the person's own offers makes someone else's offer answer 404, just like an
 * unknown id.
 */
const ownOffer = (c: Context<Signed, '/:id'>) =>
  offersOf(c.get('person')).find(({ id }) => String(id) === c.req.param('id'));

p2pOffers.put('/p2p_trades/offers/:id', async (c) => {
  const offer = ownOffer(c);
  if (!offer) return c.json(NO_SUCH_OFFER, 404);
  // The offer found is handed over itself, and a returned text means that the edit was refused.
  const problem = editOffer(offer, await c.req.json<EditOfferRequest>());
  return problem ? c.json(refusal(problem), 422) : c.json({ success: true });
});

p2pOffers.patch('/p2p_trades/offers/:id/change_status', async (c) => {
  const offer = ownOffer(c);
  if (!offer) return c.json(NO_SUCH_OFFER, 404);
  const { active, is_featured } = await c.req.json<ChangeOfferStatusRequest>();
  // Both flags are written each time, so a client has to send both, even to change one.
  offer.isActive = active;
  offer.isFeatured = is_featured;
  return c.json({ success: true });
});
