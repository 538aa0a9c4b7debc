/**
 * The settings of a build, taken from the environment. Each is optional: what is missing takes the
 * default that `src/core/config/appConfig.ts` gives it.
 */
const settingKeys = [
  'API_URL',
  'AGENTS_API_URL',
  'AGENTS_CHAIN_ID',
  'AGENTS_ENABLE_CASH',
  'AGENTS_ENABLE_YELLOWCARD',
  'AGENTS_ENABLE_STORES',
  'AGENTS_ENABLE_CASH_WITHDRAW',
  'TOVIK_ENABLED',
  'SNAP_KIT_CLIENT_ID',
  'SINGULAR_API_KEY',
  'SINGULAR_SECRET',
  'IS_PRODUCTION',
  'WEB_APP_URL',
  'WEB_SITE_URL',
  'MASTER_WALLET_ID',
  'AGENTS_WEB_URL',
  'HEDERA_EXPLORER_URL',
  'STELLAR_EXPLORER_URL',
  'FLAG_IMAGE_URL',
  'USDC_LOGO_URL',
  'LOGO_IMAGE_URL',
  'STATES_LOOKUP_URL',
  'P2P_CHAT_SOCKET_URL',
  'HELP_DESK_URL',
  'MONEYGRAM_LOCATIONS_URL',
  'CARD_ISSUER_PRIVACY_URL',
  'AUTHENTICATOR_ANDROID_URL',
  'AUTHENTICATOR_IOS_URL',
  'CARD_KEY_PATH',
];

/** What the build itself needs beside them. */
const buildKeys = ['GOOGLE_SERVICES_FILE', 'PUSH_PROJECT_ID', 'UPDATES_URL'];

const readSettings = (keys = settingKeys) =>
  Object.fromEntries(keys.filter((key) => process.env[key]).map((key) => [key, process.env[key]]));

module.exports = { settingKeys, buildKeys, readSettings };
