import { processColor } from 'react-native';

import type { HomeBlockName } from '#/resource/homeLayout';
import type { ImageRole } from '#/resource/images';
import { R } from '#/resource/registry';

import type { Edition } from './edition';

type Table = Readonly<Record<string, unknown>>;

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

function faultsOfTabs(): string[] {
  const { TAB_POSITION, TAB_TITLE } = R.Enums;
  const tabs = Object.entries(TAB_POSITION).filter(([key]) => !key.startsWith('DEFAULT'));
  if (tabs.some(([, position], index) => position !== index)) {
    return ['Enums.TAB_POSITION: the tabs must stand in the order of their positions, which begin with 0'];
  }
  const isOrdered = Object.keys(TAB_TITLE).every((key, index) => key === tabs[index]?.[0]);
  return isOrdered ? [] : ['Enums.TAB_TITLE: the titles must stand in the order of the tabs'];
}

const isEmpty = (list: unknown): boolean => Array.isArray(list) && list.length === 0;
const contents = () => isEmpty(R.Constants.dynamicSectionKeys) && 'Constants.dynamicSectionKeys';
const buttons = (props: Table) => isEmpty(props.buttons ?? R.Enums.HOME_BOTTOM_BUTTONS) && 'Enums.HOME_BOTTOM_BUTTONS';

/** What blocks of the home need from the edition. Without it, they show nothing. */
const needs: { [Name in HomeBlockName]?: (props: Table) => string | false } = {
  slider: ({ height, aspectRatio, mode }) => !height && !aspectRatio && !mode && 'an aspectRatio',
  cms_list: contents,
  cms_list_segment: contents,
  cms_web: () => !R.Constants.dynamicSectionKeys.includes('HOME') && '"HOME" in Constants.dynamicSectionKeys',
  buttons,
  feature_buttons: buttons,
  horizontal_buttons: buttons,
  list_buttons: ({ items }) => isEmpty(items ?? R.Enums.BOTTOM_BUTTONS_HOME_VIEW) && 'Enums.BOTTOM_BUTTONS_HOME_VIEW',
};

function faultsOfBlock([path, { name, props }]: [string, Table]): string[] {
  const need = needs[name as HomeBlockName]?.((props ?? {}) as Table);
  return need ? [`${path}: the block "${String(name)}" needs ${need}`] : [];
}

/** What the compiler cannot see in an edition that is loaded, in one line each. */
export function faultsOfEdition({ Icon, Colors = {}, Enums, Layout }: Edition['resources']): string[] {
  return [
    ...(Icon ? [] : ['Icon: without an icon font there are no icons']),
    ...Object.entries(Colors)
      .filter(([name, written]) => written !== undefined && !isColor((R.Colors as Table)[name]))
      .map(([name, written]) => `Colors.${name}: "${written}" is no colour`),
    ...faultsOfTopBar(),
    ...faultsOfTabs(),
    ...tablesIn(Enums, 'Enums').flatMap(faultsOfLook),
    ...tablesIn(Layout, 'Layout').flatMap(faultsOfBlock),
  ];
}
