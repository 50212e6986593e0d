/*
 * Checks the list of faults that `faultsOfEdition` returns for an edition's resources. One made-up
 * edition mixes wrong entries with right ones, and its whole list is compared; a second, nearly
 * empty one is checked for a single line. Both are loaded into `R` before the check.
 */
import type { IconSet } from '#/resource/icon';
import { R } from '#/resource/registry';
import { T } from '#/template/registry';

import type { Edition } from './edition';
import { faultsOfEdition } from './editionFaults';

/**
 * Knows one icon, `ic_reward`, so the misspelt `ic_rewrd` below is reported while the right name
 * passes.
 */
const Icon = Object.assign(() => null, { hasIcon: (name: string) => name === 'ic_reward' }) as IconSet;

test('each fault that the compiler cannot see has its line, and what is right has none', () => {
  const edition: Edition['resources'] = {
    Icon,
    I18n: { locale: 'ja-JP', fallbacks: true },
    Colors: { primary: '#12345', button: '@primry', navBar: '#FFD000', tabbar: '@navBar.50', loginLine: undefined },
    Images: { ic_stamp: 7 },
    Constants: { multiRetailer: true, contactUrl: 'https://umineko.example' },
    Enums: {
      TAB_POSITION: { HOME: 0, POINT: 1, DEFAULT: 0 },
      TAB_TITLE: { POINT: 'tab_point', HOME: 'tab_home' },
      NAVIGATION_BUTTON: { LEFT: { type: 'stamp' }, RIGHT: [{ type: 'pin' }, { type: 'menu' }] },
      HOME_BOTTOM_BUTTONS: [
        { type: 'point_exchange', icon: 'ic_reward', image: 'ic_stamp', color: 'white' },
        [{ type: 'pin', icon: 'ic_rewrd', image: 'ic_pn', textColor: 'wite' }],
      ],
      MENU: [['contact_us', 'QA']],
    },
    Locales: {
      ja: {
        app_name: '海猫寿司',
        coupon_store_time: '{{tiem}}まで',
        coupon_store_name: '{name}',
        // The core's own text does without the rank.
        next_rank_hint: '{{rank}}まであと{{value}}',
      },
    },
    Layout: {
      pointLayout: { Layout: T.Point.Layout.Tamsk },
      home: {
        default: {
          name: 'scroll_layout',
          props: { stickyBottomViews: [{ name: 'cms_list' }] },
          children: [
            { name: 'slider' },
            { name: 'feature_buttons' },
            { name: 'buttons', props: { buttons: [] } },
            { name: 'horizontal_buttons', props: { buttons: [{ type: 'pin', text: '会員番号' }] } },
          ],
        },
      },
    },
  };
  R.load(edition);
  // `toEqual` compares the whole array, so a missing, additional or moved line fails too. Paths
  // count from 0: `HOME_BOTTOM_BUTTONS[1][0]` is the first button in the nested second entry.
  expect(faultsOfEdition(edition)).toEqual([
    'Colors.primary: "#12345" is no colour',
    'Colors.button: "@primry" is no colour',
    'Enums.NAVIGATION_BUTTON: "pin" needs the picture Images.ic_pin',
    'Enums.TAB_TITLE: the titles must stand in the order of the tabs',
    'Constants.fetchCouponAllAccount: members with several cards miss coupons without it',
    'Enums.HOME_BOTTOM_BUTTONS[1][0].icon: there is no icon "ic_rewrd"',
    'Enums.HOME_BOTTOM_BUTTONS[1][0].image: there is no picture "ic_pn" in Images',
    'Enums.HOME_BOTTOM_BUTTONS[1][0].textColor: "wite" is no colour',
    'Layout.home.default.props.stickyBottomViews[0]: the block "cms_list" needs Constants.dynamicSectionKeys',
    'Layout.home.default.children[0]: the block "slider" needs an aspectRatio',
    'Layout.home.default.children[2]: the block "buttons" needs Enums.HOME_BOTTOM_BUTTONS',
    'Layout.home.default.children[3]: the block "horizontal_buttons" needs "image" in each of Enums.HOME_BOTTOM_BUTTONS',
    'Enums.MENU: the entry "QA" needs Constants.QAUrl',
    'Layout.pointLayout: the card "Tamsk" needs the picture Images.ic_tier_default',
    'Locales.ja.signature: the core only has a sample, "DEFAULT"',
    'Locales.ja.earn_point_and_get_reward_highest: the core only has a sample, "【餃子一人前】毎回無料！"',
    'Locales.ja.remain_point: the core only has a sample, "…個貯めれば"',
    'Locales.ja.coupon_store_time: nothing fills a placeholder in "{{tiem}}まで"',
    'Locales.ja.coupon_store_name: nothing fills a placeholder in "{name}"',
  ]);
});

test('a card with links to sites needs those of the chain', () => {
  const edition: Edition['resources'] = {
    Icon,
    I18n: { locale: 'ja-JP', fallbacks: true },
    Layout: { pointLayout: { Layout: T.Point.Layout.Quendry } },
  };
  R.load(edition);
  const fault = 'Enums.POINT_SUB_LOGOES: the card "Quendry" shows the links of another brand';
  // Other lines may be in the list too; this one must match in full.
  expect(faultsOfEdition(edition)).toContain(fault);
  // `R` still holds the edition without the list, so the line must go because of the argument
  // alone. An empty list of links is enough for that.
  expect(faultsOfEdition({ ...edition, Enums: { POINT_SUB_LOGOES: [] } })).not.toContain(fault);
});
