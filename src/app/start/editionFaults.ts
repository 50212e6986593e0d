import { processColor } from 'react-native';

import { listTabs, type Tab } from '#/app/shell/main/tabs';
import { tabScreens } from '#/app/shell/screens';
import { AppInfo } from '#/core/appInfo';
import { positionOf, tabAt } from '#/core/navigation/tabs';
import type { HomeButtonConfig } from '#/resource/buttons';
import type { ConstantTable } from '#/resource/constants';
import type { EnumTable, MenuKey } from '#/resource/enums';
import type { HomeBlockName } from '#/resource/homeLayout';
import type { ImageRole } from '#/resource/images';
import { type Language, Locales } from '#/resource/locales/languages';
import type { LocaleKey, LocaleTable } from '#/resource/locales/locales';
import { R } from '#/resource/registry';
import type { PointLayoutName } from '#/template/Point';
import { T } from '#/template/registry';

import type { Edition } from './edition';

type Table = Readonly<Record<string, unknown>>;
type Texts = NonNullable<Edition['resources']['Locales']>;

const isColor = (value: unknown): boolean => typeof value === 'string' && processColor(value) != null;
const hasPicture = (name: unknown): boolean => Boolean((R.Images as Table)[String(name)]);
const hasIcon = (name: unknown): boolean => R.Icon?.hasIcon(String(name)) ?? false;

/** Every table inside the value, however deep, with its path. */
function tablesIn(value: unknown, path: string): [path: string, table: Table][] {
  if (typeof value !== 'object' || value === null) return [];
  const isList = Array.isArray(value);
  const inside = Object.entries(value).flatMap(([key, part]) =>
    tablesIn(part, isList ? `${path}[${key}]` : `${path}.${key}`),
  );
  return isList ? inside : [[path, value as Table], ...inside];
}

/** Faults of buttons, menu entries and whatever else is drawn with an icon, a picture or a colour. */
const faultsOfLook = ([path, table]: [string, Table]): string[] =>
  Object.entries(table).flatMap(([key, value]) => {
    if (typeof value !== 'string') return [];
    if (key === 'icon' && !hasIcon(value) && !hasPicture(value)) return `${path}.icon: there is no icon "${value}"`;
    if (key === 'image' && !hasPicture(value)) return `${path}.image: there is no picture "${value}" in Images`;
    if (/color$/i.test(key) && !isColor(value)) return `${path}.${key}: "${value}" is no colour`;
    return [];
  });

/** The buttons of the top bar that are only a picture. */
const pictureOfButton: { [type: string]: ImageRole } = { pin: 'ic_pin', stamp: 'ic_stamp', barcode: 'ic_bar_code' };

function faultsOfTopBar(): string[] {
  const { LEFT, RIGHT } = R.Enums.NAVIGATION_BUTTON;
  return [LEFT, RIGHT].flat().flatMap(({ type, icon = pictureOfButton[type] }) => {
    const isInvisible = type in pictureOfButton && !hasPicture(icon);
    return isInvisible ? `Enums.NAVIGATION_BUTTON: "${type}" needs the picture Images.${icon}` : [];
  });
}

function hasPage({ kind }: Tab): boolean {
  const pages = tabScreens[kind];
  // The other tabs are a single page, or only a button.
  return !pages || Object.values(pages).some(({ isOffered }) => isOffered?.() !== false);
}

/** Faults with which there is no main screen, or another tab opens than the member has chosen. */
export function faultsOfTabs(): string[] {
  const tabs = listTabs();
  const isTab = (name?: string) => tabs.some(({ key }) => key === name);
  const positions = Object.entries(R.Enums.TAB_POSITION).filter(([name]) => !name.startsWith('DEFAULT'));
  const isOrdered = positions.every(([, position], index) => position === index);
  const first = (['DEFAULT', 'DEFAULT_NOT_LOGIN'] as const).map((start) => tabAt(positionOf(start) ?? 0));
  return [
    ...positions.filter(([name]) => !isTab(name)).map(([name]) => `Enums.TAB_POSITION: there is no tab "${name}"`),
    ...(isOrdered
      ? []
      : ['Enums.TAB_POSITION: the tabs must stand in the order of their positions, which begin with 0']),
    ...(first.every(isTab) ? [] : ['Enums.TAB_POSITION: the app must start with one of the tabs']),
    ...tabs.filter((tab) => !hasPage(tab)).map(({ key }) => `Layout: the tab "${key}" has no page`),
  ];
}

function faultsOfTitles(): string[] {
  const tabs = Object.keys(R.Enums.TAB_POSITION);
  const isOrdered = Object.keys(R.Enums.TAB_TITLE).every((key, index) => key === tabs[index]);
  return isOrdered ? [] : ['Enums.TAB_TITLE: the titles must stand in the order of the tabs'];
}

function faultsOfCoupons(): string[] {
  const { multiRetailer, fetchCouponAllAccount, fetchCouponByStore } = R.Constants;
  const isComplete = !multiRetailer || fetchCouponAllAccount || fetchCouponByStore;
  return isComplete ? [] : ['Constants.fetchCouponAllAccount: members with several cards miss coupons without it'];
}

const isEmpty = (list: unknown): boolean => Array.isArray(list) && list.length === 0;
const contents = () => isEmpty(R.Constants.dynamicSectionKeys) && 'Constants.dynamicSectionKeys';
/** The blocks of buttons share one list, but read different fields of it. */
const buttonsWith =
  (...fields: (keyof HomeButtonConfig)[]) =>
  (props: Table) => {
    const buttons = (props.buttons ?? R.Enums.HOME_BOTTOM_BUTTONS) as EnumTable['HOME_BOTTOM_BUTTONS'];
    const missing = fields.filter((field) => buttons.flat().some((button) => !button[field]));
    if (missing.length > 0) return `"${missing.join('" and "')}" in each of Enums.HOME_BOTTOM_BUTTONS`;
    return isEmpty(buttons) && 'Enums.HOME_BOTTOM_BUTTONS';
  };

/** What blocks of the home need from the edition. Without it, they show nothing. */
const needs: { [Name in HomeBlockName]?: (props: Table) => string | false } = {
  slider: ({ height, aspectRatio, mode }) => !height && !aspectRatio && !mode && 'an aspectRatio',
  cms_list: contents,
  cms_list_segment: contents,
  cms_web: () => !R.Constants.dynamicSectionKeys.includes('HOME') && '"HOME" in Constants.dynamicSectionKeys',
  buttons: buttonsWith(),
  feature_buttons: buttonsWith('type'),
  horizontal_buttons: buttonsWith('type', 'image'),
  list_buttons: ({ items }) => isEmpty(items ?? R.Enums.BOTTOM_BUTTONS_HOME_VIEW) && 'Enums.BOTTOM_BUTTONS_HOME_VIEW',
};

function faultsOfBlock([path, { name, props }]: [string, Table]): string[] {
  const need = needs[name as HomeBlockName]?.((props ?? {}) as Table);
  return need ? [`${path}: the block "${String(name)}" needs ${need}`] : [];
}

const hasCard = (name: PointLayoutName): boolean => R.Layout.pointLayout?.Layout === T.Point.Layout[name];
const hasBlock = (block: HomeBlockName): boolean =>
  tablesIn([R.Layout.home, R.Layout.cms], '').some(([, { name }]) => name === block);
const hasMenuEntry = (key: MenuKey): boolean => {
  const { MENU, DRAWER_MENU_DEFAULT, SETTING_MENU_DEFAULT } = R.Enums;
  const entries = [MENU, DRAWER_MENU_DEFAULT, SETTING_MENU_DEFAULT].flat(2);
  return entries.some((entry) => (typeof entry === 'string' ? entry : entry.key) === key);
};

/** Menu entries that do nothing unless the edition sets one of these constants. */
const addressesOfEntries: { [Key in MenuKey]?: readonly (keyof ConstantTable)[] } = {
  contact_us: ['contactMail', 'contactUrl'],
  QA: ['QAUrl'],
  recruit: ['recruitUrl'],
};

const faultsOfMenu = (): string[] =>
  Object.entries(addressesOfEntries)
    .filter(([key, names]) => hasMenuEntry(key as MenuKey) && names.every((name) => !R.Constants[name]))
    .map(([key, names]) => `Enums.MENU: the entry "${key}" needs Constants.${names.join(' or Constants.')}`);

/** Pictures without which a point card has a hole, unless the platform has some for the member's rank. */
const picturesOfCards: { [Name in PointLayoutName]?: readonly ImageRole[] } = {
  Faltro: ['ic_tier_default'],
  Hobrin: ['ic_tier_default'],
  Ilsvar: [
    'ic_tier_default',
    'ic_slogan',
    'img_button_save',
    'img_button_use',
    'img_current',
    'img_fan',
    'img_rank_detail',
    'img_stamp',
    'img_stamp_checked',
    'img_stamp_unit',
  ],
  Jorvel: ['img_point_01', 'img_point_02'],
  Nuvrel: ['ic_tier_default'],
  Pluvast: ['ic_tier_default'],
  Quendry: ['ic_tier_default'],
  Tamsk: ['ic_tier_default'],
  Velkor: ['ic_tier_default', 'ic_belt_default'],
  Wendrak: ['ic_tree'],
};

const faultsOfCard = (): string[] =>
  Object.entries(picturesOfCards)
    .filter(([name]) => hasCard(name as PointLayoutName))
    .flatMap(([name, pictures]) =>
      pictures
        .filter((picture) => !hasPicture(picture))
        .map((picture) => `Layout.pointLayout: the card "${name}" needs the picture Images.${picture}`),
    );

const languageInUse = () => R.I18n.currentLocale().slice(0, 2) as Language;

/** Texts that each chain has to write, and when they are shown. The core's own are examples from one chain. */
const samples: { [Key in LocaleKey]?: () => boolean } = {
  app_name: () => true,
  signature: () => true,
  age_validation: () => R.Layout.showAgeValidationText,
  drovane_member_card_title: () => hasBlock('subscription_user_info'),
  drovane_member_card_title_bought: () => hasBlock('subscription_user_info'),
  earn_point_and_get_reward_highest: () => hasCard('Tamsk') && !R.Layout.pointLayout?.TamskHideEarnPointText,
  keep_highest_rank_condition: () => Boolean(R.Layout.pointLayout?.useDynamicHighestRankFullText),
  kellavo_rank_condition: () => hasBlock('kellavo_user_info') || hasBlock('kellavo_buttons'),
  member_card_home_subscription_category_title: () => hasBlock('subscription_buttons'),
  point_qr_scan_button_first_rank: () => hasCard('Faltro'),
  // Counts stamps, but many chains' ranks ask for money or visits. The English text names no unit.
  remain_point: () => hasCard('Tamsk') && !R.Layout.pointLayout?.TamskShowFullInfoRank && languageInUse() === 'ja',
  setting_menu_rarozi_rava: () => hasMenuEntry('rarozi_rava'),
  setting_menu_rarozi_rava_status_notorder: () => hasMenuEntry('rarozi_rava'),
};

function faultsOfSamples(texts: Texts): string[] {
  const language = languageInUse();
  return Object.entries(samples).flatMap(([name, isShown]) => {
    const key = name as LocaleKey;
    const isSet = texts[language]?.[key] !== undefined;
    return isSet || !isShown()
      ? []
      : `Locales.${language}.${key}: the core only has a sample, "${R.I18n.t(key, { value: '…' })}"`;
  });
}

/**
 * The core's own texts, copied at import, because an edition's texts are written over them. The app for members tells no
 * faults, and its start does without the copy.
 */
const coreTexts = AppInfo.flavor.toLowerCase() === 'pro' ? [] : Object.values(Locales).map((table) => ({ ...table }));

/** Placeholders that editions may use in these texts, although the core's own texts do not. */
const moreValues: { [Key in LocaleKey]?: string } = {
  highest_rank_hint: '{{action}}{{condition}}',
  keep_rank_view: '{{rank}}{{remain}}',
  next_rank_hint: '{{rank}}{{action}}{{condition}}',
  popup_order_point_exchange: '{{value}}',
  title_current_rank: '{{value}}',
  title_valid_date: '{{fromto}}',
};

/** Placeholders that nothing fills. Members would read them. */
function faultsOfTexts([language, texts = {}]: [string, LocaleTable?]): string[] {
  return Object.entries(texts).flatMap(([name, text = '']) => {
    const key = name as LocaleKey;
    const offered = [moreValues[key], ...coreTexts.map((table) => table[key])].join('').match(R.I18n.placeholder) ?? [];
    // Without the placeholders that are filled, no brace may be left.
    const rest = offered.reduce((left, placeholder) => left.replaceAll(placeholder, ''), text);
    return /[{}]/.test(rest) ? `Locales.${language}.${name}: nothing fills a placeholder in "${text}"` : [];
  });
}

/** What the compiler cannot see in an edition that is loaded, in one line each. */
export function faultsOfEdition({ Icon, Colors = {}, Enums, Layout, Locales: texts = {} }: Edition['resources']) {
  return [
    ...(Icon ? [] : ['Icon: without an icon font there are no icons']),
    ...Object.entries(Colors)
      .filter(([name, written]) => written !== undefined && !isColor((R.Colors as Table)[name]))
      .map(([name, written]) => `Colors.${name}: "${written}" is no colour`),
    ...faultsOfTopBar(),
    ...faultsOfTabs(),
    ...faultsOfTitles(),
    ...faultsOfCoupons(),
    ...tablesIn(Enums, 'Enums').flatMap(faultsOfLook),
    ...tablesIn(Layout, 'Layout').flatMap(faultsOfBlock),
    ...faultsOfMenu(),
    ...faultsOfCard(),
    ...(hasCard('Quendry') && !Enums?.POINT_SUB_LOGOES
      ? ['Enums.POINT_SUB_LOGOES: the card "Quendry" shows the links of another brand']
      : []),
    ...faultsOfSamples(texts),
    ...Object.entries(texts).flatMap(faultsOfTexts),
  ];
}
