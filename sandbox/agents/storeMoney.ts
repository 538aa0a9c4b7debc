/*
 * Moves money out of a store, back to customers as refunds or to the owner as withdrawals. Both
 * take two calls: the first opens the refund or payout, the second names it, brings a code and
 * carries it out. A code is checked against the id of the very refund or payout, so it does not
 * fit another one. For refunds the server remembers the code's reference in `codes`; for
 * withdrawals the client sends it back. Starting and confirming need the owner, while lists are
 * open to lower roles.
 */
import { Hono, type Context } from 'hono';
import { carryOut, payoutsOf, startPayout } from '../state/storePayouts';
import { openRefund, payBack, quoteRefund, refundsOf, summaryOf } from '../state/storeRefunds';
import { askForCode, refuseCode, useUpCode } from '../state/transferCodes';
import { forRole, type StoreCall } from './storeAccess';

const PAYMENT = '/stores/:storeId/payments/:paymentId';

/**
 * Searches the store that `forRole` has put into the context, so it works only behind that check.
 */
export const paymentOf = (c: Context<StoreCall>) =>
  c.get('store').payments.find(({ id }) => id === c.req.param('paymentId'));

export const unknownPayment = (c: Context) => c.json({ message: 'This payment does not exist.' }, 404);

/** The reference of the code that each refund waits for, by the refund's id. */
const codes = new Map<string, string>();

/** The refunds of a store, and the withdrawals of its owner. */
export const storeMoney = new Hono<StoreCall>();

storeMoney.get(`${PAYMENT}/refunds`, forRole('staff'), (c) => {
  const payment = paymentOf(c);
  return payment ? c.json({ data: summaryOf(c.get('store'), payment) }) : unknownPayment(c);
});

storeMoney.post(`${PAYMENT}/refund/quote`, forRole('owner'), async (c) => {
  const payment = paymentOf(c);
  return payment ? c.json({ data: quoteRefund(payment, await c.req.json()) }) : unknownPayment(c);
});

storeMoney.post(`${PAYMENT}/refund`, forRole('owner'), async (c) => {
  const payment = paymentOf(c);
  if (!payment) return unknownPayment(c);
  const refund = openRefund(c.get('store'), payment, await c.req.json());
  // A refusal is told apart from a refund by its `message` field, and it brings its own status.
  if ('message' in refund) return c.json({ message: refund.message }, refund.status);
  const told = `Use this code to refund ${refund.amountPay} ${refund.currency}:`;
  const { transactionRef, expiresInSeconds } = askForCode(c.get('person'), refund.id, told);
  // The answer holds only the refund's id, so the reference is kept here for the confirmation:
  // refund r1 with reference t1 is stored as r1 → t1. A further request opens its own refund with
  // its own entry.
  codes.set(refund.id, transactionRef);
  return c.json({ data: { refundId: refund.id, expiresInSeconds } });
});

storeMoney.post(`${PAYMENT}/refund/confirm`, forRole('owner'), async (c) => {
  const payment = paymentOf(c);
  const { refundId, otpCode } = await c.req.json();
  // An unknown payment makes `refund` undefined as well, so one 404 covers both cases, and
  // `payment!` below is sound once a refund has been found.
  const refund = payment && refundsOf(c.get('store'), payment).find(({ id }) => id === refundId);
  if (!refund) return c.json({ message: 'This refund does not exist.' }, 404);
  const transactionRef = codes.get(refund.id) ?? '';
  const refused = refuseCode(c.get('person'), transactionRef, otpCode, refund.id);
  if (refused) return c.json(refused, 403);
  // The code is used up before the money moves, and so it is spent even when `payBack` ends in a
  // failure.
  useUpCode(transactionRef);
  payBack(c.get('store'), payment!, refund);
  // `payBack` reports through the refund object, so the outcome is read from its status after the
  // call.
  return refund.status === 'completed'
    ? c.json({ data: refund })
    : c.json({ message: refund.failureReason }, 400);
});

storeMoney.get('/stores/:storeId/payouts', forRole('manager'), (c) =>
  c.json({ data: payoutsOf(c.get('store')) }),
);

storeMoney.post('/stores/:storeId/balance/withdraw', forRole('owner'), async (c) => {
  const { amount, currency } = await c.req.json();
  const started = startPayout(c.get('store'), String(amount), String(currency));
  // A string is the reason for a refusal; anything else is the payout that was started.
  return typeof started === 'string' ? c.json({ message: started }, 400) : c.json({ data: started });
});

storeMoney.post('/stores/:storeId/balance/withdraw/confirm', forRole('owner'), async (c) => {
  const store = c.get('store');
  const { payoutId, transactionRef, otpCode } = await c.req.json();
  const payout = payoutsOf(store).find(({ id }) => id === payoutId);
  if (!payout) return c.json({ message: 'This withdrawal does not exist.' }, 404);
  const refused = refuseCode(c.get('person'), transactionRef, otpCode, payout.id);
  if (refused) return c.json(refused, 403);
  useUpCode(transactionRef);
  // `carryOut` returns a problem or nothing, unlike `payBack`, whose outcome is read from the
  // refund.
  const problem = carryOut(store, payout);
  return problem ? c.json({ message: problem }, 400) : c.json({ data: payout });
});
