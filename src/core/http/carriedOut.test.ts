/*
 * Checks which bodies of a 200 count as a refusal and which words the failure then carries.
 */
import { failureBody } from '@/core/errors/errorPipeline';
import { assertCarriedOut } from './carriedOut';

/**
 * Gives undefined for an accepted body, so a refusal without a message needs a text of its own to
 * be told apart.
 */
const refusalIn = (body: unknown): unknown => {
  try {
    assertCarriedOut(body);
    return undefined;
  } catch (failure) {
    return failureBody(failure)?.message ?? 'without words';
  }
};

test.each([
  [{ success: false, message: 'Limit reached' }, 'Limit reached'],
  [{ status: 'error', message: 'Limit reached' }, 'Limit reached'],
  [{ status: 'Failed' }, 'without words'],
  [{ data: { status: 'failed', message: 'Limit reached' } }, 'Limit reached'],
  [{ error: 'No', message: 'Limit reached' }, 'Limit reached'],
  ['<html>', 'without words'],
])('%j was not carried out', (body, words) => {
  expect(refusalIn(body)).toBe(words);
});

// Words such as `cancelled` or `expired` describe the state of a record, not a refused request, so
// they must pass.
test.each([
  undefined,
  null,
  '',
  'OK',
  [],
  {},
  { success: true, errors: [] },
  { status: 200, error: null },
  { status: 'cancelled' },
  { status: 'rejected' },
  { data: { status: 'expired' } },
  { message: 'Invite sent' },
])('%j was', (body) => {
  expect(refusalIn(body)).toBeUndefined();
});
