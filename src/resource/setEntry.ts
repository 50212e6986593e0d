import { isSameKind, isTable, OneOf } from '#/resource/sameKind';

type Table = Record<string, unknown>;

/** With these names, a path could change the prototype that all objects share. */
const UNSAFE = new Set(['__proto__', 'prototype', 'constructor']);

const button = { type: 'type', title: 'title', text: 'text', icon: 'icon', image: 'image', url: 'url' };
const buttonRows = [button, [button]];
const menu = [
  [
    'key',
    { key: 'key', title: 'title', icon: 'icon', routeName: 'route', url: 'url', requireLogin: true, translated: true },
  ],
];
const topButtons = new OneOf({ type: 'type' }, [{ type: 'type' }]);

/**
 * Sample values for entries whose own value does not show what they accept: empty lists, and entries with several
 * forms.
 */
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

/** Pictures of the app are numbers. A picture from outside is an object with an address. */
const isPicture = (value: unknown) => isTable(value) && typeof value.uri === 'string';

/** Some texts, fonts and the like have no value yet. They accept the same type as the other entries of their table. */
function isLikeNeighbours(value: unknown, group: Table): boolean {
  const neighbours = Object.values(group).filter((one) => one !== undefined && one !== null);
  return neighbours.length === 0 || neighbours.some((one) => typeof one === typeof value);
}

/** Returns a copy of the entry, with the value at the end of the path. Missing steps are created. */
function withValue(entry: unknown, [step, ...further]: string[], value: unknown): unknown {
  if (step === undefined) return value;
  const isPlace = step.startsWith('[');
  const key = isPlace ? step.slice(1, -1) : step;
  const held = isTable(entry) ? entry : {};
  return Object.assign(isPlace ? [] : {}, held, { [key]: withValue(held[key], further, value) });
}

/**
 * Stores a value at a path of keys and list indexes, such as 'Enums.MENU[0][1]'. Missing steps are created.
 * The path must start with the name of a table and of one of its entries, and the value must not change the kind of the
 * entry, because the code that reads the entry relies on its kind. Nor may the tables have a fault with it, if there is
 * a `findFault`. Otherwise nothing is stored, and the result says why.
 */
export function setEntry(
  tables: Readonly<Table>,
  path: string,
  value: unknown,
  findFault?: () => string | undefined,
): string | undefined {
  const steps = path.match(/\[\d+\]|[^.[\]]+/g) ?? [];
  if (value === undefined) return 'there is no value';
  if (steps.some((step) => UNSAFE.has(step))) return 'the path is unsafe';
  // Texts have one table for each language.
  const [name = '', key, ...further] = steps[0] === 'Locales' ? steps.slice(1) : steps;
  const groups = steps[0] === 'Locales' ? tables.Locales : tables;
  const group = isTable(groups) && Object.hasOwn(groups, name) ? groups[name] : undefined;
  if (!isTable(group) || key === undefined) return 'there is no such table';

  const present = group[key];
  const entry = withValue(present, further, value);
  const fits = () => {
    if (name === 'Images' && isPicture(entry)) return true;
    const sample = samples[key] ?? present;
    return sample === undefined || sample === null ? isLikeNeighbours(entry, group) : isSameKind(entry, sample);
  };
  if (!fits()) return 'the value is of another kind than the entry';
  group[key] = entry;
  const fault = findFault?.();
  if (fault) group[key] = present;
  return fault;
}
