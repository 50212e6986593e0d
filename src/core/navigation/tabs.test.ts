/*
 * Checks which tab comes to the front after a booking, with the navigation call replaced by a spy.
 */
import { R } from '#/resource/registry';

import { NavigationService } from './NavigationService';
import { switchTabWhenFinishProcessRelatedPoint } from './tabs';

test('after a booking the app shows the tab with the points', () => {
  const switchTab = jest.spyOn(NavigationService, 'switchTab').mockReturnValue();
  // DEFAULT shares position 1 with POINT, and the lookup by position must still yield POINT.
  jest.replaceProperty(R.Enums, 'TAB_POSITION', { STORES: 0, POINT: 1, HOME: 2, DEFAULT: 1 });
  switchTabWhenFinishProcessRelatedPoint();
  // Position 0 counts as a candidate although it is falsy, so STORES wins over POINT.
  jest.replaceProperty(R.Enums, 'TAB_REDIRECT_CHECKEDIN', [0, 1]);
  switchTabWhenFinishProcessRelatedPoint();
  expect(switchTab.mock.calls).toEqual([['POINT'], ['STORES']]);
});
