/*
 * Takes a person from the application for a virtual card to the card itself. The application form
 * is checked first; if accepted, the state function receives a way to build the link to the
 * identity page, and the answer carries the resulting card account. A second request then makes
 * the card.
 */
import { Hono } from 'hono';
import type { Signed } from '../session';
import { applyForVirtualCard, makeVirtualCard, mistakesIn } from '../state/cardIssuer';

const FIELDS = [
  'first_name',
  'middle_name',
  'last_name',
  'name_on_card',
  'card_type',
  'phone_number',
  'phone_code',
  'date_of_birth',
  'occupation',
  'annual_salary',
  'account_purpose',
  'expected_monthly_volume',
  'address',
  'city',
  'state',
  'postal_code',
  'country',
  'country_code',
  'country_of_issue',
];

/** Virtual cards: the application, the issuer's identity check, and the card itself. */
export const cardIssuer = new Hono<Signed>();

cardIssuer.post('/cards/users/create_rain_account', async (c) => {
  const form = await c.req.formData();
  const valueOf = (name: string) => form.get(`card_account[${name}]`);
  // Keeps just the listed names and turns absent ones into empty texts, so the check sees each
  // field as a text.
  const fields = Object.fromEntries(FIELDS.map((name) => [name, String(valueOf(name) ?? '')]));
  // The passport page is only tested for being an uploaded file; its content is not passed on.
  const errors = mistakesIn(fields, valueOf('passport_bio_page') instanceof File);
  if (Object.keys(errors).length > 0) return c.json({ errors }, 422);
  const { name_on_card, address, city, state, postal_code, country } = fields;
  const outcome = applyForVirtualCard(
    c.get('person'),
    { name_on_card, address, city, state, postal_code, country },
    (token) => {
      // A callback, because the token is not known until the application is handled. The search
      // parameters encode the return address, so its own slashes and colon cannot disturb the
      // outer link.
      const page = new URL(`/partner/card-issuer/${token}`, c.req.url);
      page.search = new URLSearchParams({
        lang: 'en',
        redirect: new URL('/web/cards/done', c.req.url).href,
      }).toString();
      return page.href;
    },
  );
  return typeof outcome === 'string' ? c.json({ error: outcome }, 422) : c.json(outcome.card_account, 201);
});

cardIssuer.post('/cards/requests/:id/create_rain_card', (c) => {
  const problem = makeVirtualCard(c.get('person'), c.req.param('id'));
  return problem ? c.json({ error: problem }, 422) : c.json({ success: true });
});
