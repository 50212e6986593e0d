/*
 * Renders two balances and the last check-in against a small fake store and compares the text of
 * all three together.
 */
import { legacy_createStore } from 'redux';

import { R } from '#/resource/registry';
import { renderPage } from '#tests/unit/renderPage';

import { LastCheckinView } from './LastCheckinView';
import { PointUnitView } from './PointUnitView';

beforeAll(() => R.load({ I18n: { locale: 'ja', fallbacks: true } }));

test('shows the balance of the currency at each place, and the last check-in', () => {
  const [point, coin] = [
    { id: 'p', unitShort: 'P' },
    { id: 'c', unitShort: 'C' },
  ];
  // The order of the rules gives the places: priority 0 shows the point, priority 2 the coin.
  const retailer = { currencyRules: [{ currency: point }, { currency: coin }] };
  const account = { rewardsBalance: [{ currency: coin, redeemableBalance: 5 }] };
  const user = { isLoggedIn: true, accounts: [{ account, retailer }], stampList: [], lastCheckedInStore: 'ginza' };
  // The given state is spread last, so it replaces the whole store or user part.
  const draw = (state: object) =>
    renderPage(
      <>
        <PointUnitView label="first" currencyPriority={0} />
        <PointUnitView currencyPriority={2} />
        <LastCheckinView />
      </>,
      legacy_createStore(() => ({ store: { stores: [] }, user, ...state })),
    ).container.textContent;

  // The account has no balance for the point, hence 0P. The check-in adds nothing, as its store is
  // not in the empty list.
  expect(draw({})).toBe('first0P5C');
  // The platform has sent no date.
  expect(draw({ store: { stores: [{ id: 'ginza', namePublic: '銀座店' }] } })).toMatch(/ご来店日銀座店$/);
  expect(draw({ user: { ...user, isLoggedIn: false } })).toBe('');
});
