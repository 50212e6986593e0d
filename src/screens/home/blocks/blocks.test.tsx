/*
 * The real blocks are drawn one beside the other with `buildBlock`, on a sample store. Two records
 * show what happens: `pressed` holds the name and arguments of each action that a block calls, and
 * `drawn` the names of the blocks that React has drawn. The tests press buttons or dispatch to the
 * store, then compare the records or the texts on the screen.
 */
import { act, fireEvent, screen } from '@testing-library/react';
import { Profiler } from 'react';

import { subscriptionState } from '#/core/events/subscriptionState';
import type { HomeLayoutNode } from '#/resource/homeLayout';
import { R } from '#/resource/registry';
import type { AppStore } from '#/store/store';
import { PointAccountsProvider } from '#/uikit/points/PointAccounts';
import { renderPage } from '#tests/unit/renderPage';

import { buildBlock } from '../DynamicComponent';
import { type HomeActions, HomeActionsProvider } from '../homeActionsContext';
import { buttonBlocks } from './buttonBlocks';
import { cardBlocks } from './cardBlocks';
import { type HomeSample, homeSampleStore } from './homeSamples';
import { memberBlocks } from './memberBlocks';

// Replaced by a thunk that does nothing, so the ranking holds only what a test dispatches.
jest.mock('#/action/ranking', () => ({ refreshStandings: () => async () => undefined }));

const blocks = { ...memberBlocks, ...buttonBlocks, ...cardBlocks };

let pressed: unknown[][] = [];
/**
 * Whatever action a block reads from this object, it gets a function that records the call, so no
 * action has to be listed here. The function looks up `pressed` when it is called, and so writes
 * to the new array that `beforeEach` sets.
 */
const actions = new Proxy({} as HomeActions, {
  get:
    (_actions, name) =>
    (...given: unknown[]) =>
      pressed.push([name, ...given]),
});
/**
 * Not emptied between tests. `poll` clears it before each dispatch.
 */
const drawn = new Set<string>();

beforeEach(() => {
  pressed = [];
});

/**
 * Takes the name of a sample, or a store that the test has prepared. The names of the nodes serve
 * as keys, so they must differ within one call. The sign-in state is read once, so a later sign-in
 * would not rebuild the blocks.
 */
function draw(nodes: HomeLayoutNode<string>[], member: HomeSample | AppStore = 'usual'): AppStore {
  const store = typeof member === 'string' ? homeSampleStore(member) : member;
  renderPage(
    <PointAccountsProvider>
      <HomeActionsProvider value={actions}>
        {nodes.map((node) => (
          <Profiler key={node.name} id={node.name} onRender={(name) => drawn.add(name)}>
            {buildBlock(blocks, store.getState().user.isLoggedIn, node)}
          </Profiler>
        ))}
      </HomeActionsProvider>
    </PointAccountsProvider>,
    store,
  );
  return store;
}

test('only blocks that show a value are drawn again when it changes', async () => {
  const store = draw(Object.keys(blocks).map((name) => ({ name })));
  // Lets work that the blocks start on opening finish, so that its redraws do not count as caused
  // by the first poll.
  await act(async () => undefined);
  const { user } = store.getState();
  // A copy, because the balance is changed below and the store's own objects must stay as they
  // are.
  const [entry] = structuredClone(user.accounts!);
  const poll = (changes: object) => {
    drawn.clear();
    // `changes` comes last, so it can replace the accounts as well.
    act(() => void store.dispatch({ type: 'REFRESH_ACCOUNT', data: { accounts: [entry!], ...changes } }));
    return [...drawn].sort();
  };

  // The accounts are new objects with the same values. A block that selected a whole account
  // instead of single values would be listed here. The next line proves that the action did change
  // the state.
  expect(poll({ lastCheckedInStore: 'ginza' })).toEqual([]);
  expect(store.getState().user).not.toBe(user);

  entry!.account.rewardsBalance![0]!.redeemableBalance = 1290;
  // The entry was already sent in the first poll, so a clone is sent now. The same object could
  // pass for unchanged. The names are sorted, so the order of drawing does not matter.
  expect(poll({ accounts: structuredClone([entry]) })).toEqual([
    'firework_purchased',
    'kellavo_user_info',
    'mivra_point_info_view',
    'point_info',
    'rank_point',
    'redeem_info',
    'subscription_user_info',
    'user_point',
  ]);
});

test('a finger that slips off the button does not open the points too', () => {
  jest.useFakeTimers();
  draw([{ name: 'rank_point' }]);
  const card = screen.getByLabelText(R.I18n.t('tab_point'));
  fireEvent.click(screen.getByTestId('btn_scan_qr_code'));
  // This click follows the button's at once and must be ignored. The one 300 ms later counts, so
  // just one `switchTab` is expected.
  fireEvent.click(card);
  act(() => jest.advanceTimersByTime(300));
  fireEvent.click(card);
  jest.useRealTimers();
  expect(pressed).toEqual([
    ['pressRankPoint', 'SCAN_QR'],
    ['switchTab', R.Enums.TAB_POSITION.POINT],
  ]);
});

test('a member without a number sees no empty number', () => {
  draw([{ name: 'customer_info' }], 'without account');
  expect(screen.getByText('山田 花子')).toBeTruthy();
  // `queryByText` returns null if nothing is found, where `getByText` would throw.
  expect(screen.queryByText(/ID/)).toBeNull();
});

test('feature buttons hide buttons for members from visitors, and pass on the whole button that was pressed', () => {
  const forMembers = { type: 'point_history', text: 'history', requireLogin: true };
  const browser = { type: 'browser', text: 'menu', url: 'https://pelorin.example/menu' };
  // The same kind of button appears alone and inside a group. `requireLogin` hides it from the
  // visitor only where it stands alone.
  const buttons = [forMembers, browser, [{ ...forMembers, text: 'in a group' }]];
  draw([{ name: 'feature_buttons', props: { buttons, useOriginTitle: true } }], 'visitor');
  expect(screen.getAllByRole('button').map(({ textContent }) => textContent)).toEqual(['menu', 'in a group']);
  fireEvent.click(screen.getByText('menu'));
  expect(pressed).toEqual([['pressButton', browser]]);
});

// Each button has the `tabIndex` 4, but only `change_tab` passes it on. For `point_history`, a
// visitor's press reaches the action, while that of a member without an account calls nothing.
test.each([
  ['change_tab', 'visitor', [['switchTab', 4]]],
  ['point_history', 'usual', [['openPointHistory']]],
  ['point_history', 'visitor', [['openPointHistory']]],
  ['point_history', 'without account', []],
] as const)('a row button for "%s", pressed by a member of the kind "%s"', (action, member, expected) => {
  draw([{ name: 'buttons', props: { buttons: [{ action, text: 'press', tabIndex: 4 }] } }], member);
  fireEvent.click(screen.getByText('press'));
  expect(pressed).toEqual(expected);
});

// The columns after the name are: whether the member has a card for coffee, the product that was
// used, the expected title, and the expected action. Without an action, the press must have no
// effect. Tea is not the card's product, so its use leaves the button active.
test.each([
  ['sells a card', false, undefined, 'member_card_home_subscription_category_title', 'openMemberCards'],
  ['uses the card, though another was used', true, 'tea', 'member_card_button_not_check_in', 'scanForSubscription'],
  ['is disabled after the use', true, 'coffee', 'member_card_button_check_in', undefined],
  [
    'sells another after the use of one that has ended',
    false,
    'coffee',
    'member_card_button_check_in',
    'openMemberCards',
  ],
] as const)('the button for member cards %s', (_name, hasCard, used, title, expected) => {
  const position = jest.replaceProperty(R.Enums, 'SUBSCRIPTION_TAB_POSITION', R.Enums.TAB_POSITION.HOME ?? -1);
  // Reads the value that the line before has just set, so both positions are equal. If `HOME` has
  // no value, both are -1.
  const home = jest.replaceProperty(R.Enums.TAB_POSITION, 'HOME', R.Enums.SUBSCRIPTION_TAB_POSITION);
  const store = homeSampleStore('usual');
  const card = { id: 'card', product: { id: 'coffee' } };
  store.dispatch({ type: 'FETCH_SUBSCRIPTION', data: { subscriptions: hasCard ? [card] : [] } });
  draw([{ name: 'subscription_buttons' }], store);
  // The use is reported after the drawing, so the block has to follow the event and not only read
  // the state when it opens.
  if (used) act(() => subscriptionState.trackProductUsed(used));
  // Also checks the title, because `getByText` throws if it is not there.
  fireEvent.click(screen.getByText(R.I18n.t(title)));
  expect(pressed.map(([name]) => name)).toEqual(expected ? [expected] : []);
  // The used product is kept outside the store, so a new store would not clear it for the next
  // case. The block is still mounted and may redraw, hence `act`.
  act(subscriptionState.clearProductUsed);
  position.restore();
  home.restore();
});

test('a member who has dropped out of the ranking is told so', async () => {
  const store = draw([{ name: 'mivra_buttons_view' }]);
  await act(async () => undefined);
  const rank = (position: number) =>
    act(() => {
      const entry = { chartId: 'chart', position, rewardAmount: 1, unitShort: 'P' };
      store.dispatch({ type: 'UPDATE_DETAIL_RANKING', data: { detailRanking: [entry] } });
    });
  rank(12);
  expect(screen.getByText('12')).toBeTruthy();
  // Position 0 stands for no place in the ranking. The block must show the text for it and not the
  // number.
  rank(0);
  expect(screen.getByText(R.I18n.t('detail_ranking_nopos'))).toBeTruthy();
});
