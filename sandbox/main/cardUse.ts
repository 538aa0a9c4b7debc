/*
 * Shows an issued card's balance, encrypted details, payments and loads, and orders new loads.
 * Most handlers first look the card up for the signed-in person and answer 404 without one; the
 * state functions then do the work. Previewing and ordering a load share the same inputs and the
 * same way of refusing.
 */
import { Hono } from 'hono';
import type { CardLoadRequest } from '@/cards/data/cardRecords';
import type { Signed } from '../session';
import { findIssuedCard } from '../state/cards';
import {
  cardKey,
  cardTransactionsOf,
  encryptedSecretsOf,
  loadsOf,
  orderLoad,
  previewLoad,
} from '../state/cardUse';

const NO_CARD = { error: 'Card not found' };

/** The loads and payments of an issued card, and its number. */
export const cardUse = new Hono<Signed>();

// The key is the same for each caller and needs no card.
cardUse.get('/cards/details_key', (c) => c.json({ data: cardKey }));

cardUse.get('/cards/details/:id/get_rain_card_balance', (c) => {
  const request = findIssuedCard(c.get('person'), c.req.param('id'));
  // The assertion relies on `findIssuedCard` giving only requests that have a card detail.
  return request ? c.json({ data: request.card_detail!.balance }) : c.json(NO_CARD, 404);
});

cardUse.get('/cards/details/:id/get_encrypted_details', (c) => {
  const request = findIssuedCard(c.get('person'), c.req.param('id'));
  return request ? c.json({ data: encryptedSecretsOf(request) }) : c.json(NO_CARD, 404);
});

cardUse.get('/cards/:id/transactions', (c) => {
  const person = c.get('person');
  // A missing date becomes an empty text, so the state function gets two texts in any case.
  const { start_date = '', end_date = '' } = c.req.query();
  return findIssuedCard(person, c.req.param('id'))
    ? c.json({ data: cardTransactionsOf(person, c.req.param('id'), start_date, end_date) })
    : c.json(NO_CARD, 404);
});

cardUse.post('/cards/:id/loads/preview.json', async (c) => {
  const request = findIssuedCard(c.get('person'), c.req.param('id'));
  if (!request) return c.json(NO_CARD, 404);
  const { amount } = await c.req.json<CardLoadRequest>();
  const preview = previewLoad(c.get('person'), request, amount);
  // A text is the reason for a refusal and an object is the result, so the type of the value
  // decides between 422 and the data.
  return typeof preview === 'string' ? c.json({ error: preview }, 422) : c.json({ data: preview });
});

cardUse.post('/cards/:id/loads.json', async (c) => {
  const request = findIssuedCard(c.get('person'), c.req.param('id'));
  if (!request) return c.json(NO_CARD, 404);
  const { amount } = await c.req.json<CardLoadRequest>();
  // Works from the amount alone and takes nothing from an earlier preview, so a client may order
  // without one. Success is 201, where the preview answers 200.
  const load = orderLoad(c.get('person'), request, amount);
  return typeof load === 'string' ? c.json({ error: load }, 422) : c.json({ data: load }, 201);
});

cardUse.get('/cards/:id/loads', (c) =>
  findIssuedCard(c.get('person'), c.req.param('id'))
    ? c.json({ data: loadsOf(c.get('person'), c.req.param('id')) })
    : c.json(NO_CARD, 404),
);

cardUse.get('/cards/:id/loads/:loadId', (c) => {
  // The card is not looked up first, so an id without loads ends in the same answer as an unknown
  // load. The load's id is compared as text because the path parameter is one.
  const loads = loadsOf(c.get('person'), c.req.param('id'));
  const load = loads.find(({ id }) => String(id) === c.req.param('loadId'));
  return load ? c.json({ data: load }) : c.json({ error: 'Load not found' }, 404);
});
