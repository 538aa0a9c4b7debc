/*
 * Pays money out to banks, mobile money and cards, and keeps the recipients and linked accounts
 * for it. The usual path runs from a quote and its required fields to a code by `request-otp` and
 * then to the order, which must bring the code back with the same facts. Before paying, the order
 * route also sends the person to the partner's pages while an identity or terms check is
 * outstanding. Quotes, recipients and finished orders are held per person in what `payoutsOf`
 * returns.
 */
import { Hono } from 'hono';
import type {
  OfframpOrderRequest,
  OfframpOtpRequest,
  OfframpQuoteRequest,
} from '@/agent/core/data/records/payments';
import type { Signed } from '../session';
import { requirementsOf } from '../state/payoutFields';
import { partnerAccountOf } from '../state/payoutPartner';
import { payOut, payoutsOf, planConversion, quotePayout } from '../state/payouts';
import { askForCode, refuseCode, useUpCode } from '../state/transferCodes';
import { ownWallet } from './ownWallet';

/** The facts of an order that its code confirms; with other facts the code is refused. */
const subjectOf = (order: OfframpOtpRequest) =>
  [order.cryptoAmount, order.destinationAccountRef, order.sourceWalletAddress, order.recipientId].join('|');

/**
 * The path starts with a slash, so only the origin of `base` is kept: token t1 and name card give
 * `/partner/payouts/t1/card` on the same host.
 */
const partnerPage = (base: string, token: string, name: string) =>
  new URL(`/partner/payouts/${token}/${name}`, base).href;

/** Payouts to banks, to mobile money and to cards. */
export const payouts = new Hono<Signed>();

payouts.post('/payments/offramp/quote', async (c) => {
  const request = await c.req.json<OfframpQuoteRequest>();
  if (!(Number(request.sourceAmount) > 0)) return c.json({ message: 'The amount is missing' }, 400);
  return c.json({ data: quotePayout(c.get('person'), request) });
});

payouts.get('/payments/offramp/quote/:id/requirements', (c) => {
  // Quotes are looked up among the caller's own, so the id of another person's quote is unknown
  // here.
  const quote = payoutsOf(c.get('person')).quotes.get(c.req.param('id'));
  return quote ? c.json({ data: requirementsOf(quote.method) }) : c.json({ message: 'Unknown quote' }, 404);
});

payouts.post('/payments/offramp/withdrawal-plan', async (c) => {
  const { walletAddress, amount } = await c.req.json();
  // Throws a 403 unless the wallet is the caller's, so no plan is made for a foreign one.
  const wallet = ownWallet(c, walletAddress);
  return c.json({ data: planConversion(wallet, Number(amount)) });
});

payouts.get('/payments/recipients', (c) => {
  const { country, currency, method } = c.req.query();
  // All three values must match exactly; a query that leaves one out finds no recipient that has
  // it set.
  const rows = payoutsOf(c.get('person')).recipients.filter(
    (recipient) =>
      recipient.country === country && recipient.currency === currency && recipient.method === method,
  );
  return c.json({ data: { rows } });
});

payouts.delete('/payments/recipients/:id', (c) => {
  const { recipients } = payoutsOf(c.get('person'));
  const place = recipients.findIndex(({ id }) => id === c.req.param('id'));
  if (place < 0) return c.json({ message: 'Unknown recipient' }, 404);
  // `splice` changes the stored array itself; a filtered copy would leave the recipient in place.
  recipients.splice(place, 1);
  return c.json({ data: { success: true } });
});

payouts.get('/payments/onramp/cards', (c) => c.json({ data: partnerAccountOf(c.get('person')).cards }));

payouts.post('/payments/onramp/card/link', (c) => {
  const { token } = partnerAccountOf(c.get('person'));
  return c.json({ data: { bindingUrl: partnerPage(c.req.url, token, 'card') } });
});

payouts.get('/payments/onramp/bank-accounts', (c) =>
  c.json({ data: partnerAccountOf(c.get('person')).banks }),
);

payouts.post('/payments/onramp/bank/link', (c) => {
  const { token } = partnerAccountOf(c.get('person'));
  return c.json({ data: { widgetUrl: partnerPage(c.req.url, token, 'bank') } });
});

payouts.post('/payments/offramp/request-otp', async (c) => {
  const request = await c.req.json<OfframpOtpRequest>();
  const told = `Use this code to withdraw ${request.cryptoAmount} USDq:`;
  // The subject is built by the same function as in the order route. Whoever adds a fact to it
  // changes both sides at once, but both requests must then carry that fact.
  return c.json({ data: askForCode(c.get('person'), subjectOf(request), told) });
});

payouts.post('/payments/offramp/order', async (c) => {
  const person = c.get('person');
  const request = await c.req.json<OfframpOrderRequest>();
  // The key must be the same in the header and in the body, since the body's key is the one that
  // finds an earlier order.
  if (c.req.header('idempotency-key') !== request.idempotencyKey) {
    return c.json({ message: 'The idempotency key is missing' }, 400);
  }
  // A request with a known key is the same order, whatever has become of its code.
  const earlier = payoutsOf(person).byKey.get(request.idempotencyKey);
  if (earlier) return c.json({ data: earlier });
  // This stands after the search for an earlier order, because a repeated request brings a code
  // that is already used up and would otherwise be refused.
  const refused = refuseCode(person, request.transactionRef, request.otpCode, subjectOf(request));
  if (refused) return c.json(refused, 403);
  const { checks, token } = partnerAccountOf(person);
  // Identity comes before terms, so a person who lacks both gets the identity link first. These
  // answers leave before `useUpCode`, so they do not spend the code.
  if (checks.has('identity')) return c.json({ kycLink: partnerPage(c.req.url, token, 'identity') }, 428);
  if (checks.has('terms')) {
    const agreementLink = partnerPage(c.req.url, token, 'terms');
    return c.json({ code: 'AGREEMENT_REQUIRED', agreementLink }, 428);
  }
  const order = payOut(person, request);
  if ('message' in order) return c.json(order, 400);
  // Reached only when `payOut` has made an order; a refused payout returns above without spending
  // the code.
  useUpCode(request.transactionRef);
  return c.json({ data: order });
});
