/*
 * Runs the clipboard code against a clipboard in memory and a digest that can be read in the
 * assertions.
 */
import { clipboard } from './clipboard';
import { secureStore } from './secureStore';

jest.mock('./digest', () => ({ digest: async (text: string) => `digest of ${text}` }));
// Jest lifts this mock above the imports, so the held text lives inside the factory.
jest.mock('expo-clipboard', () => {
  let held = '';
  return {
    getStringAsync: async () => held,
    setStringAsync: async (text: string) => void (held = text),
  };
});

test('a code in digits of another script is read like one that is typed', async () => {
  await clipboard.write('\u200e१२३ ४५६\u200e');
  expect(await clipboard.read()).toBe('123 456');
});

test('a secret that was copied before a restart is cleared, and what was copied since stays', async () => {
  await clipboard.writeSecret('SETUPKEY');
  // All that a new start of the app finds.
  expect(await secureStore.get('copied_secret')).toBe('digest of SETUPKEY');
  await clipboard.clearSecret();
  expect(await clipboard.read()).toBe('');

  // The digest of the list differs from the kept one: the list stays, but the kept digest goes all
  // the same.
  await clipboard.writeSecret('SETUPKEY');
  await clipboard.write('a shopping list');
  await clipboard.clearSecret();
  expect(await clipboard.read()).toBe('a shopping list');
  expect(await secureStore.get('copied_secret')).toBeNull();
});
