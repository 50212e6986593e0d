/*
 * Checks the choice, order and titles of the buttons from shownDetailButtons, with both button
 * lists loaded into R per case and the number of stores varied.
 */
import { R } from '#/resource/registry';

import { shownDetailButtons } from './shownDetailButtons';

const phone = '03-0129-1000';
const login = { type: 'required_login' };
const call = { phoneMode: true, title: 'phone_button' as const };
const page = { title: 'store_news' as const, url: 'https://news.example' };

// In the first case the call button is titled with the store's number instead of its own
// phone_button, and the login entry, which has no title, gets one from the defaults for its type.
test.each([
  ['own buttons', [page, call, login], [], { phone }, false, ['store_news', phone, 'requireLoginBtn']],
  ['own buttons for a member, at a store without a phone', [page, call, login], [], {}, true, ['store_news']],
  [
    'without own buttons, those of the store list',
    [],
    [login, page],
    { phone },
    false,
    ['requireLoginBtn', 'store_news'],
  ],
])('%s', (_case, own, ofList, store, isLoggedIn, titles) => {
  // Must come before the calls below, because the lists are read from R at each call.
  R.load({ Enums: { BOTTOM_BUTTONS_DETAIL_STORES_VIEW: own, BOTTOM_BUTTONS_STORES_VIEW: ofList } });
  const shown = (hasOneStore: boolean) =>
    shownDetailButtons({ store, isLoggedIn, hasOneStore }).buttons.map(({ info }) => info.title);
  expect(shown(true)).toEqual(titles);
  // With several stores, the list itself shows its buttons.
  expect(shown(false)).toEqual(own.length > 0 ? titles : []);
});
