/*
 * Checks what `FetchedList` shows while a fetch runs, fails, waits for a connection or is
 * repeated. Store and query are the app's own; `LongList` is replaced by a plain element and `ask`
 * answers in place of the platform. A test sets the next answer of `ask`, renders with `open`,
 * changes something, and lets `settle` run the timers before it looks at the result.
 */
import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, screen } from '@testing-library/react';
import type { ContextType, ReactElement, ReactNode } from 'react';

import { Failure } from '#/core/failure';
import { Toast } from '#/core/handles/toast';
import { R } from '#/resource/registry';
import { ConnectivityChangeAction } from '#/store/actionTypes';
import { useAppQuery } from '#/store/queries';
import { memberChanged } from '#/store/signedInMember';
import { persistor, store } from '#/store/store';
import { renderPage } from '#tests/unit/renderPage';

import { FetchedList } from './FetchedList';

interface ListProps {
  rows: string[];
  empty: ReactElement;
  refreshing: boolean;
  onRefresh: () => void;
}

// `LongList` measures its size, and the browser of unit tests has no layout.
jest.mock('./LongList', () => ({
  // The text is exactly the joined rows or the `empty` element, so tests can compare it whole. A
  // click stands for pulling the list down, and `aria-busy` for the spinner.
  LongList: ({ rows, empty, refreshing, onRefresh }: ListProps) => (
    <div role="list" aria-busy={refreshing} onClick={onRefresh}>
      {rows.length > 0 ? rows.join() : empty}
    </div>
  ),
}));

/**
 * Its call count is the number of requests sent by all lists of a test together.
 */
const ask = jest.fn<Promise<string>, []>();
const lost = new Failure('cutOff', 'error_network_request_failed');

/**
 * The shown rows come from the prop, not from the answer of `ask`, so each test decides whether
 * older rows exist. The fixed key makes several `Rows` share one query.
 */
function Rows({ rows = [] }: { rows?: string[] }) {
  const query = useAppQuery({ queryKey: ['rows'], queryFn: ask });
  return <FetchedList query={query} rows={rows} keyOf={String} renderRow={String} empty={<>none</>} />;
}

/**
 * Runs due timers and pending promises inside `act`, so that React has applied their updates
 * before the next `expect`.
 */
const settle = () => act(() => jest.advanceTimersByTimeAsync(10));
/**
 * Returns a function, not a string, because the text is read again after later changes.
 */
async function open(children: ReactNode) {
  const { container } = renderPage(children);
  await settle();
  return () => container.textContent ?? '';
}
/**
 * The store has to be told too: the failure notice reads the connection from there.
 */
async function connect(isConnected: boolean) {
  act(() => {
    window.__phone.setOnline(isConnected);
    store.dispatch(ConnectivityChangeAction.of({ isConnected }));
  });
  await settle();
}

beforeAll(() => persistor.ready);
// Fake timers come first, because `connect` ends in `settle`, which advances them. `mockReset`
// also drops one-time answers that an earlier test left unused.
beforeEach(async () => {
  jest.useFakeTimers();
  R.load({ I18n: { locale: 'ja', fallbacks: true } });
  ask.mockReset().mockResolvedValue('rows');
  memberChanged();
  await connect(true);
});
afterEach(() => jest.useRealTimers());

test('a failed fetch shows its reason, not an empty list, and runs again with a new connection', async () => {
  ask.mockRejectedValueOnce(lost);
  const text = await open(<Rows />);
  expect(text()).toContain(R.I18n.t('error_network_request_failed'));
  await connect(false);
  expect(text()).toContain(R.I18n.t('error_no_internet_connection'));
  await connect(true);
  expect(text()).toBe('none');
  // By now the fetch has succeeded, so another loss and return of the connection must send
  // nothing: the count stays at one failed and one successful call.
  await connect(false);
  await connect(true);
  expect(ask).toHaveBeenCalledTimes(2);
});

test('without a connection nothing is sent, and two lists then share one request', async () => {
  await connect(false);
  await open([<Rows key="a" />, <Rows key="b" />]);
  expect(ask).not.toHaveBeenCalled();
  await connect(true);
  expect(ask).toHaveBeenCalledTimes(1);
});

test('older rows stay, and a toast tells of the failure, but not over another toast or from a page behind', async () => {
  // `show` is silenced and only recorded, while `hide` still runs and is watched, since an open
  // toast must not be closed.
  const told = jest.spyOn(Toast, 'show').mockReturnValue(undefined);
  const closed = jest.spyOn(Toast, 'hide');
  ask.mockRejectedValueOnce(lost);
  expect((await open(<Rows rows={['old']} />))()).toBe('old');
  ask.mockRejectedValueOnce(lost);
  memberChanged();
  // The list only asks `isFocused`, so this one method is enough to act as a page behind another.
  // Its failure is the second call of `ask`, yet the toast count stays at one.
  const behind = { isFocused: () => false } as ContextType<typeof NavigationContext>;
  await open(<NavigationContext value={behind} children={<Rows rows={['old']} />} />);
  expect(ask).toHaveBeenCalledTimes(2);
  expect(told.mock.calls).toEqual([[{ message: R.I18n.t('error_network_request_failed') }]]);
  expect(closed).not.toHaveBeenCalled();
});

test('over rows, only a pull of the member shows the spinner', async () => {
  // Collects the `resolve` of each request, so the test decides when a fetch ends. The length
  // tells how many have started.
  const answers: ((rows: string) => void)[] = [];
  ask.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  await open(<Rows rows={['old']} />);
  const list = screen.getByRole('list');
  const isBusy = () => list.getAttribute('aria-busy') === 'true';
  // The first fetch is running, but rows are there and nobody has pulled, so `refreshing` is
  // false.
  expect([answers.length, isBusy()]).toEqual([1, false]);
  answers[0]?.('rows');
  await settle();
  fireEvent.click(list);
  await settle();
  expect([answers.length, isBusy()]).toEqual([2, true]);
  answers[1]?.('rows');
  await settle();
  expect(isBusy()).toBe(false);
});

// A `TypeError` is no `Failure` and gets the general text. The kind 'unexpected' counts as
// harmless, so the list looks merely empty.
test('an error in the app counts as a failure, an action without an account does not', async () => {
  ask.mockRejectedValueOnce(new TypeError('row.id'));
  expect((await open(<Rows />))()).toContain(R.I18n.t('UNSPECIFIED_ERROR'));
  memberChanged();
  ask.mockRejectedValueOnce(new Failure('unexpected', 'ACCOUNT_NOT_FOUND'));
  expect((await open(<Rows />))()).toBe('none');
});
