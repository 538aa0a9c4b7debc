/*
 * Lists the transfers of a wallet and takes one from the choice of a recipient to its end. A
 * preview comes first and is answered with 201 when it succeeds; the transfer can then be
 * confirmed with a token, have its confirmation mailed again, or be cancelled. The rules are in
 * the state functions, whose results are turned into statuses here.
 */
import { Hono } from 'hono';
import type { CryptoTransferRequest, TransferRecipient } from '@/transfers/data/cryptoTransferRecords';
import type { Signed } from '../session';
import {
  cancelTransfer,
  confirmTransfer,
  findTransfer,
  mailConfirmation,
  previewTransfer,
  transfersOf,
} from '../state/cryptoTransfers';
import { personByName } from '../state/people';
import { walletOf } from '../state/wallet';

const PAGE_SIZE = 20;

/**
 * Shared by resending and cancelling, so a client cannot tell an unknown transfer from one that is
 * past confirming.
 */
const NOT_WAITING = { errors: [{ detail: 'This transfer is not waiting for a confirmation' }] };

/** The transfers of a legacy wallet. */
export const cryptoTransfers = new Hono<Signed>();

cryptoTransfers.get('/crypto_transfers', (c) => {
  // Pages count from 1, and anything that is not a positive number falls back to the first. Page 2
  // starts at 20 and covers entries 20 to 39.
  const start = (Math.max(1, Number(c.req.query('page')) || 1) - 1) * PAGE_SIZE;
  return c.json({ data: transfersOf(c.get('person')).slice(start, start + PAGE_SIZE) });
});

cryptoTransfers.post('/crypto_transfers/lookup_recipients', async (c) => {
  const { recipient } = await c.req.json<{ recipient?: string }>();
  const found = personByName(String(recipient));
  if (!found) return c.json({ errors: [{ detail: 'Recipient not found' }] }, 404);
  const { email, firstName, lastName } = found;
  // The id is that of the recipient's wallet, not of the person, and is sent as text. The e-mail
  // address appears both for display and as the value.
  const data: TransferRecipient = {
    id: String(walletOf(found).id),
    name: `${firstName} ${lastName}`,
    email,
    value: email,
  };
  return c.json({ data });
});

cryptoTransfers.post('/crypto_transfers/preview', async (c) => {
  const { crypto_transfer: request } = await c.req.json<{ crypto_transfer?: CryptoTransferRequest }>();
  if (!request) return c.json({ errors: [{ detail: 'Crypto transfer is missing' }] }, 422);
  const result = previewTransfer(c.get('person'), request);
  // The result is one of two shapes, told apart by the presence of `preview`. A refusal also
  // carries the estimate, next to the reason.
  if ('preview' in result) return c.json({ data: result.preview }, 201);
  return c.json({ errors: [{ detail: result.reason }], estimate: result.estimate }, 422);
});

cryptoTransfers.post('/crypto_transfers/:id/resend_confirmation', (c) =>
  mailConfirmation(c.get('person'), c.req.param('id'))
    ? c.json({ message: 'Confirmation email sent' })
    : c.json(NOT_WAITING, 422),
);

cryptoTransfers.post('/crypto_transfers/:id/confirmation', (c) => {
  // Goes by the transfer's id and the token in the query; the signed-in person is not passed
  // along, unlike in the other steps.
  const problem = confirmTransfer(c.req.param('id'), c.req.query('token'));
  return problem ? c.json({ errors: [{ detail: problem }] }, 422) : c.json({ message: 'Transfer confirmed' });
});

cryptoTransfers.put('/crypto_transfers/:id/cancel', (c) => {
  const transfer = cancelTransfer(c.get('person'), c.req.param('id'));
  // The bare transfer is sent, without the `data` wrapper that the list has.
  return transfer ? c.json(transfer) : c.json(NOT_WAITING, 422);
});

cryptoTransfers.get('/crypto_transfers/:id', (c) => {
  const transfer = findTransfer(c.get('person'), c.req.param('id'));
  return transfer ? c.json(transfer) : c.json({ error: 'Transfer not found' }, 404);
});
