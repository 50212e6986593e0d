/*
 * Assembles one edition from a name, a set of resources and its environments, and exports it as a
 * single object, which the entry for several editions extends with a version. Nearly everything is
 * plain data, built once when the module is imported. The layouts come from homes.ts, and a few
 * values are read from the R and T registries at that moment, so both must already hold them by
 * then. In Images, the whole base set is spread first, so the entries after it win over pictures
 * of the same name.
 */
import type { Edition } from '#/app/start/edition';
import { brandColors, statusBarsOn } from '#/resource/brandColors';
import { environmentsFor } from '#/resource/environments';
import { R } from '#/resource/registry';
import { T } from '#/template/registry';
import { Icon } from '#resources/icons/Icon';
import { images } from '#resources/images';

import { campaigns, home } from './homes';
import { name } from './phone.json';

/**
 * Taken from R.Enums at import, not when a button is drawn. The five entries of NAVIGATION_BUTTON
 * keep the values read then, even if R.Enums is replaced later.
 */
const { NAVIGATION_BUTTON_TYPE } = R.Enums;

/**
 * Serves twice: whole as the edition's config, and through its first entry, whose ONLINE_SHOP_URL
 * fills webTabInAppURL, the allergy entry of the menu and the inbox button. The list must not be
 * empty, because envs[0]! only convinces the type checker, and reading a property of undefined
 * would throw during the import.
 */
const environments = environmentsFor('KITCHEN');
/**
 * Used for the bar, for the highlight and as the input of statusBarsOn, so a new colour here
 * reaches all three together. The primary colour has no such constant: #00695C also stands in both
 * CMS_SCREEN_TOP_BUTTONS and has to be changed there as well.
 */
const bar = '#E0F2F1';

/**
 * A second chain. It only exists to run what Pelorin leaves off. If you add a variant that Pelorin does not use, switch
 * it on here, so that a road can test it.
 */
const resources: Edition['resources'] = {
  Icon,
  // Any visible picture is good enough for these.
  Images: {
    ...images,
    ic_bar_code: images.ic_pin,
    ic_stamp: images.ic_pin,
    ic_marker_coffee: images.ic_tier_default,
    ic_marker_coffee_selected: images.ic_tier_default,
    img_banner_02: images.ic_logo_horizontal,
    img_banner_03: images.ic_logo_horizontal,
    bg_flower_top_left: images.ic_logo_horizontal,
    bg_flower_bottom_right: images.ic_logo_horizontal,
    bg_tip_button: images.bg_header,
    bg_coin_button: images.bg_header,
    ic_coin_button_medal: images.ic_tier_default,
    ic_coin_button_text: images.ic_logo_horizontal,
    ic_logo_01: images.ic_logo,
    ic_logo_02: images.ic_logo,
    ic_logo_03: images.ic_logo,
    ic_logo_home: images.ic_logo,
    ic_rank_ribbon: images.ic_tier_default,
  },
  I18n: { locale: 'ja-JP', fallbacks: true },
  Locales: {
    ja: {
      app_name: 'キッチン',
      signature: '© キッチン',
      drovane_member_card_title: 'キッチンの会員カード',
      drovane_member_card_title_bought: '会員カードをお持ちです',
      kellavo_rank_condition: '※コインの有効期限は、チャージから1年です',
      member_card_home_subscription_category_title: 'キッチンに入会',
    },
  },
  Animation: { anim_congrat: R.Animation.anim_gashapon },
  Colors: brandColors({ primary: '#00695C', bar, highlight: bar }),
  Constants: {
    webTabInAppURL: environments.envs[0]!.ONLINE_SHOP_URL,
    useCustomWelcomeView: true,
    useLogoInContract: true,
    allowReuploadAvatar: true,
    cmsType: 'multi_category',
    dynamicSectionKeys: ['HOME', 'SNS'],
    ageConditionKidClub: { minAge: 0, maxAge: 12 },
    useFloatingPinButton: true,
    congratsAnimationList: ['SUBMIT_THANK_YOU'],
  },
  Enums: {
    STATUS_BAR_CONTENT_MODE: statusBarsOn(bar),
    // Also has a second home-like tab, two tabs that open a web page instead of a screen, and one for the chain's
    // contents.
    TAB_POSITION: {
      HOME: 0,
      COUPON: 1,
      POINT: 2,
      CMS: 3,
      WEB: 4,
      BOOKING: 5,
      STORE_WEBSITE: 6,
      DEFAULT: 2,
      DEFAULT_NOT_LOGIN: 0,
    },
    TAB_CONFIGURE: { CMS: { name: 'HOME', title: 'tab_campaign' }, STORE_WEBSITE: { name: 'CMS', title: 'tab_cms' } },
    TAB_TITLE: {
      HOME: 'tab_home',
      COUPON: 'tab_coupon',
      POINT: 'tab_point',
      CMS: 'tab_campaign',
      WEB: 'tab_web',
      BOOKING: 'tab_booking',
    },
    MENU: [
      ['profile_setting', 'term_of_service', 'privacy_policy'],
      [{ key: 'allergy', title: 'アレルギー情報', translated: true, url: environments.envs[0]!.ONLINE_SHOP_URL }],
    ],
    BOTTOM_BUTTONS_DETAIL_STORES_VIEW: [{ type: 'phone', phoneMode: true }],
    TOP_BUTTONS_INBOX_VIEW: [{ title: 'qa_content', url: environments.envs[0]!.ONLINE_SHOP_URL }],
    NAV_TITLE: { POINT: 'tab_reward', POINT_NOT_LOGIN: 'tab_point' },
    HOME_BOTTOM_BUTTONS: [
      { type: 'earn_point', action: 'check_in', title: 'check_in', text: 'チェックイン', image: 'ic_logo_horizontal' },
      { type: 'pin', action: 'change_tab', tabIndex: 1, title: 'get_pin', text: 'クーポン', image: 'ic_pin' },
    ],
    BOTTOM_BUTTONS_HOME_VIEW: [
      { type: 'web_page', title: 'よくあるご質問', translated: true, icon: 'ic_inbox', cmsType: 'retailer_qa' },
      { type: 'rank_detail', title: 'rank_detail', icon: 'ic_rank', requireLogin: true },
      { type: 'dynamic_content', title: 'お知らせ', translated: true, icon: 'ic_home', cmsType: 'HOME' },
    ],
    CMS_SCREEN_TOP_BUTTONS: [
      { label: 'tab_coupon', action: 'goToTabCoupon', icon: 'ic_coupon', backgroundColor: '#00695C' },
      { label: 'tab_point', action: 'goToTabPoint', icon: 'ic_point', backgroundColor: '#00695C' },
    ],
    NAVIGATION_BUTTON: {
      LEFT: [{ type: NAVIGATION_BUTTON_TYPE.SETTINGS }, { type: NAVIGATION_BUTTON_TYPE.INBOX }],
      RIGHT: [
        { type: NAVIGATION_BUTTON_TYPE.BARCODE },
        { type: NAVIGATION_BUTTON_TYPE.STAMP },
        { type: NAVIGATION_BUTTON_TYPE.PIN, tabs: [2] },
      ],
    },
  },
  Layout: {
    home,
    cms: campaigns,
    mainHomeRouteConfig: ['MainHome', 'CheckIn', 'WebPage'],
    excludeScreenShowIconStamp: [2],
    useImageTitleForNavInTabHome: false,
    showInboxOnTopBar: true,
    showBackgroundLogin: true,
    showPrivacyPolicyOnSignUp: true,
    showSignInAtTopLoginView: true,
    tabbarShapeIndicator: 'circle',
    tabbarAnimationIndicator: 'vertical',
    tabbarDivider: 'top',
    pointLayout: { Layout: T.Point.Layout.Lonth },
    subscriptionMainLayout: { Layout: T.SubscriptionMain.Layout.MARLUNE },
  },
};

/**
 * The resources refer to tabs by bare number, and these numbers have to follow TAB_POSITION. For
 * example, the change_tab button in HOME_BOTTOM_BUTTONS has tabIndex 1, which is COUPON there, and
 * DEFAULT is 2, the number of POINT. Moving a tab means changing such numbers too.
 */
export const edition: Edition = { name, resources, config: environments };
