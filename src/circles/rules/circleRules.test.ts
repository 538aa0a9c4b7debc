/*
 * Checks the circle rules with tables of cases, most of them placed at the edges where an answer
 * changes.
 */
import { reliabilityTone, tovik } from '../components/kit/tovik';
import { demoCircles } from '../data/demoCircles';
import { blockerOf, EMPTY_DRAFT, hourLabel, sealCode, sealedCircle } from './newCircle';
import { statusChip } from './statusChip';
import { timeLeft } from './timeLeft';

const trip = (scenario: string) => demoCircles(scenario)[0]!;

// The two altered rows pin the precedence: being late outranks holding the chair, and having sent
// outranks being late.
test.each([
  [trip('forming'), '2 of 3'],
  [trip('sealed'), 'Sealed'],
  [trip('complete'), 'Complete'],
  [trip('late'), 'Late'],
  [{ ...trip('payout'), late: true }, 'Late'],
  [trip('payout'), 'Your chair'],
  [{ ...trip('late'), sent: ['you'] }, 'Sent'],
  [trip('running'), 'Send today'],
])('the chip of circle %# is "%s"', (circle, text) => expect(statusChip(circle)[0]).toBe(text));

// The first row is 90,061 seconds. The shown time rounds down to 25:01:01, while the spoken one
// rounds 1501.02 minutes up to 1502, which is 25 hours 2 minutes. A moment that has passed counts
// as zero.
test.each([
  [(25 * 3600 + 61) * 1000, '25:01:01', '25 hours 2 minutes'],
  [100 * 3_600_000, '100:00:00', '100 hours 0 minutes'],
  [999, '00:00:00', '0 hours 1 minutes'],
  [-5000, '00:00:00', '0 hours 0 minutes'],
])('%d ms are shown as %s', (left, shown, spoken) =>
  expect(timeLeft(1_000_000 + left, 1_000_000)).toEqual({ shown, spoken }),
);

// The scores sit on both sides of each step: 90 is the lowest green one, and 70 the lowest gold
// one.
test.each([
  [90, tovik.green],
  [89, tovik.gold],
  [70, tovik.gold],
  [69, tovik.red],
])('a reliability of %d has its colour', (score, tone) => expect(reliabilityTone(score)).toBe(tone));

const NAMED = { ...EMPTY_DRAFT, name: ' Ski trip ' };
const TOLD = { ...NAMED, purposeEmoji: '🚗', purposeLabel: ' Cabin ' };

// Blank text counts as missing. The person takes a seat too, so one invited friend makes 2 of 3.
test.each([
  [{ ...EMPTY_DRAFT, name: '  ' }, 'Name your circle'],
  [{ ...NAMED, purposeLabel: 'Cabin' }, 'Add what the pot is for'],
  [{ ...TOLD, purposeLabel: '  ' }, 'Add what the pot is for'],
  [{ ...TOLD, invited: 1 }, 'Waiting for friends (2 of 3 minimum)'],
  [{ ...TOLD, invited: 2 }, undefined],
])('draft %# lacks: %s', (draft, blocker) => expect(blockerOf(draft)).toBe(blocker));

test('a draft is sealed with everybody in it', () => {
  const circle = sealedCircle({ ...TOLD, invited: 4, cadence: 'weekly' });
  expect(circle).toMatchObject({
    name: 'Ski trip',
    purposeLabel: 'Cabin',
    status: 'sealed',
    cadence: 'weekly',
  });
  // Sorting takes the shuffle out of the comparison: four friends and the person make five seats.
  expect([...circle.order].sort()).toEqual(['kai', 'maya', 'theo', 'you', 'zoe']);
  expect(sealCode()).toMatch(/^([0-9a-f]{4} ){2}[0-9a-f]{4}$/);
  expect([11, 12, 17, 21].map(hourLabel)).toEqual(['11am', '12pm', '5pm', '9pm']);
});
