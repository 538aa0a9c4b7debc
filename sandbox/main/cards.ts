/*
 * Takes applications for cards, finds coupons, and activates or deactivates issued cards. An
 * application arrives either as a full form with documents or as a short JSON request; both end in
 * `apply`, which hands the details to the state function and words the answer. Activation and
 * deactivation work on a request that already exists, found by person and id.
 */
import { Hono, type Context } from 'hono';
import type { CardCouponRequest, CardRequest } from '@/cards/data/cardRecords';
import type { Signed } from '../session';
import { activateCard, applyForCard, cardRequestsOf, couponFor, findIssuedCard } from '../state/cards';

const NEEDED_TEXTS = [
  'first_name',
  'last_name',
  'name_on_card',
  'phone_number',
  'phone_code',
  'passport_number',
  'address',
  'salutation',
  'state',
  'passport_issued_date',
  'passport_expiry_date',
  'date_of_birth',
  'card_type',
  'place_of_birth',
  'occupation',
  'city',
  'postal_code',
  'gender',
  'country',
  'country_code',
];
/**
 * These parts have to be uploaded files; a text under the same name counts as missing.
 */
const NEEDED_FILES = ['passport_bio_page', 'passport_with_selfie', 'digital_signature'];

/**
 * The state function returns a text when it refuses and the new application otherwise. Only the id
 * of the application is sent back.
 */
const apply = (c: Context<Signed>, details: Partial<CardRequest>, couponCode?: string) => {
  const outcome = applyForCard(c.get('person'), details, couponCode);
  return typeof outcome === 'string'
    ? c.json({ error: outcome }, 422)
    : c.json({ data: { application_id: outcome.id } }, 201);
};

/** Applications for cards, and the cards that are issued for them. */
export const cards = new Hono<Signed>();

cards.get('/cards/requests', (c) => c.json({ data: cardRequestsOf(c.get('person')) }));

cards.post('/cards/users', async (c) => {
  const form = await c.req.formData();
  const valueOf = (name: string) => form.get(`card_account[${name}]`);
  const textOf = (name: string) => String(valueOf(name) ?? '');
  // Texts and files are gathered into one list, so the client learns of all gaps at once. An
  // absent text reads as empty and so counts as missing, but a text of spaces passes.
  const missing = [
    ...NEEDED_TEXTS.filter((name) => !textOf(name)),
    ...NEEDED_FILES.filter((name) => !(valueOf(name) instanceof File)),
  ];
  if (missing.length > 0) {
    // Each name maps to a list of messages, for example `city` to a list holding "can't be blank".
    return c.json({ errors: Object.fromEntries(missing.map((name) => [name, ["can't be blank"]])) }, 422);
  }
  // Just seven of the twenty required texts go into the application; the others, like the files,
  // are only checked for presence.
  const { name_on_card, address, city, state, postal_code, country, card_type } = Object.fromEntries(
    NEEDED_TEXTS.map((name) => [name, textOf(name)]),
  );
  const details = { name_on_card, address, city, state, postal_code, country, card_type };
  return apply(c, details, String(form.get('coupon_code') ?? ''));
});

cards.post('/cards/requests', async (c) => {
  // Unlike the form route, this one checks no fields itself: a request without details passes on
  // an empty object, and the state function decides.
  const { card_request: details = {}, coupon_code: coupon } = await c.req.json<{
    card_request?: Partial<CardRequest>;
    coupon_code?: string;
  }>();
  return apply(c, details, coupon);
});

cards.post('/cards/coupon_claimabilities', async (c) => {
  // The first lookup asks for the wanted type and wins if it succeeds; the second passes an empty
  // type to widen the search.
  const { coupon_code, card_type } = await c.req.json<CardCouponRequest>();
  // A coupon for another type of card is found too: the app has to tell by its type.
  const coupon = couponFor(coupon_code, card_type) ?? couponFor(coupon_code, '');
  return coupon ? c.json({ data: coupon }) : c.json({ error: 'Coupon not found' }, 404);
});

cards.post('/cards/requests/:id/activations', async (c) => {
  const form = await c.req.formData();
  const selfie = form.get('card_detail[attachment_attributes][file]');
  // The picture must be a file, but only the card number is handed to the activation.
  if (!(selfie instanceof File)) return c.json({ error: 'A selfie with the card is missing' }, 422);
  const number = String(form.get('card_detail[card_number]') ?? '');
  const problem = activateCard(c.get('person'), c.req.param('id'), number);
  return problem ? c.json({ error: problem }, 422) : c.json({ success: true });
});

cards.delete('/cards/details/:id', (c) => {
  const request = findIssuedCard(c.get('person'), c.req.param('id'));
  if (!request) return c.json({ error: 'Card not found' }, 404);
  // Changes the stored card detail in place. The request stays in the person's list with the new
  // status instead of being removed.
  Object.assign(request.card_detail!, { status: 'deactivated' });
  return c.body(null, 204);
});
