/*
 * Builds the country choices once, at load: banned countries left out, the rest sorted by name,
 * and a second list in the same order with dial codes as badges.
 */
import { Flag } from '@/agent/core/components/Flag';
import { COUNTRIES } from '@/agent/core/rules/countries';
import { BANNED_COUNTRIES } from '@/ui/bannedCountries';

/**
 * Widened to plain strings so that includes takes any country key.
 */
const banned: readonly string[] = BANNED_COUNTRIES;

/** The countries that a store can be in, by name. */
export const countryOptions = Object.entries(COUNTRIES)
  .filter(([iso]) => !banned.includes(iso))
  .sort(([, a], [, b]) => a.name.localeCompare(b.name))
  .map(([iso, { name }]) => ({ key: iso, title: name, leading: <Flag iso2={iso} /> }));

export const dialOptions = countryOptions.map((option) => ({
  ...option,
  badge: `+${COUNTRIES[option.key]?.dialCode}`,
}));
