/*
 * Checks what `useFormBase` remembers after saves that end well, are refused or get no answer, and
 * that one record is saved by one form at a time. The base it keeps goes into `withLatest`, which
 * decides what is sent next.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { queryClient } from '@/core/data/queryClient';
import { HttpFailure, refusalOf } from '@/core/http/HttpFailure';
import { withQueries } from '@/core/testing/withQueries';
import { useFormBase } from './formBase';
import { withLatest } from './withLatest';

afterEach(() => queryClient.clear());

const OPENED = { price: '5', terms: 'Cash' };

const open = () => renderHook(() => useFormBase(['offers', 7], OPENED), withQueries).result;

const REFUSED = refusalOf({ message: 'No' });
const UNANSWERED = new HttpFailure('timeout');

// The columns are the ends of the saves in turn, what the form shows, and what goes out. After a
// good save the base has price 50: the form's 50 is unchanged and gives way to the latest 5, while
// `Card` differs from `Cash` and is sent. Without an answer there is no base, and a later refusal
// does not bring it back.
test.each([
  ['saved', [undefined], { price: '50', terms: 'Card' }, { price: '5', terms: 'Card' }],
  ['refused', [REFUSED], { price: '7', terms: 'Card' }, { price: '7', terms: 'Card' }],
  ['sent without an answer', [UNANSWERED], { price: '50', terms: 'Card' }, OPENED],
  ['then refused as well', [UNANSWERED, REFUSED], { price: '50', terms: 'Card' }, OPENED],
  ['then saved', [UNANSWERED, undefined], { price: '50', terms: 'Card' }, { price: '5', terms: 'Card' }],
])('a price of 50 was %s: what goes out once 5 is put back', async (_what, ends, now, sent) => {
  const form = open();
  for (const failure of ends) {
    const send = async () => {
      if (failure) throw failure;
      return { ...OPENED, price: '50' };
    };
    await act(() => form.current.save(send).catch(() => undefined));
  }
  expect(withLatest(OPENED, form.current.base, now)).toEqual(sent);
});

test('who leaves while a form is saved, and opens it anew, cannot send the older one after the newer', async () => {
  let answer = () => undefined as void;
  const first = open();
  // Keeps the save open until `answer` is called, so that the second form opens while it runs.
  act(() => void first.current.save(() => new Promise<void>((resolve) => (answer = resolve))));
  const second = open();
  expect(second.current.isSaving).toBe(true);
  const send = jest.fn(async () => undefined);
  // Ends without a failure although `send` was not called: the mutation is found by the record's
  // key, whichever form began it.
  await act(() => second.current.save(send));
  expect(send).not.toHaveBeenCalled();
  await act(async () => answer());
  await waitFor(() => expect(second.current.isSaving).toBe(false));
  await act(() => second.current.save(send));
  expect(send).toHaveBeenCalledTimes(1);
});
