/*
 * Puts the whole sandbox together as one Hono app: back ends, partner pages, steering and the
 * app's own pages. A request passes the CORS step, then for back-end paths the delay, the record
 * of calls and the detours, and then the first route that answers. Hono follows the order of
 * registration, so middleware stands before the routes, and the apps mounted at the root come
 * last.
 */
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import { approvals } from './agents/approvals';
import { fx } from './agents/fx';
import { agentsBackEnd } from './agents/routes';
import { support, uploads } from './agents/support';
import { cable } from './main/cable';
import { chatPictures } from './main/p2pTrades';
import { mainBackEnd } from './main/routes';
import { accountUnlock } from './pages/accountUnlock';
import { browserBuild, hasBrowserBuild } from './pages/browserBuild';
import { businessStorePay } from './pages/businessStorePay';
import { cardIssuerPages } from './pages/cardIssuer';
import { cardLoadApproval } from './pages/cardLoadApproval';
import { depositAccountPages } from './pages/depositAccount';
import { fonts } from './pages/fonts';
import { mailbox } from './pages/mailbox';
import { outsideWallet } from './pages/outsideWallet';
import { partnerPages } from './pages/partner';
import { payoutPartnerPages } from './pages/payoutPartner';
import { phone } from './pages/phone';
import { pictures } from './pages/pictures';
import { site } from './pages/site';
import { states } from './pages/states';
import { storePay } from './pages/storePay';
import { supportDesk } from './pages/supportDesk';
import { transferConfirmation } from './pages/transferConfirmation';
import { walletPartnerPages } from './pages/walletPartner';
import { keepCalls } from './steering/calls';
import { delayAnswers } from './steering/delay';
import { followDetours } from './steering/detours';
import { steering } from './steering/routes';

/**
 * Only the port is required. The app address defaults to '/', and a delay that is missing or 0
 * adds no delay step.
 */
interface Options {
  port: number;
  /** The address at which the app is served; without it this server serves the built app itself. */
  appAddress?: string;
  /** How many milliseconds the back ends usually take to answer. */
  delay?: number;
}

// The headers that hold the session. Sign-in sends them, and a web page may only read them when it is told so.
const SESSION_HEADERS = ['access-token', 'client', 'uid', 'expiry', 'token-type'];

const BACK_ENDS = ['/api/*', '/agents/*', '/uploads/*'];

export const createSandbox = ({ port, appAddress = '/', delay }: Options) => {
  const app = new Hono();
  // A script from another origin can read 'Date' only because it is exposed here. Browsers may
  // reuse a preflight answer for 600 seconds, which is ten minutes.
  app.use(cors({ origin: (origin) => origin, exposeHeaders: [...SESSION_HEADERS, 'Date'], maxAge: 600 }));
  for (const path of BACK_ENDS) {
    if (delay) app.use(path, delayAnswers(delay));
    // These must be registered before the routes below, as a route that answers ends the chain and
    // later middleware would not run.
    app.use(path, keepCalls, followDetours);
  }
  // Support lies at the root of the agents back end's site, not below its path.
  app.route('/api/support', support);
  app.route('/uploads', uploads);
  // Stands before the main back end, whose '/api' also covers this path, so that these routes get
  // the first chance to answer.
  app.route('/api/v0.1', states);
  app.route('/api', mainBackEnd);
  app.route('/agents/api/upstream', agentsBackEnd);
  app.route('/agents/api/mcp', approvals);
  app.route('/agents/api/fx', fx);
  app.route('/steering', steering);
  app.route('/pictures', pictures);
  app.route('/partner/deposit-account', depositAccountPages);
  // Two groups of pages share this prefix; a path that the first does not answer goes on to the
  // second.
  app.route('/partner', partnerPages);
  app.route('/partner', payoutPartnerPages);
  app.route('/partner/wallet', walletPartnerPages);
  app.route('/pay-store', businessStorePay);
  app.route('/partner/card-issuer', cardIssuerPages(appAddress));
  app.route('/pay', storePay);
  app.route('/outside-wallet', outsideWallet);
  app.route('/support-desk', supportDesk);
  app.route('/unlock-account', accountUnlock);
  app.route('/confirm-transfer', transferConfirmation);
  app.route('/approve-card-load', cardLoadApproval);
  app.route('/fonts', fonts);
  for (const path of ['/site', '/auth', '/snap', '/agentwallet']) app.route(path, site);
  app.route('/web/chat-pictures', chatPictures);
  app.route('/web', site);
  app.get('/cable', cable);
  app.route('/', mailbox);
  app.route('/', phone(appAddress));
  // Mounted after all other routes, so that they come before the built app at the root.
  if (hasBrowserBuild()) app.route('/', browserBuild(port));
  app.notFound((c) => c.json({ error: `Nothing at ${c.req.path}` }, 404));
  return app;
};
