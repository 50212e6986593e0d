import type { NavigationAction } from '@react-navigation/native';

import type { ParametersOf, RouteName, RoutesWithoutParameters } from '#/core/navigation/routes';
import type { LocaleKey } from '#/resource/locales/locales';
import { R } from '#/resource/registry';

/** The part of a navigation object that menu entries use. */
export interface MenuNavigation {
  navigate<Name extends RouteName>(name: Name, ...[parameters]: ParametersOf<Name>): void;
  dispatch(action: NavigationAction): void;
}

/** One entry of the drawer's or the settings' menu. */
export interface MenuItem {
  /** Also the locale key of its text, unless it has a title. */
  key: string;
  title?: string;
  /** The title is the text itself, not a locale key. */
  translated?: boolean;
  /** Name of an icon. */
  icon?: string;
  /** Opened when there is no callback. */
  routeName?: RoutesWithoutParameters;
  /** Opened as a page inside the app when there is neither callback nor route. */
  url?: string;
  /** Hidden from signed-out members. */
  requireLogin?: boolean;
  callback?: (navigation?: MenuNavigation, item?: MenuItem) => void;
}

/** The text of an entry, and the title of the page that it opens. */
export const textOf = ({ key, title, translated }: Pick<MenuItem, 'key' | 'title' | 'translated'>): string =>
  title && translated ? title : R.I18n.t((title || key) as LocaleKey);

/** A string is the key of an entry in the catalogue. An object changes fields of that entry, or is a new entry. */
export type MenuElement = string | (Partial<MenuItem> & Pick<MenuItem, 'key'>);
export type MenuTable = readonly (readonly MenuElement[])[];
