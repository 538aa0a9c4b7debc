/*
 * Lists the payment requests of the signed-in owner and takes the owner's answer to them. Each
 * route first passes the session check and then the check of the owner that the call names. An
 * approval takes two calls: `confirmation` asks for a code tied to the request's id, and `approve`
 * has to bring that code back, while `reject` needs none. Only a pending request can be answered,
 * and the answer lives in the status of the request object itself.
 */
import { Hono, type Context, type Next } from 'hono';
import { signedIn, type Signed } from '../session';
import { approve, currentApprovals, findApproval } from '../state/approvals';
import { askForCode, refuseCode, useUpCode } from '../state/transferCodes';

const CLOSED = { message: 'This request has already been answered' };
const EXPIRED = { message: 'This request has expired' };

/** Lets a call through when its session belongs to the owner that the call names. */
const asOwner = async (c: Context<Signed>, next: Next) => {
  // A GET names its owner in the query, other methods in the JSON body. Hono keeps the body it has
  // read, so a handler can call `c.req.json()` again.
  const named = c.req.method === 'GET' ? c.req.query() : await c.req.json();
  // Both sides become strings, so '7' from a query matches an id that is the number 7.
  if (String(named.ownerUserExtId) !== String(c.get('person').id)) {
    return c.json({ message: 'Not your account' }, 403);
  }
  await next();
  return undefined;
};

/** The service that holds payments of agents until their owner has answered. */
export const approvals = new Hono<Signed>();

// `asOwner` reads `person` from the context, so it has to stand after the session check.
approvals.use(signedIn, asOwner);

approvals.get('/approvals', (c) => c.json({ approvals: currentApprovals(c.get('person')) }));

approvals.get('/approvals/:id', (c) => {
  const request = findApproval(c.get('person'), c.req.param('id'));
  return request ? c.json(request) : c.json({ message: 'No such request' }, 404);
});

approvals.post('/approvals/:id/:answer', async (c) => {
  const person = c.get('person');
  const { id, answer } = c.req.param();
  const request = findApproval(person, id);
  if (!request) return c.json({ message: 'No such request' }, 404);
  if (request.status === 'expired') return c.json(EXPIRED, 410);
  if (request.status !== 'pending') return c.json(CLOSED, 409);
  switch (answer) {
    case 'confirmation': {
      const told = `Use this code to approve a payment of ${request.amount} ${request.tokenSymbol ?? ''}:`;
      return c.json(askForCode(person, id, told));
    }
    case 'approve': {
      const { otpCode, transactionRef } = await c.req.json();
      // The id must be the same one that `confirmation` gave to `askForCode`, since it ties the
      // code to this request.
      const refused = refuseCode(person, transactionRef, otpCode, id);
      if (refused) return c.json(refused, 400);
      useUpCode(transactionRef);
      approve(person, request);
      return c.json({ status: request.status });
    }
    case 'reject':
      request.status = 'rejected';
      return c.json({ status: request.status });
    default:
      return c.notFound();
  }
});
