/*
 * Renders the coupon page with made-up lists and a mocked controller, then checks which coupon it
 * shows and which one it passes on when its button is pressed. `listed` builds a record, and
 * `open` draws the page with it and returns the queries, the `pressRedeem` mock and a way to draw
 * again. The cases cover records that look alike and records that are missing from the lists.
 */
import { fireEvent } from '@testing-library/react';
import type { ComponentProps } from 'react';
import { legacy_createStore } from 'redux';

import { Database } from '#/database/Database';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { renderPage } from '#tests/unit/renderPage';

import type { CouponController } from '../CouponController';
import { CouponsContext } from '../useCoupons';
import { CouponDetailView } from './CouponDetailView';

beforeAll(() => R.load({ I18n: { locale: 'ja' } }));

const listed = (given: Partial<CouponInfo>) =>
  ({
    accountId: 'A',
    couponId: 'beer',
    timeStrings: '',
    ...given,
    coupon: { id: 'beer', title: 'beer', displayUsage: 'SHOW', storeInfos: [], redeemSettings: {} },
  }) as unknown as CouponInfo;

const state = { store: { stores: [], retailers: [] }, user: { accounts: [] } };

function open(item: CouponInfo, lists: { data?: CouponInfo[]; history?: CouponInfo[] }) {
  const pressRedeem = jest.fn<void, [CouponInfo]>();
  // The empty `view` has no last use and no open popup, so neither affects what the page shows.
  const controller = { view: {}, subscribe: () => () => undefined, pressRedeem } as unknown as CouponController;
  const props = { route: { params: { item } } } as ComponentProps<typeof CouponDetailView>;
  // Makes a new element for each draw, because React may skip the render when it gets the very
  // same element again.
  const page = () => (
    <CouponsContext value={{ controller, data: [], history: [], ...lists }}>
      <CouponDetailView {...props} />
    </CouponsContext>
  );
  const { rerender, ...drawn } = renderPage(
    page(),
    legacy_createStore(() => state),
  );
  return { ...drawn, pressRedeem, redraw: () => rerender(page()) };
}

test('of two unclaimed coupons that differ only in their distribution, the opened one is used', () => {
  const offers = ['D1', 'D2'].map((distributionId) => listed({ distributionId, redeemRequirementsSatisfied: true }));
  const { getByTestId, pressRedeem } = open(offers[1]!, { data: offers });
  fireEvent.click(getByTestId(R.getString(R.IDs.couponItemDetaiButton, 0)));
  expect(pressRedeem.mock.calls[0]?.[0]).toMatchObject({ distributionId: 'D2' });
});

// The array holds the answers of the claim check, one per render. With false, then true, the
// coupon vanishes while its page is open, so the press does nothing. With true twice it was
// missing from the start and stays usable.
test.each([
  ['it has been used on another phone since its page was opened', [false, true], 0],
  ['the shop offers it for an order, and the app has never stored it', [true, true], 1],
])('a coupon that is missing in the lists: %s', (_why, isMissing, presses) => {
  const check = jest.spyOn(Database, 'checkUnavailableCouponClaim');
  isMissing.forEach((answer) => check.mockReturnValueOnce(answer));
  const { getByTestId, pressRedeem, redraw } = open(listed({ redeemRequirementsSatisfied: true }), {});
  redraw();
  fireEvent.click(getByTestId(R.getString(R.IDs.couponItemDetaiButton, 0)));
  expect(pressRedeem).toHaveBeenCalledTimes(presses);
});

test('the page of an earlier use without an id shows that use, not the last one', () => {
  const uses = [5, 4].map((day) =>
    listed({ expired: false, redeemDate: new Date(2027, 0, day), timeStrings: `2027/01/0${day}` }),
  );
  // The keys of the two uses differ only in `redeemDate`. Without the date, the lookup would find
  // the use of the 5th first and show its time.
  const { getAllByText } = open(uses[1]!, { history: uses });
  getAllByText('2027/01/04');
});
