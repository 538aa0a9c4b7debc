/*
 * Joins the routers of the agents back end into one, all mounted at the root, so each router
 * spells out its full paths. Hono runs matching handlers in the order of their registration, which
 * makes the order here part of the behavior. The public reads come first and answer before
 * `asUser` is reached; the routers after it can take `person` from the context. The store routers
 * come last and add their own check of the role on each route.
 */
import { Hono } from 'hono';
import type { Signed } from '../session';
import { agentPurchases } from './agentPurchases';
import { agentReferrals } from './agentReferrals';
import { agentWallets } from './agentWallets';
import { fiatCheckouts } from './fiatCheckouts';
import { depositAccount } from './depositAccount';
import { identityChecks } from './identityChecks';
import { offramp } from './offramp';
import { payments } from './payments';
import { payouts } from './payouts';
import { publicReads } from './publicReads';
import { spins } from './spins';
import { storeIntegrations } from './storeIntegrations';
import { storeInvoices } from './storeInvoices';
import { storeMoney } from './storeMoney';
import { storeProfiles } from './storeProfiles';
import { storeSales } from './storeSales';
import { storeTeam } from './storeTeam';
import { stores } from './stores';
import { swaps } from './swaps';
import { transfers } from './transfers';
import { asUser } from './user';
import { usdcDeposits } from './usdcDeposits';
import { wallets } from './wallets';
import { yellowCardChannels } from './yellowCard';

/** The agents back end; its side services lie beside it on the same site. */
export const agentsBackEnd = new Hono<Signed>();

agentsBackEnd.route('/', publicReads);
// Applies to what is registered below it. A router moved above this line would run without it, and
// its `c.get('person')` would give undefined.
agentsBackEnd.use(asUser);
for (const subject of [
  wallets,
  transfers,
  swaps,
  payments,
  usdcDeposits,
  depositAccount,
  offramp,
  payouts,
  agentWallets,
  agentPurchases,
  spins,
  agentReferrals,
  identityChecks,
  yellowCardChannels,
  fiatCheckouts,
]) {
  agentsBackEnd.route('/', subject);
}
/**
 * Routers such as `storeMoney` are typed with `StoreCall`, whose context also holds a store, so
 * they stand in a list of their own.
 */
const storeSubjects = [
  stores,
  storeProfiles,
  storeIntegrations,
  storeInvoices,
  storeMoney,
  storeTeam,
  storeSales,
];
for (const subject of storeSubjects) agentsBackEnd.route('/', subject);
