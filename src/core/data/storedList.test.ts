import { plainStore } from '@/platform/plainStore';
import { storedList } from './storedList';

test('changes that are asked for at the same time all count', async () => {
  const list = () => storedList('names', (row) => (row.name ? { name: String(row.name) } : undefined));
  await plainStore.set('names', '[{"name":"a"},{"other":1},null]');
  void list().change((names) => [...names, { name: 'b' }]);
  void list().change((names) => names.filter(({ name }) => name !== 'a'));
  expect(await list().all()).toEqual([{ name: 'b' }]);
  await list().change(() => []);
  expect(await plainStore.get('names')).toBeNull();
});
