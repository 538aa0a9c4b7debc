/** The ledger account from which the operator pays out deposits. */
export const MASTER_WALLET_ID = '0.0.800';

/**
 * The main back end is reached by number and the agents back end by name, so that a session header sent
 * to the wrong one is seen.
 */
export const addressesFor = (port) => ({
  API_URL: `http://127.0.0.1:${port}/api`,
  AGENTS_API_URL: `http://localhost:${port}/agents/api/upstream`,
  WEB_APP_URL: `http://127.0.0.1:${port}/web`,
  WEB_SITE_URL: `http://127.0.0.1:${port}/site`,
  AUTHENTICATOR_ANDROID_URL: `http://127.0.0.1:${port}/site/authenticator-app`,
  FLAG_IMAGE_URL: `http://127.0.0.1:${port}/pictures`,
  USDC_LOGO_URL: `http://127.0.0.1:${port}/pictures/usdc.png`,
  STELLAR_EXPLORER_URL: `http://127.0.0.1:${port}/site/stellar-explorer`,
  MONEYGRAM_LOCATIONS_URL: `http://127.0.0.1:${port}/site/cash-locations`,
  AGENTS_WEB_URL: `http://127.0.0.1:${port}/web`,
  HEDERA_EXPLORER_URL: `http://127.0.0.1:${port}/site/explorer`,
  CARD_ISSUER_PRIVACY_URL: `http://127.0.0.1:${port}/site/card-issuer-privacy`,
  STATES_LOOKUP_URL: `http://127.0.0.1:${port}`,
  P2P_CHAT_SOCKET_URL: `ws://127.0.0.1:${port}/cable`,
  HELP_DESK_URL: `http://127.0.0.1:${port}/site/help-desk`,
  P2P_BUY_GUIDE_URL: `http://127.0.0.1:${port}/site/guides/buy-offers`,
  P2P_SELL_GUIDE_URL: `http://127.0.0.1:${port}/site/guides/sell-offers`,
  MASTER_WALLET_ID,
  CARD_KEY_PATH: '/v1/cards/details_key',
  TOVIK_ENABLED: 'true',
  IS_PRODUCTION: 'false',
});
