/**
 * The settings of a build, taken from the environment. What is missing takes the default that
 * `src/core/config/appConfig.ts` gives it.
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
  'P2P_BUY_GUIDE_URL',
  'P2P_SELL_GUIDE_URL',
  'MONEYGRAM_LOCATIONS_URL',
  'CARD_ISSUER_PRIVACY_URL',
  'AUTHENTICATOR_ANDROID_URL',
  'AUTHENTICATOR_IOS_URL',
  'CARD_KEY_PATH',
];

/** What the build itself needs beside them. */
const buildKeys = ['GOOGLE_SERVICES_FILE', 'PUSH_PROJECT_ID', 'UPDATES_URL', 'UPDATES_CERTIFICATE'];

/** What a setting's name says about its value. Releases refuse plain traffic: only the local sandbox is reached by it. */
const rules = [
  [/SOCKET_URL$/, /^(wss:\/\/|ws:\/\/(127\.0\.0\.1|localhost):)/i, 'begin with wss://'],
  [/URL$/, /^(https:\/\/|http:\/\/(127\.0\.0\.1|localhost):)/i, 'begin with https://'],
  [/ENABLE|^IS_/, /^(true|false)$/, 'be true or false'],
  [/CHAIN_ID$/, /^\d+$/, 'be a whole number'],
];

const readSetting = (key, value) => {
  const [, isRight, wanted] = rules.find(([names]) => names.test(key)) ?? [];
  if (isRight && !isRight.test(value)) throw new Error(`${key} has to ${wanted}`);
  return [key, value];
};

/**
 * @param {string[]} [keys]
 * @param {Record<string, string | undefined>} [env]
 */
const readSettings = (keys = settingKeys, env = process.env) =>
  Object.fromEntries(keys.filter((key) => env[key]).map((key) => readSetting(key, env[key])));

/**
 * Where the app's code is updated from. What comes from there runs with the user's session, so the address
 * has to be https, and the code signed: `UPDATES_CERTIFICATE` is the path of the certificate in this project.
 * @param {Record<string, string | undefined>} [env]
 * @returns {import('expo/config').ExpoConfig['updates']}
 */
const readUpdates = (env = process.env) => {
  const { UPDATES_URL: url, UPDATES_CERTIFICATE: codeSigningCertificate } = env;
  if (!url) return { enabled: false };
  if (!/^https:\/\//i.test(url)) throw new Error('UPDATES_URL has to begin with https://');
  if (!codeSigningCertificate)
    throw new Error('UPDATES_URL needs an UPDATES_CERTIFICATE to check updates with');
  return {
    url,
    checkAutomatically: 'NEVER',
    codeSigningCertificate,
    codeSigningMetadata: { keyid: 'main', alg: 'rsa-v1_5-sha256' },
  };
};

module.exports = { settingKeys, buildKeys, readSettings, readUpdates };
