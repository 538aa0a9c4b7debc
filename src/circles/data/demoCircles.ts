/*
 * Builds the circles that the store starts from. A scenario is a small set of changes laid over
 * one base circle, and a second circle stands beside it unchanged; "empty" yields none. Times are
 * reckoned from a single now, so deadlines lie ahead whenever the demo is loaded.
 */
import { type Circle, type CircleMember, YOU } from './circleRecords';

const MINUTE_MS = 60_000;
const HOUR_MS = 60 * MINUTE_MS;

/** From the seal of a circle to its first chair. */
export const FIRST_REVEAL_MS = 3 * HOUR_MS + 12 * MINUTE_MS;

/**
 * This object and the sample friends stand in the members of both circles, so a member has to be
 * replaced, never altered in place.
 */
export const YOUR_SEAT: CircleMember = { name: YOU, color: '#5BA7F0', reliability: 100, misses: 0 };

/** Friends of the demo, who accept every invitation. */
export const SAMPLE_FRIENDS: readonly CircleMember[] = [
  { name: 'maya', color: '#E57BA8', reliability: 98, misses: 0 },
  { name: 'theo', color: '#F79237', reliability: 92, misses: 0 },
  { name: 'zoe', color: '#22B07D', reliability: 76, misses: 1 },
  { name: 'kai', color: '#A98BEA', reliability: 100, misses: 0 },
];

/**
 * Day counts from 0, so day 2 puts the third name of the order, theo, in the chair. Scenarios that
 * leave order and day alone inherit this.
 */
const tripCircle = (now: number): Circle => ({
  id: 'crew',
  name: 'Austin Crew',
  purposeEmoji: '🏖️',
  purposeLabel: 'Spring Break',
  amount: 5,
  cadence: 'daily',
  revealHour: 19,
  trustedOnly: false,
  organizer: true,
  members: [YOUR_SEAT, ...SAMPLE_FRIENDS],
  order: ['maya', 'zoe', 'theo', 'kai', YOU],
  status: 'running',
  day: 2,
  sent: ['maya', 'zoe'],
  dueAt: now + 23 * HOUR_MS + 42 * MINUTE_MS,
  late: false,
  revealAt: now + FIRST_REVEAL_MS,
  inviteCode: 'ATX-7F3A',
});

/**
 * Day 1 seats theo, the second in the order, and only zoe is missing from those who sent.
 */
const rentCircle = (now: number): Circle => ({
  id: 'rent',
  name: 'Apt 4B',
  purposeEmoji: '🏠',
  purposeLabel: 'Rent',
  amount: 10,
  cadence: 'weekly',
  revealHour: 19,
  trustedOnly: true,
  organizer: false,
  members: [YOUR_SEAT, ...SAMPLE_FRIENDS.slice(0, 3)],
  order: [YOU, 'theo', 'maya', 'zoe'],
  status: 'running',
  day: 1,
  sent: ['theo', YOU, 'maya'],
  dueAt: now + 61 * HOUR_MS,
  late: false,
  revealAt: 0,
  inviteCode: 'APT-4B9C',
});

/**
 * What is returned here wins over the base circle, and fields left out keep its values. A name
 * without a case changes nothing.
 */
const tripIn = (scenario: string, now: number): Partial<Circle> => {
  switch (scenario) {
    case 'payout':
      // Moves the person to index 2, where the unchanged day points, which makes them the chair.
      return { order: ['maya', 'zoe', YOU, 'kai', 'theo'], sent: ['maya', 'zoe', 'theo'] };
    case 'sealed':
      // The order stays filled, as it is already drawn, and the base circle's revealAt counts down
      // to the first chair.
      return { status: 'sealed', day: 0, sent: [] };
    case 'forming':
      // Two members are one short of MIN_MEMBERS, and the order stays empty until it is drawn.
      return {
        status: 'forming',
        order: [],
        day: 0,
        sent: [],
        members: [YOUR_SEAT, ...SAMPLE_FRIENDS.slice(0, 1)],
      };
    case 'late':
      return { late: true, dueAt: now + 5 * HOUR_MS + 12 * MINUTE_MS };
    case 'complete':
      // Day 4 is the last of five seats, and all five names have sent.
      return { status: 'complete', day: 4, sent: [YOU, ...SAMPLE_FRIENDS.map(({ name }) => name)] };
    default:
      return {};
  }
};

/** The circles to play with, as a scenario finds them; one without a name of its own has just begun. */
export const demoCircles = (scenario: string, now = Date.now()): Circle[] =>
  scenario === 'empty' ? [] : [{ ...tripCircle(now), ...tripIn(scenario, now) }, rentCircle(now)];
