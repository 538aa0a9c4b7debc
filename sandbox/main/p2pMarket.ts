/*
 * Serves the fixed lists of the peer-to-peer market, a person's payment accounts, traders'
 * profiles and reviews, broker applications and the scam notice. Fixed lists go out as they are;
 * the rest is read from the payment account and trader records of the signed-in person, or of the
 * person named in the path. Handlers change those records in place, and a request under the trades
 * path also renews the time the trader was last seen.
 */
import { Hono } from 'hono';
import type { P2PBankAccountForm, P2POnlineWalletForm } from '@/p2p/data/accountRecords';
import type { Signed } from '../session';
import { addBankAccount, addOnlineWallet, paymentAccountsOf, removeAccount } from '../state/p2pAccounts';
import { applyAsBroker } from '../state/p2pApplications';
import { banksOf, COUNTRIES, CURRENCIES, PAYMENT_METHODS, TAGS } from '../state/p2pMarket';
import { allReviews, profileOf, traderOf } from '../state/p2pProfiles';
import { personByName } from '../state/people';

const NOT_FOUND = { error: 'Not found' };

/**
 * The currencies, payment methods and countries of the peer-to-peer market, and the profiles of its traders.
 */
export const p2pMarket = new Hono<Signed>();

// Runs before the handlers registered below, so even reading a list counts as being seen. The
// profile, broker and scam notice paths lie outside the pattern and do not count. The time is in
// milliseconds.
p2pMarket.use('/p2p_trades/*', async (c, next) => {
  traderOf(c.get('person')).lastSeenAt = Date.now();
  await next();
});

p2pMarket.get('/p2p_trades/payment_methods', (c) => c.json({ all_payment_methods: PAYMENT_METHODS }));
// Without a country the lookup gets an empty text, and its result is sent as it is.
p2pMarket.get('/p2p_trades/payment_methods/country_banks', (c) =>
  c.json(banksOf(c.req.query('country') ?? '')),
);
p2pMarket.get('/p2p_trades/countries', (c) => c.json(COUNTRIES));
p2pMarket.get('/p2p_trades/currencies', (c) => c.json(CURRENCIES));
p2pMarket.get('/p2p_trades/tags', (c) => c.json(TAGS));

p2pMarket.get('/p2p_trades/bank_accounts', (c) => c.json(paymentAccountsOf(c.get('person')).bankAccounts));

p2pMarket.get('/p2p_trades/bank_accounts/:id', (c) => {
  const { bankAccounts } = paymentAccountsOf(c.get('person'));
  // Ids are compared as texts because the path parameter is one, and only the person's own
  // accounts are searched.
  const account = bankAccounts.find(({ id }) => String(id) === c.req.param('id'));
  return account ? c.json(account) : c.json(NOT_FOUND, 404);
});

p2pMarket.post('/p2p_trades/bank_accounts', async (c) => {
  const problem = addBankAccount(c.get('person'), await c.req.json<Partial<P2PBankAccountForm>>());
  // The reason is wrapped in a list here, while the broker and not-found answers give `error` as a
  // plain text.
  return problem ? c.json({ error: [problem] }, 422) : c.json({ success: true }, 201);
});

// The person's own list is handed over, so `removeAccount` can serve bank accounts and online
// wallets alike without knowing which it has.
p2pMarket.delete('/p2p_trades/bank_accounts/:id', (c) =>
  removeAccount(paymentAccountsOf(c.get('person')).bankAccounts, c.req.param('id'))
    ? c.json({ success: true })
    : c.json(NOT_FOUND, 404),
);

p2pMarket.get('/p2p_trades/online_wallets', (c) => c.json(paymentAccountsOf(c.get('person')).onlineWallets));

p2pMarket.post('/p2p_trades/online_wallets', async (c) => {
  const problem = addOnlineWallet(c.get('person'), await c.req.json<Partial<P2POnlineWalletForm>>());
  return problem ? c.json({ error: [problem] }, 422) : c.json({ success: true }, 201);
});

p2pMarket.delete('/p2p_trades/online_wallets/:id', (c) =>
  removeAccount(paymentAccountsOf(c.get('person')).onlineWallets, c.req.param('id'))
    ? c.json({ success: true })
    : c.json(NOT_FOUND, 404),
);

p2pMarket.get('/p2p_trades/reviews/all_profiles_reviews.json', (c) => c.json({ data: allReviews() }));

// Shows the profile of whoever has this username, not just that of the signed-in person.
p2pMarket.get('/profile/:username', (c) => {
  const person = personByName(c.req.param('username'));
  return person ? c.json(profileOf(person)) : c.json(NOT_FOUND, 404);
});

p2pMarket.get('/brokers/check_broker', (c) => c.json({ status: traderOf(c.get('person')).brokerStatus }));

p2pMarket.post('/brokers', async (c) => {
  const person = c.get('person');
  // Only someone whose status is still `not_a_broker` may apply. The test comes before the form is
  // read, so a repeated application is refused with 409 whatever it holds.
  if (traderOf(person).brokerStatus !== 'not_a_broker') {
    return c.json({ error: 'You have already applied to become a broker' }, 409);
  }
  // A refusal is already a complete answer body and is sent without a wrapper.
  const refused = applyAsBroker(person, await c.req.formData());
  return refused ? c.json(refused, 422) : c.json({ success: true }, 201);
});

p2pMarket.get('/scam_alert', (c) =>
  c.json({ message: traderOf(c.get('person')).hasClosedScamNotice ? 'closed' : 'not_yet_closed' }),
);

p2pMarket.patch('/scam_alert', async (c) => {
  const { scam_alert: change } = await c.req.json<{ scam_alert?: string }>();
  const trader = traderOf(c.get('person'));
  // Closing is final: once true, the value stays true whatever is sent, and any text other than
  // `closed` leaves an open notice open. The answer tells the resulting state, not the one asked
  // for.
  trader.hasClosedScamNotice ||= change === 'closed';
  return c.json({ message: trader.hasClosedScamNotice ? 'closed' : 'not_yet_closed' });
});
