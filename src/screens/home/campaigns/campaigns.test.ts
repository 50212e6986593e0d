/*
 * Checks the filter and order of campaigns for members and visitors.
 */
import { toHomeCmsItem } from '../homeContents';
import { listCampaigns } from './campaigns';

const links = ['https://a.example', 'app://subscription?a', 'app://point_exchange', 'app://subscription?b'];
const items = links.map((externalURL, index) => toHomeCmsItem({ id: `${index}`, externalURL }));

// Each digit is an index into the links. With cards first, 1 and 3 move ahead of 0 and 2; a
// visitor then loses both cards and the exchange page.
test.each([
  [{ isLoggedIn: true, putsMemberCardsFirst: false }, '0123'],
  [{ isLoggedIn: true, putsMemberCardsFirst: true }, '1302'],
  [{ isLoggedIn: false, putsMemberCardsFirst: false }, '013'],
  [{ isLoggedIn: false, putsMemberCardsFirst: true }, '0'],
])('%j lists %s', (options, expected) => {
  expect(
    listCampaigns(items, options)
      .map(({ id }) => id)
      .join(''),
  ).toBe(expected);
});
