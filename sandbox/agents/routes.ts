import { Hono } from 'hono';
import type { Signed } from '../session';
import { agentWallets } from './agentWallets';
import { depositAccount } from './depositAccount';
import { identityChecks } from './identityChecks';
import { payments } from './payments';
import { publicReads } from './publicReads';
import { swaps } from './swaps';
import { transfers } from './transfers';
import { asUser } from './user';
import { usdcDeposits } from './usdcDeposits';
import { wallets } from './wallets';

/** The agents back end; its side services lie beside it on the same site. */
export const agentsBackEnd = new Hono<Signed>();

agentsBackEnd.route('/', publicReads);
agentsBackEnd.use(asUser);
for (const subject of [
  wallets,
  transfers,
  swaps,
  payments,
  usdcDeposits,
  depositAccount,
  agentWallets,
  identityChecks,
]) {
  agentsBackEnd.route('/', subject);
}
