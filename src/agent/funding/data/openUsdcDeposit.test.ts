/*
 * Checks that the stored deposits keep their order, change by id and stay apart by user and chain.
 * The writes are not awaited, so the read that follows must see them all, applied in the order of
 * the calls.
 */
import { openUsdcDeposit } from './openUsdcDeposit';

const deposit = (id: string, expiresAt?: string) => ({
  id,
  usdcAmount: '5',
  depositAddress: '0x1',
  expiresAt,
});
const stored = async () =>
  (await openUsdcDeposit.read('7', 'polygon')).map(({ id, hash, isReplaced }) => [id, hash, isReplaced]);

test('deposits are kept beside each other, expired ones too, and each change is of one alone', async () => {
  openUsdcDeposit.keep('7', 'polygon', deposit('a', '2020-01-01T00:00:00.000Z'));
  openUsdcDeposit.keep('7', 'polygon', deposit('b'));
  openUsdcDeposit.note('7', 'polygon', 'a', { hash: '0xa' });
  openUsdcDeposit.note('7', 'polygon', 'a', { isReplaced: true });
  // An unknown id must neither change a deposit nor add one.
  openUsdcDeposit.note('7', 'polygon', 'gone', { hash: '0xb' });
  expect(await stored()).toEqual([
    ['b', undefined, undefined],
    ['a', '0xa', true],
  ]);
  openUsdcDeposit.forget('7', 'polygon', 'gone');
  openUsdcDeposit.forget('7', 'polygon', 'b');
  expect(await stored()).toEqual([['a', '0xa', true]]);
  // Another user, or another chain of the same user, has a separate list.
  expect(await openUsdcDeposit.read('8', 'polygon')).toEqual([]);
  expect(await openUsdcDeposit.read('7', 'stellar')).toEqual([]);
});
