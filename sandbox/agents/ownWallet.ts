import type { Context } from 'hono';
import { HTTPException } from 'hono/http-exception';
import type { Signed } from '../session';
import { walletByAddress } from '../state/ledger';

/** The wallet at an address, if it belongs to the caller; anybody else is refused. */
export const ownWallet = (c: Context<Signed>, address = '') => {
  const wallet = walletByAddress(address);
  if (wallet && wallet.owner === c.get('person')) return wallet;
  const res = c.json({ message: 'This wallet does not belong to you' }, 403);
  throw new HTTPException(403, { res });
};
