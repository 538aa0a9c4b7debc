/*
 * Lists the agents a person owns, hands over those given to them, and lets them give one away.
 * Giving takes two requests: the first sends out a code, the second brings it back and moves the
 * agent. Both go through findGift, which ties the code to one agent and one recipient. The
 * wallets, gifts and codes themselves live in the state modules.
 */
import { Hono } from 'hono';
import type { ClaimableAgentWallet, GenesisWallet, GiveAwayRequest } from '@/agent/core/data/records/agents';
import type { OtpConfirmation } from '@/agent/core/data/records/transfers';
import type { Signed } from '../session';
import { claimGift, giftsTo, giveAway } from '../state/agentGifts';
import { ledgerOf, type LedgerWallet } from '../state/ledger';
import type { Person } from '../state/person';
import { askForCode, refuseCode, useUpCode } from '../state/transferCodes';

/**
 * Expects a wallet with an agentName, which the route that lists agents makes sure of by its
 * filter. The fields of the agent come last and win over those above.
 */
const agentOf = ({ walletId, address, agentName, agent }: LedgerWallet): GenesisWallet => ({
  id: walletId,
  vanityName: agentName!,
  hederaAccountId: address,
  address,
  ...agent,
});

const claimableOf = ({ walletId, address, agentName }: LedgerWallet): ClaimableAgentWallet => ({
  walletId,
  vanityName: agentName,
  hederaAccountId: address,
});

/** The agents that a person owns, gives away and is given. */
export const agentWallets = new Hono<Signed>();

agentWallets.get('/hedera/genesis/wallets', (c) => {
  const rows = ledgerOf(c.get('person')).wallets.filter(({ agentName }) => agentName);
  return c.json({ data: { rows: rows.map(agentOf) } });
});

agentWallets.get('/hedera/genesis/claimable-transfers', (c) =>
  c.json({ data: giftsTo(c.get('person')).map(({ wallet }) => claimableOf(wallet)) }),
);

agentWallets.post('/hedera/genesis/claim-transfer', async (c) => {
  const { walletId } = await c.req.json<{ walletId: string }>();
  const person = c.get('person');
  // The search covers only gifts to this person, so the id of a gift meant for somebody else ends
  // in the 404 below.
  const gift = giftsTo(person).find(({ wallet }) => wallet.walletId === walletId);
  if (!gift) return c.json({ message: 'This agent is no longer waiting for you.' }, 404);
  claimGift(person, gift);
  return c.json({ data: { success: true } });
});

/**
 * Returns either a problem or the wallet with its recipient and subject; callers tell them apart
 * by whether there is a wallet. Trimming and lower case make the subject the same in both
 * requests: for wallet w1, " BOB@HOME " and "bob@home" both give "w1|bob@home".
 */
const findGift = (person: Person, { walletId, recipientEmail }: GiveAwayRequest) => {
  const wallet = ledgerOf(person).wallets.find((each) => each.agentName && each.walletId === walletId);
  const to = recipientEmail.trim().toLowerCase();
  if (!wallet) return { problem: "This agent isn't yours any more." };
  if (to === person.email) return { problem: 'This agent is yours already.' };
  return { wallet, to, subject: `${walletId}|${to}` };
};

agentWallets.post('/hedera/genesis/transfer/request-otp', async (c) => {
  const person = c.get('person');
  const { wallet, to, subject, problem } = findGift(person, await c.req.json<GiveAwayRequest>());
  if (!wallet) return c.json({ message: problem }, 400);
  return c.json({ data: askForCode(person, subject, `Use this code to give ${wallet.agentName} to ${to}:`) });
});

agentWallets.post('/hedera/genesis/transfer', async (c) => {
  const request = await c.req.json<GiveAwayRequest & OtpConfirmation>();
  const person = c.get('person');
  // Looked up anew, since the agent may have changed hands after the code was asked for.
  const { wallet, to, subject, problem } = findGift(person, request);
  if (!wallet) return c.json({ message: problem }, 400);
  // The subject is built from this request, so it differs from the earlier one if the agent or the
  // recipient was changed in between. A refusal returns here, before the code is used up or the
  // agent moves.
  const refused = refuseCode(person, request.transactionRef, request.otpCode, subject);
  if (refused) {
    return c.json({ error: refused.reason, remainingAttempts: refused.remainingAttempts }, 403);
  }
  useUpCode(request.transactionRef);
  giveAway(wallet, to);
  return c.json({ data: { success: true } });
});
