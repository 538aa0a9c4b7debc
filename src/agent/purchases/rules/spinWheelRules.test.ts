/*
 * Checks the wheel's pure rules with fixed inputs: how names fill the segments, at which angle a
 * segment lies under the pointer, and how amounts, progress and refusals are read. The shuffle is
 * left random here, so the tests with several names compare sorted names, repeats or positions and
 * not one exact order. Exact orders are expected just where the fallback names are used, since
 * these are not shuffled.
 */
import { NormalizedError } from '@/core/errors/NormalizedError';
import { HttpFailure } from '@/core/http/HttpFailure';
import {
  FALLBACK_WHEEL_NAMES,
  freeWalletProgress,
  landingRotation,
  placeWinner,
  seedWheel,
  shortLabel,
  spinBounty,
  spinFailure,
} from './spinWheelRules';

const FIVE = ['Agent-A', 'Agent-B', 'Agent-C', 'Agent-D', 'Agent-E'];

test('a wheel without names has its own; few names go round in one mixed order', () => {
  // There are eight fallback names, so the ninth place takes names[8 % 8] and starts again with
  // Nova.
  expect(seedWheel([]).map(shortLabel).slice(0, 9)).toEqual([
    ...FALLBACK_WHEEL_NAMES.map(shortLabel),
    'Nova',
  ]);
  const labels = seedWheel(FIVE);
  expect(labels).toHaveLength(24);
  // Sorting takes the random order out of the comparison; the next check then shows that this one
  // order repeats every five places.
  expect([...labels.slice(0, 5)].sort()).toEqual(FIVE);
  expect(labels.slice(5, 10)).toEqual(labels.slice(0, 5));
  // One prefix is cut, in either case, and just at the very start: a leading space keeps the name
  // whole.
  expect([undefined, 'AGENT-Agent-x', ' Agent-y'].map(shortLabel)).toEqual(['', 'Agent-x', ' Agent-y']);
});

test('the drawn name stands on its segment alone', () => {
  for (const index of [0, 11, 23]) {
    const labels = placeWinner(FIVE, 'Agent-C', index);
    expect(labels).toHaveLength(24);
    expect(labels.flatMap((name, place) => (name === 'Agent-C' ? [place] : []))).toEqual([index]);
  }
  // With the winner taken out no name is left, so the fallback names fill the other 23 places, and
  // the winner is slipped in before Lyra.
  const alone = placeWinner(['Agent-C'], 'Agent-C', 2);
  expect(alone.slice(0, 4)).toEqual(['Agent-Nova', 'Agent-Orbit', 'Agent-C', 'Agent-Lyra']);
  expect(placeWinner(FIVE, '', 5)[5]).toBe('');
});

// For 100, 6 and 4: the started turn is rounded up to 1, plus 4 makes 5 × 360 = 1800, and segment
// 6 adds 360 - 6 × 15 = 270, which gives 2070.
test.each([
  [0, 0, 4, 1440],
  [0, 1, 4, 1785],
  [0, 12, 4, 1620],
  [100, 6, 4, 2070],
  [1440, 0, 4, 2880],
  [1785, 23, 4, 3255],
  [0, 12, 1, 540],
])('from %d to segment %d in %d turns', (current, index, turns, angle) => {
  expect(landingRotation(current, index, turns)).toBe(angle);
});

test('bounties and progress are read leniently', () => {
  const bounties = ['12.5', '7 USDC', '', undefined].map((bountyAmountUsdc) =>
    spinBounty({ bountyAmountUsdc }),
  );
  expect(bounties).toEqual([12.5, 7, 0, 0]);
  const progress = (raffleClaimed?: number, raffleTotal?: number) =>
    freeWalletProgress({ total: 1, raffleClaimed, raffleTotal })?.pct;
  // 12.5 rounds up to 13, 99.9 to 100 and 0.5 to 1, while 120 is capped at 100.
  expect([progress(1, 8), progress(999, 1000), progress(1, 200), progress(1200, 1000)]).toEqual([
    13, 100, 1, 100,
  ]);
  expect([progress(1, 0), progress(undefined, 5), freeWalletProgress(null)]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
});

test('a refused spin is told by its status, else in the words of the server', () => {
  // The error's own message never turns up in the results: without words in the response, the
  // fallback is told.
  const refused = (status: number, data?: unknown) =>
    new NormalizedError({
      code: 'X',
      message: 'Own words',
      status,
      original: new HttpFailure('', { response: { data, status, statusText: '', headers: {} } }),
    });
  expect(
    [
      refused(403, { message: 'x' }),
      refused(409),
      refused(500, { message: 'The wheel rests' }),
      refused(500, { message: '' }),
      new NormalizedError({ code: 'NETWORK_ERROR', message: 'cut' }),
    ].map((failure) => spinFailure(failure, 'Fallback')),
  ).toEqual([
    { kind: 'no-spins' },
    { kind: 'no-respins' },
    { kind: 'error', message: 'The wheel rests' },
    { kind: 'error', message: 'Fallback' },
    { kind: 'error', message: 'Fallback' },
  ]);
});
