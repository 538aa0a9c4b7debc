/*
 * Puts the routers of the main back end together under their prefixes. Hono runs matching handlers
 * in the order in which they were registered, so the order of these lines is part of the
 * behaviour.
 */
import { Hono } from 'hono';
import { signedIn, type Signed } from '../session';
import { account } from './account';
import { analytics } from './analytics';
import { auth } from './auth';
import { cardIssuer } from './cardIssuer';
import { cards } from './cards';
import { cardUse } from './cardUse';
import { cryptoTransfers } from './cryptoTransfers';
import { dashboard } from './dashboard';
import { notifications } from './notifications';
import { p2pMarket } from './p2pMarket';
import { p2pOffers, p2pOfferSearch } from './p2pOffers';
import { p2pTrades } from './p2pTrades';
import { payouts } from './payouts';
import { security } from './security';
import { users } from './users';

/** The main back end: the account routes are open, all else asks for a session. */
export const mainBackEnd = new Hono<Signed>();

mainBackEnd.route('/auth', auth);
mainBackEnd.route('/auth', account);
// Must stay above the routers mounted below: a route registered before this check would answer
// without it, and would find no `person` in the context.
mainBackEnd.use('/v1/*', signedIn);
mainBackEnd.use('/v2/*', signedIn);
mainBackEnd.route('/v1', users);
mainBackEnd.route('/v1', dashboard);
mainBackEnd.route('/v1', cryptoTransfers);
mainBackEnd.route('/v1', payouts);
mainBackEnd.route('/v1', security);
mainBackEnd.route('/v1', notifications);
mainBackEnd.route('/v1', analytics);
mainBackEnd.route('/v1', cards);
mainBackEnd.route('/v1', p2pMarket);
mainBackEnd.route('/v1', p2pOffers);
mainBackEnd.route('/v2', p2pOfferSearch);
// This router's own paths begin with `/trades` or `/reviews`, so one trade is found at
// `/v1/p2p_trades/trades/:id`.
mainBackEnd.route('/v1/p2p_trades', p2pTrades);
mainBackEnd.route('/v1', cardIssuer);
mainBackEnd.route('/v1', cardUse);
