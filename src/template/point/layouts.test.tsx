/*
 * Draws each layout in Point.Layout as a visitor, as a member, and as a member for whom each block
 * exists. The layouts read the shared objects of Point, so offer fills Values before a draw, and
 * the blocks are swapped through the prototype of Components.
 */
import { Text } from 'react-native';

import { R } from '#/resource/registry';
import { renderPage } from '#tests/unit/renderPage';

import { Point, type PointLayoutName } from '../Point';
import type { PointValues } from '../pointBlocks';
import './layouts';

beforeAll(() => R.load({ Dimens: { MAX_WIDTH: 390, ContentHeight: 680 } }));

const account = { accountId: 'first', retailer: { id: 'retailer' }, previousTier: {}, isDataRegistered: true };
const currency = { value: 3, title: 'visits' };

/**
 * For a visitor data[0] is undefined, and spreading it adds nothing to the state.
 */
function offer(isLoggedIn: boolean) {
  const data = isLoggedIn ? [account] : [];
  Object.assign(Point.Values, {
    state: { ...data[0], data, contentHeight: 600, sloganHeight: 15 },
    props: {
      user: isLoggedIn ? { isLoggedIn, accounts: [{ account: { id: 'first' } }] } : { isLoggedIn },
      retailers: [],
      screenProps: { onChangeRetailer: () => undefined },
    },
    valNotDrawRegisterButton: isLoggedIn,
    currencies: { earnedBalance: currency, first: currency, second: currency, third: currency },
  } as unknown as PointValues);
}

/** Draws the slots in the order of the card. */
function draw(name: PointLayoutName) {
  // Background is taken out first because it is an object with a children function, while the
  // other slots are functions themselves.
  const { Background, ...slots } = Point.Layout[name];
  const { TopView, ContentView, BottomView, BottomEmptyView, ConditionPointView, FloatingView, BottomPointView } =
    slots;
  // BottomEmptyView is drawn only by a layout that has no BottomView.
  const places = [TopView, ContentView, BottomPointView, BottomView ?? BottomEmptyView, ConditionPointView];
  return renderPage(
    <>
      {Background?.children()}
      {[...places, FloatingView].map((slot, index) => (
        <div key={index}>{slot?.()}</div>
      ))}
    </>,
  ).container.textContent;
}

const names = Object.keys(Point.Layout) as PointLayoutName[];

// Takes the invented blocks away again, so that the next layout starts without them.
afterEach(() => Object.setPrototypeOf(Point.Components, Object.prototype));

test.each(names)('%s draws for members and visitors, whatever the card offers', (name) => {
  // The member comes last on purpose of order: the draw after the loop uses the values left by
  // this pass.
  for (const isLoggedIn of [false, true]) {
    offer(isLoggedIn);
    expect(() => draw(name)).not.toThrow();
  }
  // Any block name yields a function that draws that name as text, except viewStamps, which yields
  // nothing. As a prototype it answers only for names that Components does not hold itself.
  const blocks = new Proxy(
    {},
    { get: (_blocks, block) => () => (block === 'viewStamps' ? undefined : <Text>{String(block)}</Text>) },
  );
  Object.setPrototypeOf(Point.Components, blocks);
  expect(draw(name)).not.toBe('');
});
