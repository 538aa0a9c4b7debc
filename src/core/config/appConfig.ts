/*
 * Turns the platform's build settings into typed constants, each worked out once when the module
 * loads. Texts pass through text, which puts a fallback in place of an empty setting; switches
 * compare the setting's text with a single word. AGENTS_WEB_ORIGIN is derived from two of the
 * constants, which therefore have to stand above it.
 */
import { buildSettings } from '@/platform/buildSettings';

const text = (key: string, fallback = ''): string => {
  const value = buildSettings[key];
  // Only undefined, null and '' give way to the fallback: 0 and false are kept, as '0' and
  // 'false'.
  return value === undefined || value === null || value === '' ? fallback : String(value);
};

/**
 * Without a setting this is undefined, where text would give ''.
 */
const optionalText = (key: string): string | undefined => text(key) || undefined;

/**
 * On by default: an absent setting becomes the text 'undefined', which differs from 'false'. The
 * comparison is exact, so 'False' leaves it on too.
 */
const onUnlessFalse = (key: string) => String(buildSettings[key]) !== 'false';
const onlyWhenTrue = (key: string) => String(buildSettings[key]) === 'true';

export const API_URL = text('API_URL', 'https://api.quimbelsarnix.example/api');
export const AGENTS_API_URL = text('AGENTS_API_URL', 'https://agents.quimbelsarnix.example/api/upstream');
/**
 * '296' gives 296. An absent or unreadable setting gives NaN, which is falsy like 0, and ends at
 * 295.
 */
export const AGENTS_CHAIN_ID = Number(buildSettings.AGENTS_CHAIN_ID) || 295;
export const AGENTS_ENABLE_CASH = onUnlessFalse('AGENTS_ENABLE_CASH');
export const AGENTS_ENABLE_YELLOWCARD = onUnlessFalse('AGENTS_ENABLE_YELLOWCARD');
export const AGENTS_ENABLE_STORES = onUnlessFalse('AGENTS_ENABLE_STORES');
export const AGENTS_ENABLE_CASH_WITHDRAW = onlyWhenTrue('AGENTS_ENABLE_CASH_WITHDRAW');
export const TOVIK_ENABLED = onlyWhenTrue('TOVIK_ENABLED');
export const SNAP_KIT_CLIENT_ID = text('SNAP_KIT_CLIENT_ID');
export const SINGULAR_API_KEY = optionalText('SINGULAR_API_KEY');
export const SINGULAR_SECRET = optionalText('SINGULAR_SECRET');
export const IS_PRODUCTION = onUnlessFalse('IS_PRODUCTION');
export const WEB_APP_URL = text('WEB_APP_URL', 'https://app.quimbelsarnix.example');
export const WEB_SITE_URL = text('WEB_SITE_URL', 'https://www.quimbelsarnix.example');

// Outside services. An empty address means that the picture or link it serves is left out.
export const MASTER_WALLET_ID = text('MASTER_WALLET_ID');
export const AGENTS_WEB_URL = text('AGENTS_WEB_URL');
/**
 * Stops at the first slash after the host, so a port stays and a path such as /api/upstream goes.
 */
const ORIGIN = /^https?:\/\/[^/]+/i;
/** Scheme and host of the agents web site; it may lie beside its back end. */
export const AGENTS_WEB_ORIGIN = ORIGIN.exec(AGENTS_WEB_URL || AGENTS_API_URL)?.[0] ?? '';
export const HEDERA_EXPLORER_URL = text('HEDERA_EXPLORER_URL');
export const STELLAR_EXPLORER_URL = text('STELLAR_EXPLORER_URL');
export const FLAG_IMAGE_URL = text('FLAG_IMAGE_URL');
export const USDC_LOGO_URL = text('USDC_LOGO_URL');
export const LOGO_IMAGE_URL = text('LOGO_IMAGE_URL');
export const STATES_LOOKUP_URL = text('STATES_LOOKUP_URL');
export const P2P_CHAT_SOCKET_URL = text('P2P_CHAT_SOCKET_URL');
export const HELP_DESK_URL = text('HELP_DESK_URL');
export const P2P_BUY_GUIDE_URL = text('P2P_BUY_GUIDE_URL');
export const P2P_SELL_GUIDE_URL = text('P2P_SELL_GUIDE_URL');
export const MONEYGRAM_LOCATIONS_URL = text('MONEYGRAM_LOCATIONS_URL');
export const CARD_ISSUER_PRIVACY_URL = text('CARD_ISSUER_PRIVACY_URL');
export const AUTHENTICATOR_ANDROID_URL = text(
  'AUTHENTICATOR_ANDROID_URL',
  'https://play.google.com/store/apps/details?id=com.google.android.apps.authenticator2',
);
export const AUTHENTICATOR_IOS_URL = text(
  'AUTHENTICATOR_IOS_URL',
  'https://apps.apple.com/app/google-authenticator/id388497605',
);
export const CARD_KEY_PATH = text('CARD_KEY_PATH');
