/*
 * Checks the names and initials of a user in several states of completeness, then which source
 * wins for the locked and the free amounts. The profile takes the first two words, the home screen
 * one letter of each name field.
 */
import { available, escrowed } from './escrow';
import { displayName, homeInitials, profileInitials } from './people';

test.each([
  [{ first_name: 'maria', last_name: 'lima' }, 'maria lima', 'ML', 'ML'],
  [{ first_name: 'Ana Luisa', last_name: 'Costa' }, 'Ana Luisa Costa', 'AL', 'AC'],
  [{ username: 'kofi_m' }, '', 'K', '?'],
  [undefined, '', '?', '?'],
])('%j', (user, name, inProfile, atHome) => {
  expect([displayName(user), profileInitials(user), homeInitials(user)]).toEqual([name, inProfile, atHome]);
});

test('nothing is a figure too, a missing one is not', () => {
  // A 0 on the holding beats the second source, so the fallback must test for absence, not
  // falsiness.
  const usdq = { tokenId: 't', balance: '5' };
  expect([
    escrowed({ ...usdq, lockedInEscrow: 0 }, { locked: 3 }),
    escrowed(usdq, { locked: '3' }),
    escrowed(usdq, {}),
    escrowed(usdq, undefined),
    available({ ...usdq, availableBalance: '0' }, { available: 9 }),
    available(usdq, { available: 9 }),
    available(undefined, { available: 9 }),
  ]).toEqual([0, 3, 0, undefined, 0, 5, 9]);
});
