/*
 * Checks the circle store through its public calls, on the demo circles that setScenario loads.
 * Each test changes the store with circleStore and then reads the outcome back from useCircleStore
 * or through the rules.
 */
import { chairOf, memberOf, potOf, youAreChair, youSent } from '../rules/circleRules';
import { type Circle, YOU } from './circleRecords';
import { circleStore, useCircleStore } from './circleStore';

/**
 * Reads afresh on each call; a state kept in a variable wouldn't show later changes.
 */
const state = () => useCircleStore.getState();
const first = () => state().circles[0]!;
const HOUR_MS = 3_600_000;

// The store is a single module-wide object, so circles and streak would leak from one test into
// the next without this.
beforeEach(() => circleStore.setScenario('running'));

// Columns are scenario, name in the chair, pot in dollars and whether the person has sent. The
// pots fit the amount times all members but one: 5 × 4 = 20 with five members, 5 × 1 = 5 with two.
// An unknown scenario behaves like "running".
test.each([
  ['running', 'theo', 20, false],
  ['a name that nobody knows', 'theo', 20, false],
  ['payout', YOU, 20, false],
  ['sealed', undefined, 20, false],
  ['forming', undefined, 5, false],
  ['late', 'theo', 20, false],
  ['complete', undefined, 20, true],
])('the demo "%s" has its chair and its pot', (scenario, chair, pot, hasSent) => {
  circleStore.setScenario(scenario);
  const circle = first();
  expect([chairOf(circle)?.name, potOf(circle), youSent(circle)]).toEqual([chair, pot, hasSent]);
  expect(youAreChair(circle)).toBe(chair === YOU);
  expect(state()).toMatchObject({ scenario, streak: 12 });
});

// Two notices come from one send because circles and streak are set in separate calls.
test('a send counts in its circle alone, and tells twice', () => {
  circleStore.setScenario('late');
  const before = state();
  const told = jest.fn();
  const stop = useCircleStore.subscribe(told);
  circleStore.send('crew');
  expect(told).toHaveBeenCalledTimes(2);
  expect(first()).toMatchObject({ sent: ['maya', 'zoe', YOU], late: false, day: 2 });
  expect(state().streak).toBe(13);
  // A state that was read before the change stays as it was.
  expect(before.circles[0]).toMatchObject({ sent: ['maya', 'zoe'], late: true });
  // Asks for the very same object: a change copies the circle it concerns and passes the others
  // on, so their readers needn't render again.
  expect(state().circles[1]).toBe(before.circles[1]);

  const { circles } = state();
  circleStore.send('nobody');
  expect(state()).toMatchObject({ circles, streak: 14 });
  stop();
});

test('a new round keeps the members and seals their order anew', () => {
  circleStore.setScenario('complete');
  const { members, order } = first();
  circleStore.reshuffle('crew');
  // Taken out because it depends on the clock; it is checked as a range below.
  const { revealAt, ...circle } = first();
  expect(circle).toMatchObject({ status: 'sealed', day: 0, sent: [], members });
  // Compares sorted copies, since the new order can't be foretold, only that it holds the same
  // names.
  expect([...circle.order].sort()).toEqual([...order].sort());
  // 3 hours 12 minutes are 3.2 hours; the lower limit leaves the test 36 seconds to get here.
  expect(revealAt - Date.now()).toBeGreaterThan(3.19 * HOUR_MS);
  expect(revealAt - Date.now()).toBeLessThanOrEqual(3.2 * HOUR_MS);
});

test('a new circle comes first, under an id and a code of its own', () => {
  // The id and the code passed in have to lose against the ones that add makes.
  const id = circleStore.add({ ...first(), inviteCode: 'OLD' } as Circle);
  expect(id).toMatch(/^c\d{13}$/);
  expect(state().circles.map((circle) => circle.id)).toEqual([id, 'crew', 'rent']);
  // The code ends in the last four digits of the id: c1700000001234 gives NEW-1234.
  expect(first().inviteCode).toBe(`NEW-${id.slice(-4)}`);
});

test('closed circles go one by one, and the streak stays', () => {
  // Lifts the streak from 12 to 13, so that closing can be seen to leave it alone while a new
  // scenario sets it back.
  circleStore.send('crew');
  for (const id of ['nobody', 'crew', 'rent']) circleStore.close(id);
  expect(state()).toMatchObject({ circles: [], streak: 13 });
  circleStore.setScenario('empty');
  expect(state()).toMatchObject({ circles: [], streak: 12 });
});

test('a name that no member has stands for the person', () => {
  expect(memberOf(first(), 'stranger')).toEqual({ name: YOU, color: '#5BA7F0', reliability: 100, misses: 0 });
});
