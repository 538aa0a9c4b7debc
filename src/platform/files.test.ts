/*
 * Holds two shares open by hand to show that they run one after the other.
 */
import * as Sharing from 'expo-sharing';
import { shareFile } from './files';

jest.mock('expo-file-system', () => ({}));
jest.mock('expo-intent-launcher', () => ({}));
jest.mock('expo-sharing', () => ({ isAvailableAsync: async () => true, shareAsync: jest.fn() }));

test('a second file waits until the first one was handed on, whatever came of that', async () => {
  // Each call of the mock leaves here the function that ends it.
  const ends: ((failure?: Error) => void)[] = [];
  const shareAsync = jest
    .mocked(Sharing.shareAsync)
    .mockImplementation(
      () => new Promise((done, fail) => ends.push((failure) => (failure ? fail(failure) : done()))),
    );
  const share = (name: string) => shareFile({ uri: `file:///${name}`, name, contentType: 'application/pdf' });
  const first = share('a.pdf');
  const second = share('b.pdf');
  // Lets the waiting promise steps run first; otherwise the second share might merely not have
  // begun yet.
  await new Promise(process.nextTick);
  expect(shareAsync).toHaveBeenCalledTimes(1);
  // The first caller gets the error, yet the queue swallows it and goes on.
  ends[0]!(new Error('No app'));
  await expect(first).rejects.toThrow('No app');
  expect(shareAsync).toHaveBeenLastCalledWith('file:///b.pdf', expect.anything());
  ends[1]!();
  await second;
});
