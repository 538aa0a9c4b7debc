/*
 * Pins how a form is merged with the newest record before it is sent, and what becomes of reading
 * that record when it hangs, fails or outlives its session. The merge cases run as one table over
 * a common base. The reading tests share a mocked sign-in flag, which the last of them turns off.
 */
import { readLatest, withLatest } from './withLatest';

jest.mock('@/core/auth/confirmSession', () => ({
  rememberSession: async () => async () => mockIsSignedIn,
}));

/**
 * Jest hoists the mock above this line and lets its factory refer to outer variables that start
 * with `mock`. The flag is read when the check runs, not when it is set up, so a test can change
 * it midway.
 */
let mockIsSignedIn = true;

const START = { terms: 'Cash', price: '10', currency: 'USD', methods: ['Bank', 'Cash'], tag: undefined };

interface Form extends Omit<typeof START, 'tag'> {
  tag?: string;
}

// Each row holds what was typed, what changed in the record meanwhile, and what then differs from
// START. A typed price of 12 against a new currency EUR goes out as 12 with the old USD, because
// the two are bound together.
test.each<[string, Partial<Form>, Partial<Form>, Partial<Form>]>([
  ['nothing was changed', {}, {}, {}],
  ['only the form was', { terms: 'Bank' }, {}, { terms: 'Bank' }],
  ['only the record was', {}, { terms: 'Bank', tag: '7' }, { terms: 'Bank', tag: '7' }],
  ['each has another change', { terms: 'Bank' }, { price: '12' }, { terms: 'Bank', price: '12' }],
  ['both have changed the same', { terms: 'Bank' }, { terms: 'Card' }, { terms: 'Bank' }],
  ['a text was emptied', { terms: '' }, { terms: 'Card' }, { terms: '' }],
  [
    'a list is another object with the same entries',
    { methods: ['Bank', 'Cash'] },
    { methods: [] },
    { methods: [] },
  ],
  ['an entry of a list was removed', { methods: ['Bank'] }, { methods: ['Card'] }, { methods: ['Bank'] }],
  ['a price was typed, and the currency changed', { price: '12' }, { currency: 'EUR' }, { price: '12' }],
  [
    'price and currency were changed elsewhere',
    { terms: 'Bank' },
    { price: '9', currency: 'EUR' },
    { terms: 'Bank', price: '9', currency: 'EUR' },
  ],
])('what is sent when %s', (_case, typed, news, sent) => {
  const form: Form = { ...START, ...typed };
  expect(withLatest<Form>(form, START, { ...START, ...news }, [['price', 'currency']])).toEqual({
    ...START,
    ...sent,
  });
});

test('a record that cannot be read in time keeps nobody from sending', async () => {
  jest.useFakeTimers();
  const reading = readLatest(() => new Promise(() => undefined));
  await jest.advanceTimersByTimeAsync(5000);
  expect(await reading).toBeUndefined();
  jest.useRealTimers();
  expect(await readLatest(() => Promise.reject(new Error('No')))).toBeUndefined();
});

test('nothing goes out in the name of somebody else', async () => {
  // The session ends while the record is being read, so the check after a successful read has to
  // reject. The flag stays false from here on.
  const reading = readLatest(async () => {
    mockIsSignedIn = false;
  });
  await expect(reading).rejects.toMatchObject({ code: 'ERR_NOT_SENT' });
});
