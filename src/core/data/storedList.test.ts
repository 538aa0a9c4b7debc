import { plainStore } from '@/platform/plainStore';
import { forgetSessionLists, storedList } from './storedList';

test('changes that are asked for at the same time all count', async () => {
  const list = () => storedList('names', (row) => (row.name ? { name: String(row.name) } : undefined));
  await plainStore.set('names', '[{"name":"a"},{"other":1},null]');
  void list().change((names) => [...names, { name: 'b' }]);
  void list().change((names) => names.filter(({ name }) => name !== 'a'));
  expect(await list().all()).toEqual([{ name: 'b' }]);
  await list().change(() => []);
  expect(await plainStore.get('names')).toBeNull();
});

test('a list that cannot be read is not written over, and one of the session goes with it', async () => {
  const list = storedList('session.names', ({ name }) => ({ name }));
  await list.change(() => [{ name: 'a' }]);
  jest.spyOn(plainStore, 'get').mockRejectedValueOnce(new Error('locked'));
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  await list.change((names) => [...names, { name: 'b' }]);
  expect(await list.all()).toEqual([{ name: 'a' }]);
  await forgetSessionLists();
  expect(await list.all()).toEqual([]);
});
