/*
 * Clicks the coupon, exchange and gift buttons of one card and checks which selections reach the
 * store. Navigation is replaced by an empty function, so the clicks have no other page to open.
 */
import { fireEvent } from '@testing-library/react';
import { legacy_createStore } from 'redux';

import { NavigationService } from '#/core/navigation/NavigationService';
import { R } from '#/resource/registry';
import { renderPage } from '#tests/unit/renderPage';

import { CouponButton, ExchangeButton } from './cardButtons';
import { type Card, CardProvider } from './cardContext';
import { featureButtons } from './featureButtons';

const cards = ['first', 'second'].map((id) => ({ accountId: id, retailer: { id: `retailer of ${id}` } }));

// The second account is in front in both cases. With two accounts, three buttons give three equal
// selections; with one account, none is expected.
test.each([
  [cards, 3],
  [cards.slice(1), 0],
])(
  'before coupons, rewards or gifts open, the card in front becomes the current one, unless it is the only one',
  (data, times) => {
    R.load({ I18n: { locale: 'ja' }, Enums: { BOTTOM_BUTTONS_POINT_VIEW: [{ type: 'tip_friends' }] } });
    jest.spyOn(NavigationService, 'navigate').mockImplementation(() => undefined);
    const card = { state: { ...cards[1], data }, props: { retailers: [] } } as unknown as Card;
    const store = legacy_createStore(() => ({ user: {}, connection: {} }));
    const dispatch = jest.spyOn(store, 'dispatch');
    const { getAllByRole } = renderPage(
      <CardProvider value={card}>
        <CouponButton />
        <ExchangeButton />
        {featureButtons(card, { hasShadow: false, vertical: false })}
      </CardProvider>,
      store,
    );
    for (const button of getAllByRole('button')) fireEvent.click(button);
    const selection = { type: 'CHANGED_RETAILER', data: { retailerSelected: 'retailer of second' } };
    // Compares the complete list of calls, so an additional action of another kind would fail the
    // test too.
    expect(dispatch.mock.calls).toEqual(Array(times).fill([selection]));
  },
);
