/*
 * Checks the store calls, hooks and mutations against a faked back end. answerWith sets the answer
 * to the requests that follow and returns the growing list of what was sent, so a test can look at
 * both the result and the traffic. The tests share one queryClient, which is why it is emptied
 * around each of them. Some mutations are run straight from the mutation cache, without a
 * component.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import { editFormOf } from '../rules/invoices/editInvoice';
import { latestInvoiceEdit } from './latestInvoice';
import { legacyStoreApi } from './legacyStoreApi';
import { useStoreCryptoTransfersInfinite, useStoreReportData } from './storeHooks';
import { useDeleteStoreUser } from './storeMutationHooks';
import { storeMutations } from './storeMutations';
import { storeQueryKeys } from './storeQueries';
import type { NewStoreInvoice } from './storeRecords';
import storeRepository from './StoreRepository';

// The remembered session yields a check that answers true, so no test depends on a real login.
jest.mock('@/core/auth/confirmSession', () => ({ rememberSession: async () => async () => true }));

let logged: jest.SpyInstance;

beforeEach(() => {
  // Keeps expected failures out of the test output and records them, so that the last test can
  // count the lines.
  logged = jest.spyOn(console, 'error').mockImplementation(() => undefined);
  // The client belongs to the module and outlives a test; cached rows left over from one would
  // answer the reads of the next.
  queryClient.clear();
});
afterEach(() => queryClient.clear());

test('both clients ask for the same page of transfers, and only one takes off an envelope', async () => {
  // A bare list is an answer that both clients can read, so one body serves the two of them.
  const sent = answerWith(() => ({ body: [{ id: 1 }] }));
  for (const api of [storeRepository, legacyStoreApi]) await api.storeCryptoTransfers(7, 2);
  expect(sent.map(({ path }) => path)).toEqual(Array(2).fill('/v1/stores/7/crypto_transfers?page=2'));

  answerWith(() => ({ body: { data: [{ id: 12 }] } }));
  expect(await storeRepository.storeList()).toEqual([{ id: 12 }]);
  // The enveloped answer that the repository has just unwrapped is still in force here, and the
  // legacy client refuses it.
  await expect(legacyStoreApi.storeList()).rejects.toThrow();
});

test('what names its store or member goes to its path, and keeps the ids in its body', async () => {
  const sent = answerWith(() => ({ body: {} }));
  // The cast allows an invoice with only the members that matter for the path and the body.
  const invoice = { id: 7, amount: '12.50' } as NewStoreInvoice;
  const role = { storeId: 7, id: 12, role: 'Manager' } as const;
  for (const api of [storeRepository, legacyStoreApi]) {
    await api.createStoreInvoice(invoice);
    await api.updateUserRole(role);
  }
  const calls = [
    { method: 'POST', path: '/v1/stores/7/invoices', body: { store_invoice: invoice } },
    { method: 'PATCH', path: '/v1/stores/7/store_users/12', body: { store_user: role } },
  ];
  // For arrays, toMatchObject also checks length and order, so this proves exactly four requests,
  // two from each client in turn.
  expect(sent).toMatchObject([...calls, ...calls]);
});

// Covers a web page in place of data, a refusal inside the body, and a connection that broke.
test.each<Answer>([{ body: '<!doctype html>' }, { body: { errors: ['No'] } }, { lost: 'network' }])(
  'a refund answered with %j has failed',
  async (answer) => {
    answerWith(() => answer);
    const refund = { store_invoice_id: 1, amount: '5', description: 'Returned' };
    await expect(storeRepository.refundStoreInvoice(refund, 7)).rejects.toMatchObject({
      name: 'NormalizedError',
    });
  },
);

test('a full page of transfers is followed by another, until one is short', async () => {
  // A row that cannot be read still counts as a row of the page.
  const rows = (count: number) =>
    Array.from({ length: count }, (_, index) => (index === 0 ? null : { id: index + 1 }));
  // The first page has 10 rows, of which 9 can be read, and the second has 9. Counting only
  // readable rows would end the list after the first page.
  const sent = answerWith(({ path }) => ({ body: rows(path.endsWith('page=1') ? 10 : 9) }));
  const { result } = renderHook(() => useStoreCryptoTransfersInfinite(7), withQueries);
  await waitFor(() => expect(result.current.hasMore).toBe(true));
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.hasMore).toBe(false));
  // The part after `=` is the page number, so this shows that two pages were asked for, in order,
  // and no third.
  expect(sent.map(({ path }) => path.split('=')[1])).toEqual(['1', '2']);
});

test('the transfers end although the server repeats its last page for ever', async () => {
  // The page in the request is ignored: ids 1 to 10 come back each time, so no page is ever short.
  const sent = answerWith(() => ({ body: Array.from({ length: 10 }, (_, id) => ({ id: id + 1 })) }));
  const { result } = renderHook(() => useStoreCryptoTransfersInfinite(7), withQueries);
  await waitFor(() => expect(result.current.rows).toHaveLength(10));
  // waitFor repeats the whole block, so loadMore is called again until the list reports its end.
  await waitFor(() => {
    act(() => result.current.loadMore());
    expect(result.current.hasMore).toBe(false);
  });
  // Three requests but only 10 rows: the repeated rows are not added to the list a second time.
  expect([sent.length, result.current.rows.length]).toEqual([3, 10]);
});

// Neither body has a member that the readers know, so they must throw and not return an empty
// record.
test.each([{}, { success: false, error: 'busy' }])(
  '%j is no balance, report or payment info',
  async (body) => {
    answerWith(() => ({ body }));
    for (const read of [
      () => legacyStoreApi.storeBalances(7),
      () => storeRepository.storeReportData(7, '1M'),
      () => storeRepository.storePayInfo(7),
    ]) {
      await expect(read()).rejects.toThrow();
    }
  },
);

test('nothing is asked for without a store or a range', () => {
  const sent = answerWith(() => ({ body: {} }));
  // The first hook lacks a store, since 0 counts as none, and the second lacks a range.
  renderHook(() => [useStoreReportData(0, '1M'), useStoreReportData(7, undefined)], withQueries);
  expect(sent).toEqual([]);
});

test('a refund marks the invoices and refunds of its store as old, and nothing else', async () => {
  answerWith(() => ({ body: {} }));
  // The first two keys should be marked. The third belongs to another store and the fourth to
  // another kind of data.
  const keys = [
    storeQueryKeys.invoices(7),
    storeQueryKeys.refunds(7),
    storeQueryKeys.invoices(8),
    storeQueryKeys.infiniteCryptoTransfers(7),
  ];
  // An entry must exist before it can be marked as old; without this, getQueryState would give
  // undefined.
  for (const key of keys) queryClient.setQueryData(key, []);
  const params = { store_invoice_id: 1, amount: '5', description: 'Returned' };
  // Runs the mutation with its callbacks but without a hook, so onSettled has been called by the
  // time this resolves.
  await queryClient
    .getMutationCache()
    .build(queryClient, storeMutations.refundStoreInvoice())
    .execute({ params, storeId: 7 });
  expect(keys.map((key) => queryClient.getQueryState(key)?.isInvalidated)).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

// The last column lists the bodies expected in PUT requests. An empty list means that the edit
// must be stopped before anything is sent.
test.each([
  ['goes out with the status of now', { item_description: 'Two' }, [{ status: 'settled' }]],
  ['does not go out with another amount', { amount: '90' }, []],
])('the edit of an invoice that was paid meanwhile %s', async (_name, change, saved) => {
  const invoice = { id: 12, amount: '120.00', status: 'New', item_description: 'One' };
  // Reads show the invoice as settled although the form below starts from 'New', as if it had been
  // paid while the form was open.
  const sent = answerWith(({ method }) => ({
    body: method === 'GET' ? [{ ...invoice, status: 'settled' }] : {},
  }));
  // The form as it was first opened; it is handed over with the edited one, so that the two can be
  // told apart.
  const start = editFormOf(7, invoice);
  const save = async () => {
    const edit = await latestInvoiceEdit({ ...start, ...change }, start);
    const mutation = storeMutations.updateStoreInvoice();
    await queryClient.getMutationCache().build(queryClient, mutation).execute(edit);
  };
  if (saved.length > 0) await save();
  else await expect(save()).rejects.toThrow('is paid or settled by now');
  const bodies = sent.filter(({ method }) => method === 'PUT').map(({ body }) => Object(body).store_invoice);
  // With an empty list this demands that no PUT was sent at all, because the lengths must agree.
  expect(bodies).toMatchObject(saved);
});

test('a failed change is logged by the call and by the change, then told to the caller', async () => {
  // A 403 is a plain refusal. A 404 would not do here, since the removal takes that as a sign that
  // the member is already gone.
  answerWith(() => ({ status: 403, body: { error: 'Only the owner may do this' } }));
  const onError = jest.fn();
  const { result } = renderHook(() => useDeleteStoreUser({ onError }), withQueries);
  await act(() => expect(result.current.mutateAsync({ storeId: 7, userId: 12 })).rejects.toThrow());
  // String joins the arguments of a logged call, so the message is found wherever it stands among
  // them.
  const lines = logged.mock.calls.filter((line) => String(line).includes('Store user deletion failed'));
  expect([lines.length, onError.mock.calls.length]).toEqual([2, 1]);
});
