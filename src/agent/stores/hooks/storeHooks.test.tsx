/*
 * Tests the hooks for payments, invoices, Pay Buttons and the team of a store, all through a fake
 * back end that answers by method and path. The first half is about reading: pages that shift,
 * searches, and what stays on screen when a read fails. The second half is about changes: one
 * whose answer is lost must be found again in the list instead of being sent twice, and a second
 * action must wait its turn. Many tests alter the fake rows or the answer halfway, so the order of
 * their steps matters. The query client is shared and is emptied before each test.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { userStorage } from '@/core/auth/userStorage';
import { queryClient } from '@/core/data/queryClient';
import { ARRIVES_WITHIN_MS } from '@/core/flow/lateArrival';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { withQueries } from '@/core/testing/withQueries';
import * as Alerts from '@/platform/alerts';
import { plainStore } from '@/platform/plainStore';
import { useStoreInvoices, useStorePayment, useStoreSales } from '../data/hooks';
import type { AgentStore } from '../data/records';
import { storeKeys } from '../data/storeKeys';
import { STILL_LOOKING } from '../rules/storeErrors';
import { useInvoiceActions } from './useInvoiceActions';
import { useInvoiceForm } from './useInvoiceForm';
import { usePayButtonEditor } from './usePayButtonEditor';
import { usePayButtons } from './usePayButtons';
import { useStorePayments } from './useStorePayments';
import { useTeamOps } from './useTeamOps';

// The session check always resolves to true here, while the rest of the module stays real.
jest.mock('@/core/auth/confirmSession', () => ({
  ...jest.requireActual<object>('@/core/auth/confirmSession'),
  rememberSession: async () => async () => true,
}));

beforeEach(async () => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  queryClient.clear();
  // This entry is kept outside the query client, so clearing the client would leave it there for
  // the next test.
  await plainStore.remove('open-additions');
  // The hooks give this id back as the text `7`, which the tests wait for before they act.
  await userStorage.saveUser({ id: 7, email: 'ada@example.com' } as never);
});
afterEach(() => jest.useRealTimers());

/**
 * Serves payments newest first: with a count of 51 the first page runs from `p51` to `p27`. The
 * count is a function so that a test can let payments arrive between two requests.
 */
const paged = (count: () => number) =>
  answerWith(({ path }) => {
    const offset = Number(new URLSearchParams(path.split('?')[1]).get('offset'));
    const payments = Array.from({ length: count() }, (_, place) => ({ id: `p${count() - place}` }));
    return { body: { total: count(), payments: payments.slice(offset, offset + 25) } };
  });

test('a payment that arrives between two pages is shown once, and none is left out', async () => {
  // With 52 payments, offset 25 gives `p27` to `p3`. As `p27` is shown already, 24 are added and
  // 49 are on screen. Offset 50 then gives `p2` and `p1`, which makes 51.
  let count = 51;
  const sent = paged(() => count);
  const { result } = renderHook(() => useStorePayments('s'), withQueries);
  await waitFor(() => expect(result.current.payments).toHaveLength(25));
  count = 52;
  for (const shown of [49, 51]) {
    // Asks twice within one frame; the offsets at the end show that one request went out for each
    // pair.
    act(() => {
      result.current.loadMore();
      result.current.loadMore();
    });
    await waitFor(() => expect(result.current.payments).toHaveLength(shown));
  }
  expect(new Set(result.current.payments.map(({ id }) => id)).size).toBe(51);
  expect(result.current.hasMore).toBe(false);
  // The offset advances by whole pages, not by the number of rows shown: after 49 rows the next is
  // still 50.
  expect(sent.map(({ path }) => /offset=(\d+)/.exec(path)![1])).toEqual(['0', '25', '50']);
});

test('sales and payments leave a range and a filter, but never a store', async () => {
  let answer: Answer = { body: { settledCount: 2, total: 1, payments: [{ id: 'p' }] } };
  answerWith(() => answer);
  const useReads = () => ({
    sales: [useStoreSales('s'), useStoreSales('s', '1d')],
    payments: useStorePayments('s'),
  });
  const { result } = renderHook(useReads, withQueries);
  // Takes the reads from `result.current` at each call, so that after a change of filter the
  // payments of that filter are refreshed.
  const refresh = () =>
    act(() =>
      Promise.all([...result.current.sales, result.current.payments].map(({ refetch }) => refetch())),
    );
  await waitFor(() => expect(result.current.payments.payments).toHaveLength(1));
  answer = { status: 404 };
  await refresh();
  // On a 404 the sales of the whole store stay at 2, while those of the range `1d` are dropped and
  // count as 0 here.
  expect(result.current.sales.map(({ data }) => data?.settledCount ?? 0)).toEqual([2, 0]);
  expect(result.current.payments.payments).toHaveLength(1);

  answer = { body: { total: 1, payments: [{ id: 'p' }] } };
  // The same 404 now meets a filtered list, which is emptied, whereas the unfiltered one above
  // kept its payment.
  act(() => result.current.payments.setStatus('pending'));
  await waitFor(() => expect(result.current.payments.payments).toHaveLength(1));
  answer = { status: 404 };
  await refresh();
  expect(result.current.payments.payments).toHaveLength(0);
});

test('a later page that cannot be read is no failed refresh', async () => {
  paged(() => 51);
  const { result } = renderHook(() => useStorePayments('s'), withQueries);
  await waitFor(() => expect(result.current.payments).toHaveLength(25));
  const isOutdated = () => result.current.readings.some((reading) => reading.isOutdated);
  // From here each request is refused. Loading more then merely stops the list, because the page
  // that is shown was read well.
  answerWith(() => ({ status: 403 }));
  act(() => result.current.loadMore());
  await waitFor(() => expect(result.current.hasStopped).toBe(true));
  expect(isOutdated()).toBe(false);
  // A refresh reads the first page again, and that one failing does make the list outdated. Its 25
  // rows stay, and the stop of the later page is lifted.
  await act(() => result.current.refetch());
  await waitFor(() => expect(result.current.hasStopped).toBe(false));
  expect(isOutdated()).toBe(true);
  expect(result.current.payments).toHaveLength(25);
});

test('a long list is kept up to date by its first page alone', async () => {
  let count = 80;
  const sent = paged(() => count);
  const { result } = renderHook(() => useStorePayments('s'), withQueries);
  // Three full pages of 25, and the last `loadMore` brings the remaining 5 of the 80.
  for (const shown of [25, 50, 75]) {
    await waitFor(() => expect(result.current.payments).toHaveLength(shown));
    act(() => result.current.loadMore());
  }
  await waitFor(() => expect(result.current).toMatchObject({ hasMore: false, loadingMore: false }));
  const comeBack = async () => {
    // Forgets the earlier requests, so that what is returned are the offsets of this refresh
    // alone.
    sent.length = 0;
    await act(() => queryClient.invalidateQueries({ queryKey: storeKeys.all }));
    return sent.map(({ path }) => /offset=(\d+)/.exec(path)![1]);
  };
  // The newest page now runs from `p82` to `p58` and overlaps the known rows from `p80` down. It
  // can be joined to them without a gap, so one request brings all 82 up to date.
  count = 82;
  expect(await comeBack()).toEqual(['0']);
  await waitFor(() => expect(result.current.total).toBe(82));
  expect(result.current.payments.map(({ id }) => id)).toEqual(
    Array.from({ length: 82 }, (_, place) => `p${82 - place}`),
  );
  // So many new payments do not fit on the newest page: between these and the older ones some would be missing.
  count = 120;
  expect(await comeBack()).toEqual(['0']);
  // The newest page ends at `p96` and the known rows begin at `p82`, so the 13 from `p95` to `p83`
  // would be missing. The list therefore starts over with its first 25, and more can be loaded
  // again.
  await waitFor(() => expect(result.current.payments).toHaveLength(25));
  expect(result.current.payments[0]).toEqual({ id: 'p120' });
  expect(result.current.hasMore).toBe(true);
});

test('a search begins once the typing has rested, and blanks search for nothing', async () => {
  const sent = paged(() => 3);
  const { result } = renderHook(() => useStorePayments('s'), withQueries);
  await waitFor(() => expect(result.current.payments).toHaveLength(3));
  // Three texts without a pause lead to one search, for the last of them with its blanks cut off.
  for (const text of ['z', 'zo', ' zoe ']) act(() => result.current.setSearch(text));
  expect(result.current.filtered).toBe(false);
  await waitFor(() => expect(result.current.filtered).toBe(true));
  // Blanks bring back the unfiltered list, and no request appears for it among the three below.
  act(() => result.current.setSearch('   '));
  await waitFor(() => expect(result.current.filtered).toBe(false));
  act(() => result.current.setStatus('otp_sent'));
  await waitFor(() => expect(sent).toHaveLength(3));
  expect(sent.map(({ path }) => path.split('?')[1])).toEqual([
    'limit=25&offset=0',
    'limit=25&offset=0&q=zoe',
    'limit=25&offset=0&status=otp_sent',
  ]);
});

test('refunds that cannot be read leave the payment as it is', async () => {
  answerWith(({ path }) => (path.endsWith('/refunds') ? { status: 403 } : { body: { id: 'p' } }));
  const { result } = renderHook(() => useStorePayment('s', 'p'), withQueries);
  await waitFor(() => expect(result.current.payment).toMatchObject({ id: 'p' }));
  // A refusal of the refunds alone must not become the error of the whole payment: they are left
  // undefined, which is not the same as an empty list.
  expect(result.current).toMatchObject({ error: null, refunds: undefined });
});

test('known refunds stay when they cannot be read again, and lists show what became of a payment', async () => {
  // One variable drives both answers: at 200 the refunds can be read and the payment is settled,
  // at anything else the refunds fail and the payment is refunded.
  let status = 200;
  answerWith(({ path }) => {
    if (path.endsWith('/refunds')) return { status, body: { refunds: [{ id: 'r' }] } };
    if (path.includes('?')) return { body: { total: 1, payments: [{ id: 'p', status: 'settled' }] } };
    return { body: { id: 'p', status: status === 200 ? 'settled' : 'refunded' } };
  });
  const { result: list } = renderHook(() => useStorePayments('s'), withQueries);
  await waitFor(() => expect(list.current.payments).toHaveLength(1));
  const { result } = renderHook(() => useStorePayment('s', 'p'), withQueries);
  await waitFor(() => expect(result.current.refunds?.refunds).toHaveLength(1));
  status = 502;
  await act(() => result.current.refetch());
  expect(result.current.refunds?.refunds).toHaveLength(1);
  // The list's own answer says `settled` throughout, so `refunded` can have come only from the
  // reading of the single payment.
  await waitFor(() => expect(list.current.payments).toMatchObject([{ id: 'p', status: 'refunded' }]));
});

describe('where only the answer is lost', () => {
  /**
   * A back end that carries out each change but loses the answer. With `late` it does so only when the test
   * calls `carryOut`.
   */
  const losing = (rows: Record<string, unknown>[], carryOut: () => void) => {
    const server = { late: false, carryOut };
    const sent = answerWith(({ method }) => {
      if (method === 'GET') return { body: rows };
      // The change is made first and the answer lost afterwards, so a read that follows finds it
      // in the rows.
      if (!server.late) carryOut();
      return { lost: 'network' };
    });
    return { server, changes: () => sent.filter(({ method }) => method !== 'GET') };
  };

  test('a Pay Button is made once', async () => {
    const coffee = { integrationType: 'pay_button', description: 'Coffee', currency: 'USDq' };
    // Differs from the new one in its description alone, so it must not be mistaken for what is
    // being saved.
    const rows = [{ id: 'old', ...coffee, description: 'Tea' }];
    // Comes back as `coffee ` although `Coffee` was sent: the search has to see past capitals and
    // blanks at the end.
    const { server, changes } = losing(rows, () =>
      rows.push({ id: 'new', ...coffee, description: 'coffee ' }),
    );
    // Holds the change back, so the first search runs through its whole time and finds nothing.
    server.late = true;
    const { result } = renderHook(() => usePayButtons('s'), withQueries);
    await waitFor(() => expect(result.current.integrations).toHaveLength(1));
    jest.useFakeTimers();
    // Not awaited yet, because the state in between is looked at while the search goes on.
    const saving = result.current.save(undefined, coffee);
    await act(() => jest.advanceTimersByTimeAsync(3000));
    expect(result.current).toMatchObject({ working: 'new', actionError: STILL_LOOKING });
    // A second use of the hook for the same store sees the work under way, so the state is shared
    // and not kept in one component.
    const other = renderHook(() => usePayButtons('s'), withQueries).result;
    expect(other.current.working).toBe('new');
    await act(() => jest.advanceTimersByTimeAsync(ARRIVES_WITHIN_MS));
    expect(await saving).toBeUndefined();
    expect(result.current.actionError).toMatch(/may have been saved/);
    // The button arrives after the first attempt was given up. Saving the same again finds it, and
    // the count of changes stays at 1.
    server.carryOut();
    const again = result.current.save(undefined, coffee);
    await act(() => jest.advanceTimersByTimeAsync(100));
    expect(await again).toMatchObject({ id: 'new' });
    expect(changes()).toHaveLength(1);
    await waitFor(() => expect(result.current.integrations).toHaveLength(2));
  });

  test('a Pay Button that was switched off is shown as off', async () => {
    const rows = [{ id: 'b', status: 'active' }];
    losing(rows, () => Object.assign(rows[0]!, { status: 'inactive' }));
    const { result } = renderHook(() => usePayButtons('s'), withQueries);
    await waitFor(() => expect(result.current.integrations).toHaveLength(1));
    // The list shows the button as inactive, which settles that the change arrived; the lost
    // answer is then no error.
    await act(() => result.current.setActive(rows[0]!, false));
    await waitFor(() => expect(result.current.integrations[0]!.status).toBe('inactive'));
    expect(result.current.actionError).toBeUndefined();
  });

  test('a member is added, and an invoice canceled', async () => {
    const members: { id: string; invitedEmail: string; role: string }[] = [];
    // The address is stored with a capital and typed with blanks around it, and still has to be
    // recognised as the same member.
    losing(members, () => members.push({ id: 'm', invitedEmail: 'Kofi@example.com', role: 'staff' }));
    const { result: team } = renderHook(() => useTeamOps('s'), withQueries);
    await waitFor(() => expect(team.current.userId).toBe('7'));
    expect(await act(() => team.current.add(' kofi@example.com ', 'staff'))).toBe(true);

    const invoices = [{ id: 'i', status: 'open' }];
    losing(invoices, () => Object.assign(invoices[0]!, { status: 'void' }));
    const alerts = jest.spyOn(Alerts, 'showAlert').mockImplementation();
    const { result } = renderHook(() => {
      const { userId, refetch } = useStoreInvoices('s');
      return { userId, ...useInvoiceActions({ storeId: 's', userId, refetch }) };
    }, withQueries);
    await waitFor(() => expect(result.current.userId).toBe('7'));
    act(() => result.current.askToCancel(invoices[0]!));
    // The third argument of the alert holds its buttons, and the second of these carries out the
    // cancelling.
    await act(async () => alerts.mock.calls[0]![2]![1]!.onPress!());
    await waitFor(() => expect(result.current.busyId).toBeUndefined());
    // The one alert is the question itself; nothing further is told after the lost answer.
    expect(alerts).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['by a gateway, and carried out later', 504, 3000],
    ['by a server in trouble', 500, 0],
  ])('an invoice answered %s is billed once', async (_name, status, delayMs) => {
    jest.useFakeTimers();
    const tea = { amount: '5', currency: 'USDq', note: 'Tea' };
    // An equal invoice is there from the start. It must not pass for the new one, or the form
    // would report `old` as created.
    const invoices = [{ id: 'old', ...tea }];
    const sent = answerWith(({ method }) => {
      if (method === 'GET') return { body: invoices };
      // The note comes back in small letters with a blank and the amount as `5.00`, and both must
      // still match `Tea` and `5`.
      const carryOut = () => invoices.unshift({ id: 'new', ...tea, note: 'tea ', amount: '5.00' });
      // A delay of 0 means that the invoice is there before the error is answered; with 3000 the
      // first searches find nothing.
      if (delayMs) setTimeout(carryOut, delayMs);
      else carryOut();
      return { status };
    });
    const { result } = renderHook(() => {
      const { data, userId } = useStoreInvoices('s');
      return { data, ...useInvoiceForm({ storeId: 's', userId }) };
    }, withQueries);
    await waitFor(() => expect(result.current.data).toHaveLength(1));
    act(() => {
      result.current.change('amount', '5');
      result.current.change('note', 'Tea');
    });
    act(() => void result.current.create());
    // After 100 ms the late case is still searching and says so, while the other has already found
    // its invoice.
    await act(() => jest.advanceTimersByTimeAsync(100));
    expect(result.current).toMatchObject(
      delayMs ? { isCreating: true, error: STILL_LOOKING } : { isCreating: false },
    );
    // Goes well past the 3000 ms after which the late invoice appears, so that a further search
    // can find it.
    await act(() => jest.advanceTimersByTimeAsync(6000));
    expect(result.current).toMatchObject({ created: { id: 'new' }, isCreating: false, form: { note: '' } });
    expect(result.current.error).toBeUndefined();
    // One request in both cases: the invoice was found in the list and not sent a second time.
    expect(sent.filter(({ method }) => method === 'POST')).toHaveLength(1);
  });
});

test.each([
  ['made', undefined, ['Tea', 'Coffee']],
  ['changed', 'old', ['Tea']],
])('a Pay Button that was %s is shown so before the list is read again', async (_what, id, shown) => {
  const row = { id: 'old', integrationType: 'pay_button', description: 'Coffee' };
  const sent = answerWith(({ method, body }) => {
    // Answers a change with the old row, overlaid by what was sent. A new button thus gets the id
    // `new`, and an edited one keeps `old`.
    if (method !== 'GET') return { body: { ...row, id: id ?? 'new', ...(body as object) } };
    // A new one is told from those that were there before; what is read after that never comes.
    return sent.length <= (id ? 1 : 2) ? { body: [row] } : new Promise(() => undefined);
  });
  const { result } = renderHook(() => usePayButtons('s'), withQueries);
  await waitFor(() => expect(result.current.integrations).toHaveLength(1));
  // The later read never ends, so what is shown next comes from the answer itself: a new button
  // goes in front, an edited one takes its old place.
  await act(() => result.current.save(id, { description: 'Tea' }));
  expect(result.current.integrations.map(({ description }) => description)).toEqual(shown);
});

test('an edit begins with what the Pay Button is now', async () => {
  const store = { id: 's', myRole: 'owner', primaryCurrency: 'USDq' };
  const button = { id: 'b', description: 'Tea', amount: '10', currency: 'USDq' };
  answerWith(({ path }) => ({ body: path.endsWith('/integrations') ? [button] : store }));
  const list = renderHook(() => usePayButtons('s'), withQueries);
  await waitFor(() => expect(list.result.current.integrations).toHaveLength(1));
  // Changed after the list was read, so the list still holds 10. An editor filled from it would
  // offer the outdated amount and save it again.
  button.amount = '20';
  const options = { storeId: 's', integrationId: 'b', onSaved: () => undefined };
  const { result } = renderHook(() => usePayButtonEditor(options), withQueries);
  await waitFor(() => expect(result.current.form?.amount).toBe('20'));
});

test('what one kind of Pay Button lacks is no fault of the other', async () => {
  answerWith(() => ({ body: { id: 's', myRole: 'owner' } }));
  const { result } = renderHook(() => usePayButtonEditor({ storeId: 's', onSaved: () => undefined }), {
    ...withQueries,
  });
  await waitFor(() => expect(result.current.form).toBeDefined());
  // Saving the untouched form marks the missing description, which the other kind does not
  // require.
  await act(() => result.current.save());
  expect(result.current.mark('description').error).toBeDefined();
  // The mark has to go with the change of kind itself, without another save.
  act(() => result.current.update({ kind: 'woocommerce_plugin' }));
  expect(result.current.mark('description').error).toBeUndefined();
});

test('a typed amount keeps its currency', async () => {
  // The order matters: the first balance gives the currency to begin with.
  const balances = [{ symbol: 'USDq' }, { symbol: 'NGNq' }];
  const first = { balances } as AgentStore;
  const { result, rerender } = renderHook(
    (store: AgentStore) => useInvoiceForm({ storeId: 's', userId: '7', store }),
    { ...withQueries, initialProps: first },
  );
  act(() => result.current.change('amount', '50'));
  // The order is reversed as after a new reading. An amount of 50 typed as `USDq` must not turn
  // into 50 `NGNq` because another balance now comes first.
  rerender({ balances: [...balances].reverse() } as AgentStore);
  expect(result.current).toMatchObject({ currency: 'USDq', form: { amount: '50' } });
});

describe('an action on a Pay Button', () => {
  const button = { id: 'b', status: 'active' };
  // Reads give the same button whatever happens, so the tests differ only in how a change is
  // answered.
  const open = async (reply: (method: string) => Answer | Promise<Answer>) => {
    const sent = answerWith(({ method }) => (method === 'GET' ? { body: [button] } : reply(method)));
    const { result } = renderHook(() => usePayButtons('s'), withQueries);
    await waitFor(() => expect(result.current.integrations).toHaveLength(1));
    return { result, changes: () => sent.filter(({ method }) => method !== 'GET') };
  };

  test('runs alone, two taps in one frame included', async () => {
    const { result, changes } = await open(() => ({ body: button }));
    // Both calls start before any render in between, so a disabled button on screen could not keep
    // the second one out.
    const given = await act(() =>
      Promise.all([result.current.setActive(button, false), result.current.remove(button)]),
    );
    // The second action resolves to nothing and is not queued: the one change sent is the switch
    // to inactive.
    expect(given).toEqual([expect.objectContaining({ id: 'b' }), undefined]);
    expect(changes().map(({ method, body }) => [method, body])).toEqual([['PATCH', { status: 'inactive' }]]);
    await waitFor(() => expect(result.current.working).toBeUndefined());
  });

  test('says why it was refused, and is no failure when only the reading after it fails', async () => {
    const { result } = await open(() => ({ status: 409, body: { message: 'Conflict' } }));
    expect(await act(() => result.current.save(undefined, {}))).toBeUndefined();
    // The words shown are the app's own for this refusal, not the `Conflict` of the back end.
    expect(result.current.actionError).toBe(
      'This store is inactive. Turn it back on before adding Pay Buttons.',
    );
    // The change succeeds but the reading after it is refused. The saved button is still returned,
    // and the message of the earlier refusal is gone.
    answerWith(({ method }) => (method === 'GET' ? { status: 403 } : { body: button }));
    expect(await act(() => result.current.save('b', {}))).toMatchObject({ id: 'b' });
    expect(result.current.actionError).toBeUndefined();
  });
});
