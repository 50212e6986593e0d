/*
 * Checks the popup's guard against double taps and its delayed close after a refusal. The promise
 * of the use is held open while the coupon is swapped, then answered, and fake time is moved to
 * the moment of closing.
 */
import { act, fireEvent } from '@testing-library/react';
import { legacy_createStore } from 'redux';

import type { Redemption } from '#/action/coupons/redemption';
import { Failure } from '#/core/failure';
import type { CouponInfo } from '#/database/records/coupon';
import { R } from '#/resource/registry';
import { Toast } from '#/uikit/popups/Toast';
import { renderPage } from '#tests/unit/renderPage';

import { CouponRedeemView } from './CouponRedeemView';

beforeEach(() => {
  R.load({ I18n: { locale: 'ja', fallbacks: true } });
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

/**
 * Each call makes a new object, and the popup compares coupons by identity, so "beer" and "lunch"
 * are different coupons to it.
 */
const coupon = (title: string) =>
  ({ couponId: title, coupon: { title, displayUsage: 'SHOW', mediaURL: '' } }) as unknown as CouponInfo;
const state = legacy_createStore(() => ({ connection: { isConnected: true } }));

test('two taps are one use, and after a refusal the popup closes with a delay, even if it shows another coupon by then', async () => {
  let answer: (redemption: Redemption) => void = () => undefined;
  const use = jest.fn(() => new Promise<Redemption>((resolve) => (answer = resolve)));
  const close = jest.fn();
  const popup = (item: CouponInfo) => (
    <>
      <CouponRedeemView visible item={item} onPerformRedeem={use} onClosePress={close} />
      <Toast />
    </>
  );
  const { getByTestId, getByText, rerender } = renderPage(popup(coupon('beer')), state);
  const button = getByTestId('coupon_redeem_button_');
  // Both clicks share one act, so no render comes between them and the popup's ref has to stop the
  // second.
  act(() => {
    button.click();
    button.click();
  });
  expect(use).toHaveBeenCalledTimes(1);

  rerender(popup(coupon('lunch')));
  // The async act lets the code after the popup's awaits run, so the closing timer is set before
  // time moves.
  await act(async () => answer({ kind: 'refused', error: new Failure('refused', 'any', { reply: { status: 13 } }) }));
  getByText(R.I18n.t('coupon_cannot_be_used'));
  act(() => jest.advanceTimersByTime(1999));
  expect(close).not.toHaveBeenCalled();
  act(() => jest.advanceTimersByTime(1));
  expect(close).toHaveBeenCalledTimes(1);
  // The mocked close leaves the popup open, so this press starts a use of the second coupon.
  fireEvent.click(getByTestId('coupon_redeem_button_'));
  expect(use).toHaveBeenCalledTimes(2);
});
