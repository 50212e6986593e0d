/*
 * Checks the row lock through a rendered list, and the filtering of rows by calling `favoriteRows`
 * directly. Fake timers let the first test pass through seconds of waiting at once.
 */
import { act, fireEvent, render } from '@testing-library/react';
import type { ReactNode } from 'react';

import { R } from '#/resource/registry';
import { fetched } from '#/uikit/lists/FetchedList';

import { favoriteRows } from './favoriteRows';
import { FavoriteStoreList } from './FavoriteStoreList';

// `FetchedList` measures its size, and the browser of unit tests has no layout.
jest.mock('#/uikit/lists/FetchedList', () => ({
  // Calls `renderRow` for each row in order, so clicks reach the real rows. The footer, the empty
  // view and the query play no part here.
  FetchedList: ({ rows, renderRow }: { rows: unknown[]; renderRow: (row: unknown, index: number) => ReactNode }) =>
    rows.map((row, index) => <div key={index}>{renderRow(row, index)}</div>),
}));

beforeEach(() => {
  R.load({ I18n: { locale: 'ja', fallbacks: true } });
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

const store = (id: string, more = {}) => ({ id, name: id, accountId: 'a', ...more });

test('one store opens at a time, and locks the others until its page has had time to appear', () => {
  const opened: string[] = [];
  // Keeps each `done` callback, so the test decides when the opening of a store has ended.
  const finish: (() => void)[] = [];
  const { getByText } = render(
    <FavoriteStoreList
      favoriteStores={[store('渋谷'), store('新宿')]}
      query={fetched}
      onItemClicked={({ id }, done) => {
        opened.push(id);
        finish.push(done);
      }}
    />,
  );
  // 新宿 is pressed three times in vain: while 渋谷 is opening, after 5000 ms without `done`, and
  // right after `done`. The fourth press, 1000 ms later, opens it.
  const press = (name: string) => fireEvent.click(getByText(name));
  press('渋谷');
  press('新宿');
  act(() => jest.advanceTimersByTime(5000));
  press('新宿');
  finish[0]?.();
  press('新宿');
  expect(opened).toEqual(['渋谷']);
  act(() => jest.advanceTimersByTime(1000));
  press('新宿');
  expect(opened).toEqual(['渋谷', '新宿']);
});

test('members who want to order see the stores that take orders, and which of them are closed', () => {
  // "own page" has only an address for orders, so the missing `receiving` does not mark it as
  // closed. "neither" has no way to order and drops out.
  const stores = [
    store('open', { systemSettingEnableTakeout: true, receiving: true }),
    store('closed', { systemSettingEnableTakeout: true }),
    store('own page', { takeoutUrl: 'https://takeout.example' }),
    store('neither'),
  ];
  const rows = favoriteRows(stores, true).map(({ store: { id }, outOfService }) => [id, outOfService]);
  expect(rows).toEqual([
    ['open', false],
    ['closed', true],
    ['own page', false],
  ]);
  expect(favoriteRows(stores, false)).toHaveLength(4);
});
