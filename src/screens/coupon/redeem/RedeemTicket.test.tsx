/*
 * Renders the ticket, makes its picture fail if there is one, and expects the title to be readable
 * all the same.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import type { CouponInfo } from '#/database/records/coupon';

import { RedeemTicket } from './RedeemTicket';

test.each(['', 'https://pelorin.example/gone.jpg'])('with the picture "%s", staff can read the title', (mediaURL) => {
  const item = { coupon: { title: '生ビール 半額', mediaURL } } as CouponInfo;
  const nothing = () => undefined;
  const { container } = render(
    <RedeemTicket item={item} typeOfRedeem="REDEEM" redeeming={false} onRedeem={nothing} onClose={nothing} />,
  );
  // The error is fired by hand, so the test does not depend on a real request.
  const picture = container.querySelector(`img[src="${mediaURL}"]`);
  if (picture) fireEvent.error(picture);
  expect(screen.getByText('生ビール 半額')).toBeTruthy();
});
