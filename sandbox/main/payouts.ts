/*
 * Answers the calls about coins, saved wallet addresses and partner pages by handing the signed-in
 * person to the state modules. Creating and changing an address share `save`, which tells them
 * apart by whether an id comes along.
 */
import { Hono, type Context } from 'hono';
import type { WalletDetails } from '@/transfers/data/payoutRecords';
import type { Signed } from '../session';
import { CHAINS, deleteAddress, saveAddress, savedAddressesOf } from '../state/savedAddresses';
import { partnerPageOf } from '../state/walletPartner';

const itemsOf = (codes: string[]) => codes.map((value) => ({ value }));

/**
 * A body without the wrapper object counts as an empty address, so `saveAddress` still gets an
 * object to judge. What it returns is the text of the problem, or something falsy once saved.
 */
const save = async (c: Context<Signed>, id?: string) => {
  const { contact_wallet_address: given = {} } = await c.req.json<{
    contact_wallet_address?: Partial<WalletDetails>;
  }>();
  const problem = saveAddress(c.get('person'), given, id);
  return problem ? c.json({ errors: [{ detail: problem }] }, 422) : c.json({ message: 'Saved' });
};

/** The withdrawals and deposits of legacy mode through partners, and a person's saved addresses. */
export const payouts = new Hono<Signed>();

payouts.get('/coins', (c) => c.json({ data: { blockchains: itemsOf(Object.keys(CHAINS)) } }));

// A blockchain that `CHAINS` does not list gives an empty list of coins, not an error.
payouts.get('/contact_wallet_addresses/new', (c) =>
  c.json({ data: { coins: itemsOf(CHAINS[c.req.query('blockchain') ?? ''] ?? []) } }),
);

payouts.get('/contact_wallet_addresses', (c) => c.json({ data: savedAddressesOf(c.get('person')) }));

payouts.post('/contact_wallet_addresses', (c) => save(c));

payouts.put('/contact_wallet_addresses/:id', (c) => save(c, c.req.param('id')));

payouts.delete('/contact_wallet_addresses/:id', (c) =>
  deleteAddress(c.get('person'), c.req.param('id'))
    ? c.body(null, 204)
    : c.json({ error: 'Address not found' }, 404),
);

// Resolving against the request's own address makes a relative partner path absolute; an address
// that is absolute already stays as it is.
payouts.get('/payouts/withdrawals', (c) =>
  c.json({ data: { url: new URL(partnerPageOf(c.get('person'), 'sell'), c.req.url).href } }),
);

payouts.get('/trades/add_funds', (c) =>
  c.json({ url: new URL(partnerPageOf(c.get('person'), 'buy'), c.req.url).href }),
);
