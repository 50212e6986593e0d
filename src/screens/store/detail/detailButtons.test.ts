/*
 * Checks which buttons detailButtons picks for a store page, in which order and under which
 * titles. Each case loads its own two button lists into R and asks twice, as an app with one store
 * and with several.
 */
import { R } from '#/resource/registry';

import { detailButtons } from './detailButtons';

const phone = '03-0129-1000';
const login = { type: 'required_login' };
const call = { phoneMode: true, title: 'phone_button' as const };
const page = { title: 'store_news' as const, url: 'https://news.example' };

// Columns: case name, the page's own buttons, those of the list, store, login state and the titles
// expected with one store. The member in the second case loses the login button, and the missing
// phone removes the call button.
test.each([
  ['its own', [page, call, login], [], { phone }, false, ['store_news', phone, 'requireLoginBtn']],
  ['a member, a store without a phone', [page, call, login], [], {}, true, ['store_news']],
  ['none of its own: those of the list', [], [login, page], { phone }, false, ['requireLoginBtn', 'store_news']],
])('%s', (_case, own, ofList, store, isLoggedIn, titles) => {
  R.load({ Enums: { BOTTOM_BUTTONS_DETAIL_STORES_VIEW: own, BOTTOM_BUTTONS_STORES_VIEW: ofList } });
  const shown = (hasOneStore: boolean) =>
    detailButtons({ store, isLoggedIn, hasOneStore }).buttons.map(({ info }) => info.title);
  expect(shown(true)).toEqual(titles);
  // With a list of their own they are not needed here.
  expect(shown(false)).toEqual(own.length > 0 ? titles : []);
});
