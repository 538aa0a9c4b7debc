/*
 * Drives the settings form through its hook against a simulated back end, to see which value wins
 * when typed text, the cached record and a fresh read disagree. The handler given to answerWith
 * plays the server: a local `stored` is what reads return, a PUT may change it or flip a flag, and
 * { lost } is an answer that does not arrive. Tests that type first wait for 'books' in the form,
 * so that their edits start from a known record.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { storeQueries } from '../data/storeQueries';
import { hasSettings } from '../rules/storeSettings';
import { useStoreSettings } from './useStoreSettings';

// Two calls deep: rememberSession resolves to a function, and that function resolves to true.
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

/**
 * Has no store_payment_email, so an address that shows up in the form must have come from a later
 * change.
 */
const STORED = { id: 7, store_username: 'books', store_address: 'Quay 1', usd_wallet_balance: '5' };

// The query client is shared by the whole module; a record left in its cache would fill the form
// of the next test at once.
afterEach(() => queryClient.clear());

test('what was typed outlives a payment, until it is saved', async () => {
  let stored = STORED;
  answerWith(({ method }) => {
    // The server stores another name than the one sent, which tells a record read after the save
    // apart from the typed text.
    if (method === 'PUT') stored = { ...stored, store_username: 'as-the-server-has-it' };
    return { body: stored };
  });
  const { result } = renderHook(() => useStoreSettings(7), withQueries);
  await waitFor(() => expect(result.current.form.storeUsername).toBe('books'));

  const receive = (usd_wallet_balance: string) =>
    act(async () => {
      // Puts a changed record straight into the cache. It still carries 'books', so refilling the
      // form from it would visibly wipe out 'typed'.
      queryClient.setQueryData(storeQueries.details(7).queryKey, { ...STORED, usd_wallet_balance });
    });
  act(() => result.current.update('storeUsername', 'typed'));
  await receive('6');
  expect(result.current.form.storeUsername).toBe('typed');

  await act(async () => result.current.handleUpdateSettings());
  // The save ends the edited state, so from here on a new record may replace the text again.
  await waitFor(() => expect(result.current.form.storeUsername).toBe('as-the-server-has-it'));
});

test('after a save the form has what a colleague has changed, also before the store can be read again', async () => {
  let stored: object = STORED;
  let isSilent = false;
  answerWith(({ method }) => {
    if (method !== 'PUT') return isSilent ? { lost: 'network' } : { body: stored };
    // From the PUT on each read is lost, and the PUT itself answers with an empty body. The
    // colleague's address can therefore only come from the read that the save makes before it
    // sends.
    isSilent = true;
    return { body: {} };
  });
  const { result } = renderHook(() => useStoreSettings(7), withQueries);
  await waitFor(() => expect(result.current.form.storeUsername).toBe('books'));
  // Changed after the form was filled: the form still has no payment email when the save starts.
  stored = { ...STORED, store_payment_email: 'new@example.com' };
  act(() => result.current.update('storeAddress', 'Quay 2'));
  await act(async () => result.current.handleUpdateSettings());
  await waitFor(() => expect(result.current.isSaved).toBe(true));
  expect(result.current.form).toMatchObject({ paymentEmail: 'new@example.com', storeAddress: 'Quay 2' });
});

test('who opens the settings again before the store can be read finds what was saved', async () => {
  let isSilent = false;
  answerWith(({ method }) => {
    if (method !== 'PUT') return isSilent ? { lost: 'network' } : { body: STORED };
    isSilent = true;
    return { body: {} };
  });
  const first = renderHook(() => useStoreSettings(7), withQueries);
  await waitFor(() => expect(first.result.current.form.storeUsername).toBe('books'));
  act(() => first.result.current.update('paymentEmail', 'new@example.com'));
  await act(async () => first.result.current.handleUpdateSettings());
  await waitFor(() => expect(first.result.current.isSaved).toBe(true));
  first.unmount();
  const { result } = renderHook(() => useStoreSettings(7), withQueries);
  // Checked without waiting, since reads are lost by now: the second form has to be filled from
  // what the save left in the cache.
  expect(result.current.form.paymentEmail).toBe('new@example.com');
});

test('a save does not rest on a read that began before it', async () => {
  let stored: object = STORED;
  let isSaved = false;
  let answerLate: (() => void) | undefined;
  answerWith(({ method }) => {
    // Taken when the request arrives, not when it is answered, so the delayed read brings the
    // record from before the colleague's change.
    const answer = { body: stored };
    isSaved ||= method === 'PUT';
    if (isSaved) return method === 'PUT' ? answer : { lost: 'network' };
    // The read that fills the empty form is answered at once, the next one is held back, and those
    // after it are answered at once again.
    if (!result.current.form.storeUsername || answerLate) return answer;
    return new Promise((resolve) => (answerLate = () => resolve(answer)));
  });
  const { result } = renderHook(() => useStoreSettings(7), withQueries);
  await waitFor(() => expect(result.current.form.storeUsername).toBe('books'));
  act(() => result.current.loadAgain());
  await waitFor(() => expect(answerLate).toBeDefined());
  stored = { ...STORED, store_payment_email: 'new@example.com' };
  act(() => result.current.update('storeAddress', 'Quay 2'));
  // Pressed while the older read is still held. If the save joined that read, it would merge with
  // a record that lacks the new payment email.
  act(() => result.current.handleUpdateSettings());
  await act(async () => answerLate!());
  await waitFor(() => expect(result.current.isSaved).toBe(true));
  expect(result.current.form.paymentEmail).toBe('new@example.com');
});

test('what was saved without an answer is not told as failed', async () => {
  let stored = STORED;
  answerWith(({ method }) => {
    if (method !== 'PUT') return { body: stored };
    // The change is stored although the answer is lost, so a later read can show that it was made.
    stored = { ...stored, store_address: 'Quay 2' };
    return { lost: 'timeout' };
  });
  const { result } = renderHook(() => useStoreSettings(7), withQueries);
  await waitFor(() => expect(result.current.form.storeUsername).toBe('books'));
  act(() => result.current.update('storeAddress', 'Quay 2'));
  await act(async () => result.current.handleUpdateSettings());
  await waitFor(() => expect(result.current.isSaved).toBe(true));
});

// The record before the save holds 'books'. Finding 'books' after sending 'Books' may thus be just
// the old name, and does not count; 'paper' for 'Paper' does, because the old name is gone and
// only the letter case differs.
test.each([
  ['Books', 'books', false],
  ['Books', 'Books', true],
  ['Paper', 'paper', true],
])('%s, stored as %s after a lost answer, is saved: %s', (sent, stored, isSaved) =>
  expect(hasSettings({ store_username: stored }, [['store_username', sent]], STORED)).toBe(isSaved),
);

test('opened again after a failure, the details are loading and not missing', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  answerWith(() => ({ status: 422 }));
  const first = renderHook(() => useStoreSettings(7), withQueries);
  await waitFor(() => expect(first.result.current.isIncomplete).toBe(true));
  first.unmount();
  answerWith(() => ({ body: STORED }));
  const { result } = renderHook(() => useStoreSettings(7), withQueries);
  // Checked right after mounting: the failure of the first mount is still in the cache and must
  // not be shown as the result of this one.
  expect(result.current).toMatchObject({ isLoading: true, isIncomplete: false });
  await waitFor(() => expect(result.current.form.storeUsername).toBe('books'));
});
