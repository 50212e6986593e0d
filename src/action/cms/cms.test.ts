/*
 * Runs the CMS actions and the link opener against the real store, with the platform's answers
 * mocked and spies in place of navigation and the phone's browser. Store and `R` are shared by the
 * tests, so they dispatch the login state or content they depend on and put back the link they
 * change in `R`.
 */
import { ApiService } from '#/core/api/ApiService';
import type { CmsContentItem } from '#/core/api/types/cms';
import { Communication } from '#/core/communication';
import { ConfigLoader } from '#/core/config/ConfigLoader';
import { NavigationService } from '#/core/navigation/NavigationService';
import { pendingOperation } from '#/core/navigation/pendingOperation';
import type { RetailerRecord } from '#/database/records/store';
import type { Environment } from '#/resource/environment';
import { R } from '#/resource/registry';
import { settings } from '#/resource/settings';
import {
  ChangeAppAction,
  FetchStoreListAction,
  SaveCMSContentAction,
  SaveCMSExternalAction,
} from '#/store/actionTypes';
import { persistor, store } from '#/store/store';

import { fetchCMSContent, fetchCMSExternalsFromConfigs } from './cmsActions';
import { CmsLinker, openLinkWithCMS } from './cmsLinker';

const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation(() => undefined);
const launch = jest.spyOn(Communication, 'launchURL').mockImplementation(() => undefined);
const getCMSContent = jest.fn<
  ReturnType<typeof ApiService.getCMSContent>,
  Parameters<typeof ApiService.getCMSContent>
>();
const answer = (data: Partial<CmsContentItem>[]) => ({ status: 0, data: data as CmsContentItem[] });
const accounts = [{ account: { id: 'a' }, retailer: { id: 'r1' }, customer: { logicalIdStr: '2900' } }];
/**
 * Content without an `externalURL` has no address to open, so the linker turns to the platform's
 * content page and sends the id `c` in a header.
 */
const external = (cms: Partial<CmsContentItem>, path?: string) => ({
  cms: { id: 'c', ...cms },
  config: { key: 'KEY', path },
});

// The domain lets the linker recognise `pelorin.example` as the platform, and `CUSTOMER_URL`
// begins the content page's address that a case below expects.
beforeAll(async () => {
  await persistor.ready;
  ApiService.getCMSContent = getCMSContent;
  settings.platformDomain = 'pelorin.example';
  const environment = { name: 'test', CUSTOMER_URL: 'https://www.pelorin.example/' } as Environment;
  ConfigLoader.load({ envs: [environment], active: 'test' }, false);
});
beforeEach(() => {
  jest.clearAllMocks();
  store.dispatch(ChangeAppAction.of({ appName: '' }));
  // Two retailers, so that one can answer while the other refuses: content is asked for once per
  // retailer and key.
  const retailers = ['r1', 'r2'].map((id) => ({ id, type: 'RETAILER' }) as RetailerRecord);
  store.dispatch(FetchStoreListAction.of({ retailers, stores: [] }));
});

test('fetched sections replace their content by priority; others stay, and so do refused ones', async () => {
  // One item per rule: `ADVERTISE` is not fetched, `r2` will refuse `SNS`, and `r1` will answer
  // it, so only `gone` is replaced.
  const kept = [
    { id: 'other', sectionKey: 'ADVERTISE', retailerId: 'r1' },
    { id: 'refused', sectionKey: 'SNS', retailerId: 'r2' },
    { id: 'gone', sectionKey: 'SNS', retailerId: 'r1' },
  ];
  store.dispatch(SaveCMSContentAction.of({ data: kept }));
  getCMSContent.mockImplementation(async (retailerId) =>
    retailerId === 'r1' ? answer([{ id: 'last' }, { id: 'b', priority: 2 }, { id: 'a', priority: 1 }]) : { status: 1 },
  );
  // The empty key is dropped, which leaves two requests instead of four, and null statistics
  // become the undefined third argument.
  await store.dispatch(fetchCMSContent(['SNS', ''], null));
  const { data } = store.getState().cms;
  // Kept items come first, then `a` with 1, `b` with 2 and `last`, whose missing priority counts
  // as infinity.
  expect(data.map(({ id }) => id)).toEqual(['other', 'refused', 'a', 'b', 'last']);
  expect(data.at(-1)).toMatchObject({ sectionKey: 'SNS', retailerId: 'r1' });
  expect(getCMSContent.mock.calls).toEqual([
    ['r1', 'SNS', undefined],
    ['r2', 'SNS', undefined],
  ]);
});

test('content replaces the links of the edition', async () => {
  getCMSContent.mockResolvedValue(answer([{ id: 'c', externalURL: 'https://new.example' }]));
  const before = R.Constants.pointInfoURL;
  await store.dispatch(fetchCMSExternalsFromConfigs([{ key: 'KEY', path: 'Constants.pointInfoURL' }]));
  expect(R.Constants.pointInfoURL).toBe('https://new.example');
  R.Constants.pointInfoURL = before;

  // The number in a key is the position in the outer list: the row counts as one entry and gives
  // 1, the single button gives 2. A key that is already set stays.
  const [row, single] = [[{ type: 'browser' }, { type: 'browser', cmsExternalKey: 'OWN' }], { type: 'browser' }];
  CmsLinker.fillMissingKeysToResource({
    Enums: { ...R.Enums, BOTTOM_BUTTONS_POINT_VIEW: [row, single] as never },
  });
  expect([row, single]).toMatchObject([
    [{ cmsExternalKey: 'EXTERNAL_HOME_1' }, { cmsExternalKey: 'OWN' }],
    { cmsExternalKey: 'EXTERNAL_HOME_2' },
  ]);
});

// An expected string must reach the browser, an object must be among the parameters of the in-app
// page, and undefined means that nothing opens.
test.each([
  ['an outside address', { url: 'https://a.example' }, 'https://a.example'],
  ['an outside address inside the app', { url: 'https://a.example', openInApp: true }, { url: 'https://a.example' }],
  [
    'a page of the platform',
    { url: 'https://pelorin.example/x', title: 't' },
    { url: 'https://pelorin.example/x', topBarTitle: 't', headers: { 'X-ARG-retailerId': 'r1' } },
  ],
  [
    'content with an address',
    { url: 'x', cmsExternal: external({ externalURL: 'https://b.example' }) },
    'https://b.example',
  ],
  [
    'content for the member',
    { url: 'x', cmsExternal: external({ externalURL: 'https://b.example/{user_id}' }) },
    'https://b.example/2900',
  ],
  [
    'content of the platform',
    { url: 'https://a.example', title: 't', cmsExternalKey: 'KEPT' },
    {
      url: 'https://www.pelorin.example/views/cms',
      topBarTitle: 'own',
      headers: { 'X-ARG-retailerId': 'r1', 'X-ARG-sectionAppKey': 'KEPT', 'X-ARG-contentId': 'c' },
    },
  ],
  ['nothing', { title: 't' }, undefined],
])('a link opens where it belongs: %s', (_case, link, expected) => {
  store.dispatch({ type: 'LOGGED_IN', data: { accounts } } as never);
  // Only the row that names `KEPT` finds this. As it lacks an address, the content page opens, its
  // title beats `t`, and the row's own url is ignored.
  store.dispatch(SaveCMSExternalAction.of({ externals: { KEPT: external({ title: 'own' }) } }));
  expect(openLinkWithCMS(link)).toBe(expected && true);
  const opened = [...launch.mock.calls.map(([url]) => url), ...navigate.mock.calls.map(([, parameters]) => parameters)];
  expect(opened).toEqual(expected ? [typeof expected === 'string' ? expected : expect.objectContaining(expected)] : []);
});

test('a visitor signs in first, and then gets to the link with their member number', () => {
  store.dispatch({ type: 'LOGGED_OUT', data: { succeed: true } } as never);
  // The placeholder marks the address as one for members, so the link is held back, and true only
  // says that it was handled.
  expect(openLinkWithCMS({ url: 'https://a.example/{user_id}' })).toBe(true);
  expect([launch.mock.calls, navigate.mock.calls]).toEqual([[], [['Login']]]);
  store.dispatch({ type: 'LOGGED_IN', data: { accounts } } as never);
  // Runs the held link again, which reads the state afresh and so finds the number 2900.
  pendingOperation()?.();
  expect(launch).toHaveBeenCalledWith('https://a.example/2900');
});
