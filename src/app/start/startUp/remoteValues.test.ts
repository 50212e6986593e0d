/*
 * Checks that remote values which leave no main screen are refused, while good ones for the tabs
 * get through. Both tests pass JSON text to `applyRemoteValues` and read the result from the
 * shared `R`.
 */
import { R } from '#/resource/registry';

import { applyRemoteValues } from './remoteValues';

/**
 * Jest moves the mock above this line and only lets its factory use outer variables whose names
 * start with `mock`.
 */
const mockLogged: string[] = [];
jest.mock('#/core/log/AppLogger', () => ({
  ...jest.requireActual('#/core/log/AppLogger'),
  getLogger: () => ({ warn: (text: string) => mockLogged.push(text) }),
}));

test.each<[path: string, value: unknown]>([
  ['Enums.TAB_POSITION', {}],
  ['Enums.TAB_POSITION', { HOME: 0, GIFT: 1, DEFAULT: 0 }],
  ['Enums.TAB_POSITION', { DEFAULT: 0, HOME: 0 }],
  ['Enums.TAB_POSITION.DEFAULT', 9],
  ['Enums.TAB_CONFIGURE', { HOME: { name: 'GIFT' } }],
  ['Layout.mainHomeRouteConfig', ['Home']],
])('a value that leaves no main screen is left out and logged: %s %j', (path, value) => {
  R.load({ Enums: { TAB_POSITION: { HOME: 0, COUPON: 1, DEFAULT: 0, DEFAULT_NOT_LOGIN: 1 } } });
  const screen = () => JSON.stringify([R.Enums.TAB_POSITION, R.Enums.TAB_CONFIGURE, R.Layout.mainHomeRouteConfig]);
  const before = screen();
  // Follows the bad value in the list and must still be applied.
  const next = { path: 'Constants.QAUrl', value: `after ${path}` };
  applyRemoteValues({ needUpdate: false, resourcesConfig: JSON.stringify([{ path, value }, next]) }, {} as never);
  expect(screen()).toBe(before);
  // `splice(0)` also empties the list for the next test.
  expect(mockLogged.splice(0)).toEqual([expect.stringContaining(`"${path}" is left out`)]);
  expect(R.Constants.QAUrl).toBe(next.value);
});

test('a tab and its page can come in any order', () => {
  R.load({ Enums: { TAB_POSITION: { HOME: 0, DEFAULT: 0, DEFAULT_NOT_LOGIN: 0 }, TAB_CONFIGURE: {} } });
  // DEFAULT is 1, the position of GIFT, whose page only comes with the second item.
  const items = [
    { path: 'Enums.TAB_POSITION', value: { HOME: 0, GIFT: 1, DEFAULT: 1, DEFAULT_NOT_LOGIN: 0 } },
    { path: 'Enums.TAB_CONFIGURE', value: { GIFT: { name: 'COUPON' } } },
  ];
  applyRemoteValues({ needUpdate: false, resourcesConfig: JSON.stringify(items) }, {} as never);
  expect(R.Enums.TAB_POSITION).toEqual(items[0]!.value);
  expect(mockLogged).toEqual([]);
});
