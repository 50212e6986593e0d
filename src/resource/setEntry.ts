import { isSameKind, isTable, OneOf } from '#/resource/sameKind';

type Table = Record<string, unknown>;

/** Names through which a path would reach what all objects share. */
const UNSAFE = new Set(['__proto__', 'prototype', 'constructor']);

const button = { type: 'type', title: 'title', text: 'text', icon: 'icon', image: 'image', url: 'url' };
const buttonRows = [button, [button]];
const menu = [
  ['key', { key: 'key', title: 'title', icon: 'icon', routeName: 'route', url: 'url', requireLogin: true }],
];
const topButtons = new OneOf({ type: 'type' }, [{ type: 'type' }]);

/** What entries can hold whose own value does not show it: lists may still be empty, and places take several forms. */
const samples: { [entry: string]: unknown } = {
  MENU: menu,
  DRAWER_MENU_DEFAULT: menu,
  SETTING_MENU_DEFAULT: menu,
  NAVIGATION_BUTTON: { LEFT: topButtons, RIGHT: topButtons },
  HOME_BOTTOM_BUTTONS: buttonRows,
  BOTTOM_BUTTONS_HOME_VIEW: buttonRows,
  BOTTOM_BUTTONS_POINT_VIEW: [button],
  BOTTOM_BUTTONS_STORES_VIEW: [button],
  BOTTOM_BUTTONS_DETAIL_STORES_VIEW: [button],
  TOP_BUTTONS_INBOX_VIEW: [button],
  CMS_SCREEN_TOP_BUTTONS: [{ label: 'label', action: 'action', icon: 'icon' }],
  STORE_WEBSITE_URL: [{ retailerName: 'name' }],
  CUSTOMER_STORE_LIST_SEGMENT: ['key', { key: 'key', numColumns: 1 }],
  CMS_EXTERNALS: [{ key: 'key', path: 'path' }],
  SHOPPING_TYPES: ['type'],
  retailerMediaDisplayTypes: ['type'],
  homeSubscriptionTopTitles: ['key'],
  congratsAnimationList: ['name'],
  dynamicSectionKeys: ['key'],
  storeContactButtons: new OneOf(['type'], [['type']]),
  showTipForTapWidget: ['name'],
  excludeScreenShowIconStamp: [0],
};

/** Phones know a picture of the app by a number, and one from outside by its address. */
const isPicture = (value: unknown) => isTable(value) && typeof value.uri === 'string';

/** Texts, fonts and the like have entries in which nothing stands yet: those hold what their neighbours hold. */
function isLikeNeighbours(value: unknown, group: Table): boolean {
  const neighbours = Object.values(group).filter((one) => one !== undefined && one !== null);
  return neighbours.length === 0 || neighbours.some((one) => typeof one === typeof value);
}

/** A copy of the entry with the value at the end of the steps; those that are missing are made. */
function withValue(entry: unknown, [step, ...further]: string[], value: unknown): unknown {
  if (step === undefined) return value;
  const isPlace = step.startsWith('[');
  const key = isPlace ? step.slice(1, -1) : step;
  const held = isTable(entry) ? entry : {};
  return Object.assign(isPlace ? [] : {}, held, { [key]: withValue(held[key], further, value) });
}

/**
 * Stores a value at a path of keys and list places, 'Enums.MENU[0][1]'; steps that are missing are made.
 * The path must begin with one of the tables and name an entry of it. Any other changes nothing, and neither does one
 * that would make the entry another kind of thing: whoever reads the entry counts on its kind.
 */
export function setEntry(tables: Readonly<Table>, path: string, value: unknown): void {
  const steps = path.match(/\[\d+\]|[^.[\]]+/g) ?? [];
  if (value === undefined || steps.some((step) => UNSAFE.has(step))) return;
  // Texts stand in a table for each language.
  const [name = '', key, ...further] = steps[0] === 'Locales' ? steps.slice(1) : steps;
  const groups = steps[0] === 'Locales' ? tables.Locales : tables;
  const group = isTable(groups) && Object.hasOwn(groups, name) ? groups[name] : undefined;
  if (!isTable(group) || key === undefined) return;

  const present = group[key];
  const entry = withValue(present, further, value);
  const fits = () => {
    if (name === 'Images' && isPicture(entry)) return true;
    const sample = samples[key] ?? present;
    return sample === undefined || sample === null ? isLikeNeighbours(entry, group) : isSameKind(entry, sample);
  };
  if (fits()) group[key] = entry;
}
