import { isSameKind, isTable } from '#/resource/sameKind';

type Table = Record<string, unknown>;

/** Names through which a path would reach what all objects share. */
const UNSAFE = new Set(['__proto__', 'prototype', 'constructor']);

/** What the lists of the core hold that are empty until somebody fills them. */
const membersOfEmptyLists: { [entry: string]: unknown[] } = {
  MENU: [['key']],
  HOME_BOTTOM_BUTTONS: [{}, [{}]],
  BOTTOM_BUTTONS_HOME_VIEW: [{}, [{}]],
  BOTTOM_BUTTONS_STORES_VIEW: [{}],
  BOTTOM_BUTTONS_DETAIL_STORES_VIEW: [{}],
  TOP_BUTTONS_INBOX_VIEW: [{}],
  CMS_SCREEN_TOP_BUTTONS: [{}],
  STORE_WEBSITE_URL: [{}],
  CMS_EXTERNALS: [{}],
  SHOPPING_TYPES: ['type'],
  retailerMediaDisplayTypes: ['type'],
  homeSubscriptionTopTitles: ['key'],
  congratsAnimationList: ['name'],
  dynamicSectionKeys: ['key'],
  showTipForTapWidget: ['name'],
  excludeScreenShowIconStamp: [0],
};

/** What these lists can hold as well, though nothing of the kind stands in them. */
const furtherMembers: { [entry: string]: unknown[] } = {
  CUSTOMER_STORE_LIST_SEGMENT: [{ key: 'key', numColumns: 1 }],
};

/** Phones know a picture of the app by a number, and one from outside by its address. */
const isPicture = (value: unknown) => isTable(value) && typeof value.uri === 'string';

/** Texts, fonts and the like have entries in which nothing stands yet: those hold what their neighbours hold. */
function isLikeNeighbours(value: unknown, group: Table): boolean {
  const neighbours = Object.values(group).filter((one) => one !== undefined && one !== null);
  return neighbours.length === 0 || neighbours.some((one) => typeof one === typeof value);
}

/**
 * Stores a value at a path of keys and list places, 'Enums.MENU[0][1]'; steps that are missing are made.
 * The path must begin with one of the tables and name an entry of it. Any other changes nothing, and neither does a
 * value of another kind than the one that it would replace: whoever reads the entry counts on its kind.
 */
export function setEntry(tables: Readonly<Table>, path: string, value: unknown): void {
  const steps = path.match(/\[\d+\]|[^.[\]]+/g) ?? [];
  const keys = steps.map((step) => step.replace(/^\[|\]$/g, ''));
  const [first = '', entry = ''] = keys;
  if (!Object.hasOwn(tables, first) || keys.length < 2 || keys.some((key) => UNSAFE.has(key))) return;

  // As far as there is something; the steps behind that are made around the value.
  let table = tables[first];
  let at = 1;
  while (at < keys.length - 1 && isTable(table) && isTable(table[keys[at]!])) table = table[keys[at++]!];
  if (!isTable(table)) return;
  let made = value;
  for (let i = keys.length - 1; i > at; i--) {
    made = Object.assign(steps[i]!.startsWith('[') ? [] : {}, { [keys[i]!]: made });
  }

  const key = keys[at]!;
  const filled = (list: unknown) => {
    if (!Array.isArray(list)) return list;
    return list.length
      ? [...(list as unknown[]), ...(furtherMembers[entry] ?? [])]
      : (membersOfEmptyLists[entry] ?? []);
  };
  const isGroup = at === (first === 'Locales' ? 2 : 1);
  const fits = () => {
    if (Array.isArray(table)) return /^\d+$/.test(key) && isSameKind([made], at === 2 ? filled(table) : table);
    const present = (table as Table)[key];
    if (first === 'Images' && isPicture(made)) return true;
    if (isGroup && (present === undefined || present === null)) return isLikeNeighbours(made, table as Table);
    return isSameKind(made, isGroup ? filled(present) : present);
  };
  if (fits()) table[key] = made;
}
