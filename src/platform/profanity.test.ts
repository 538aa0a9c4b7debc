/*
 * Tries the matcher on plain and disguised swear words, and on names that must pass.
 */
import { holdsProfanity } from './profanity';

test.each([
  ['FastTrade_Pro', false],
  ['Bank transfer only, ask for Dickson Cummings', false],
  ['what a shit price', true],
  ['Sh1t trader', true],
  ['𝓼𝓱𝓲𝓽', true],
])('%s: %s', (text, expected) => {
  expect(holdsProfanity(text)).toBe(expected);
});
