import { Hono } from 'hono';
import type { Signed } from '../session';
import { savedAddressesOf } from '../state/savedAddresses';

/** The ways out of a legacy wallet. */
export const payouts = new Hono<Signed>();

payouts.get('/contact_wallet_addresses', (c) => c.json({ data: savedAddressesOf(c.get('person')) }));
