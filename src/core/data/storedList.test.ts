/*
 * Runs stored lists against the plain store, with its calls made to fail where a test needs it.
 * Together the tests show that a change counts at once, even while the store cannot be read or
 * written, and reaches the store later.
 */
import { plainStore } from '@/platform/plainStore';
import { forgetSessionLists, storedList } from './storedList';

afterEach(() => jest.restoreAllMocks());

test('changes that are asked for at the same time all count', async () => {
  // Each call makes a new list object, so the changes below must meet through the key and not
  // through one object.
  const list = () => storedList('names', (row) => (row.name ? { name: String(row.name) } : undefined));
  // The reader gives undefined for a row without a name; that row and the null are dropped.
  await plainStore.set('names', '[{"name":"a"},{"other":1},null]');
  // Neither change is awaited, yet the read after them sees both, in the order in which they were
  // asked for.
  void list().change((names) => [...names, { name: 'b' }]);
  void list().change((names) => names.filter(({ name }) => name !== 'a'));
  expect(await list().all()).toEqual([{ name: 'b' }]);
  await list().change(() => []);
  // An emptied list leaves no entry behind, not even "[]".
  expect(await plainStore.get('names')).toBeNull();
});

test('a change of a list that cannot be read counts, and is stored once it can; one of the session goes with it', async () => {
  const list = storedList('session.names', ({ name }) => ({ name }));
  await plainStore.set('session.names', '[{"name":"a"}]');
  const locked = jest.spyOn(plainStore, 'get').mockRejectedValue(new Error('locked'));
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  await list.change((names) => [...names, { name: 'b' }]);
  expect(await list.all()).toEqual([{ name: 'b' }]);
  locked.mockRestore();
  // Once the store can be read, the waiting change is applied to what it holds: "a" comes from
  // there, "b" from the change.
  expect(await list.all()).toEqual([{ name: 'a' }, { name: 'b' }]);
  expect(await plainStore.get('session.names')).toBe('[{"name":"a"},{"name":"b"}]');
  // Locked again, the list still gives both rows until the session's lists are forgotten.
  jest.spyOn(plainStore, 'get').mockRejectedValue(new Error('locked'));
  expect(await list.all()).toHaveLength(2);
  await forgetSessionLists();
  expect(await list.all()).toEqual([]);
});

test('a full phone keeps a list until the app is closed, and stores it with the next change that finds room', async () => {
  const list = storedList('session.names', ({ name }) => ({ name }));
  const add = (name: string) => list.change((names) => [...names, { name }]);
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  // Removing fails as well, so forgetting has to work without the store's help.
  const full = (['set', 'remove'] as const).map((change) =>
    jest.spyOn(plainStore, change).mockRejectedValue(new Error('full')),
  );
  await add('a');
  expect(await list.all()).toEqual([{ name: 'a' }]);
  await forgetSessionLists();
  expect(await list.all()).toEqual([]);
  await add('b');
  full.forEach((spy) => spy.mockRestore());
  // The first write that succeeds carries "b" along, while the forgotten "a" does not return.
  await add('c');
  expect(await plainStore.get('session.names')).toBe('[{"name":"b"},{"name":"c"}]');
});
