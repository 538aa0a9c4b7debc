/*
 * Checks which setup steps count as done, skipped or first in line, how many are finished, and how
 * the list of skipped steps changes. Stores and counts are plain objects, spread and altered for
 * each case.
 */
import { checklistProgress, checklistSteps, toggleSkip } from './setupChecklist';

const NEW = { onboardingSkipped: [] as string[] };
const SET_UP = { logoUrl: 'https://x/logo.png', supportEmail: 'help@example.com', defaultCurrency: 'USD' };
/**
 * One member is the owner alone, so the team step is open until there are two.
 */
const COUNTS = { integrations: 0, members: 1, invoices: 0 };

/**
 * Writes a step as its key and the marks that hold, so a bare key is a step still open and not
 * first.
 */
const standing = (steps: ReturnType<typeof checklistSteps>) =>
  steps.map(({ key, done, skipped, primary }) =>
    [key, done && 'done', skipped && 'skipped', primary && 'first'].filter(Boolean).join(' '),
  );

// An empty logo counts as missing. In the third case two steps are done and one is skipped, which
// makes 3 and leaves the invoice first.
it.each([
  ['a new store', NEW, COUNTS, ['setup first', 'int', 'team', 'inv'], 0],
  [
    'one without a logo',
    { ...SET_UP, ...NEW, logoUrl: '' },
    COUNTS,
    ['setup first', 'int', 'team', 'inv'],
    0,
  ],
  [
    'one that skipped a step, with a second member',
    { ...SET_UP, onboardingSkipped: ['int'] },
    { ...COUNTS, members: 2 },
    ['setup done', 'int skipped', 'team done', 'inv first'],
    3,
  ],
  [
    'one with nothing left',
    { ...SET_UP, onboardingSkipped: ['team', 'inv'] },
    { ...COUNTS, integrations: 1 },
    ['setup done', 'int done', 'team skipped', 'inv skipped'],
    4,
  ],
])('tells what %s still needs', (_name, store, counts, expected, progress) => {
  const steps = checklistSteps(store, counts);
  expect(standing(steps)).toEqual(expected);
  expect(checklistProgress(steps)).toBe(progress);
});

it('keeps the order of what was skipped, each step once', () => {
  expect(toggleSkip(['inv'], 'team', true)).toEqual(['inv', 'team']);
  expect(toggleSkip(['inv', 'team'], 'inv', true)).toEqual(['inv', 'team']);
  expect(toggleSkip(['inv', 'team'], 'inv', false)).toEqual(['team']);
});
