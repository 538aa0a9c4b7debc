/*
 * Checks that a store whose creation got no clear answer is found in the merchant's list, and that
 * an older store isn't mistaken for it. A fake back end answers the tries in order and changes its
 * list after each one, while the real repository and query cache run in between.
 */
import { queryClient } from '@/core/data/queryClient';
import { EMPTY_STORE_REGISTRATION } from '@/core/state/AppContext';
import { answerWith, type Answer } from '@/core/testing/backEnd';
import { applicationOf } from '../rules/registration';
import { createStoreMaker } from './createStore';
import storeRepository from './StoreRepository';

/**
 * The blank after `Books` is missing in `MADE`, so the match must hold without it.
 */
const application = applicationOf({ ...EMPTY_STORE_REGISTRATION, name: 'Books ', username: 'books' });
const corrected = { ...application, store_payment_email: 'right@books.example' };
const MADE = { id: 8, name: 'Books', store_username: 'books' };

/**
 * A back end that answers the tries to create a store one after the other; `lists` holds its stores after none,
 * one and more of them.
 */
const server = (tries: Answer[], lists: object[][]) => {
  let count = 0;
  // `count` is the number of tries so far, so a list request after the first try gets `lists[1]`.
  return answerWith(({ method }) => (method === 'POST' ? tries[count++]! : { body: lists[count] }));
};
const submitter = () => {
  // One maker serves all calls of a submitter, because it remembers the earlier ids and the
  // unanswered tries.
  const createOnce = createStoreMaker();
  return (sent = application) => createOnce(sent, (store) => storeRepository.createStore(store));
};

beforeEach(() => {
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  queryClient.clear();
});
afterEach(() => queryClient.clear());

test('only a store that was not there before is the one that was asked for', async () => {
  server([{ status: 500 }], [[MADE], [MADE]]);
  await expect(submitter()()).rejects.toMatchObject({ status: 500 });
  // Otherwise the second case could start from the first one's cached list.
  queryClient.clear();
  server([{ status: 500 }], [[], [MADE]]);
  expect(await submitter()()).toEqual({ mayBeOutdated: false });
});

test('a store that came late is found by the next try, which tells whether it sent anything else', async () => {
  const sent = server([{ status: 504 }, { body: {} }], [[], [], [MADE]]);
  const submit = submitter();
  await expect(submit()).rejects.toMatchObject({ status: 504 });
  expect(await submit(corrected)).toEqual({ mayBeOutdated: true });
  expect(sent.filter(({ method }) => method === 'POST')).toHaveLength(2);
});

test('a name that is taken is told as such', async () => {
  server([{ body: {} }], [[MADE], [MADE]]);
  await expect(submitter()()).rejects.toThrow('Store already exists');
});
