/*
 * Pins down two promises of the list entries: keys stay unique when a record occurs in several
 * sections, and entries keep their identity when a list is rebuilt with equal content.
 */
import { entriesOf, keepEqual } from './listEntries';

interface Store {
  id: string;
  name: string;
}
const ginza = { id: 'a', name: '銀座' };
const ueno = { id: 'b', name: '上野' };
const entries = (...sections: { key: string; rows: Store[] }[]) => entriesOf(sections, ({ id }: Store) => id);

test('a record in two sections has an entry in each', () => {
  const list = entries({ key: 'favourites', rows: [ueno] }, { key: 'all', rows: [ginza, ueno] });
  expect(list.map((entry) => ('row' in entry ? `${entry.index} ${entry.row.name}` : entry.section.key))).toEqual([
    'favourites',
    '0 上野',
    'all',
    '0 銀座',
    '1 上野',
  ]);
  // The five keys are favourites, favourites/b, all, all/a and all/b.
  expect(new Set(list.map(({ key }) => key)).size).toBe(list.length);
});

test('a list of the same records returns the old entries, and after a change only the changed ones are new', () => {
  const before = entries({ key: 'all', rows: [ginza, ueno] });
  expect(keepEqual(before, entries({ key: 'all', rows: [{ ...ginza }, ueno] }))).toBe(before);
  const after = keepEqual(before, entries({ key: 'all', rows: [ginza, { ...ueno, name: '上野駅前' }] }));
  // The header is new too, because its section contains the changed row. Only the entry of `ginza`
  // is kept.
  expect(after.map((entry, index) => entry === before[index])).toEqual([false, true, false]);
  expect(keepEqual(before, entries({ key: 'all', rows: [ginza] }))).toHaveLength(2);
});
