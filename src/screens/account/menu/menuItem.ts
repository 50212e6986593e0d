import type { NavigationAction } from '@react-navigation/native';

import type { RouteName, Routes } from '#/core/navigation/routes';
import type { LocaleKey } from '#/resource/locales/locales';

/** What an entry needs of the navigation object that its menu hands over. */
export interface MenuNavigation {
  navigate<Name extends RouteName>(name: Name, parameters?: Routes[Name]): void;
  dispatch(action: NavigationAction): void;
}

/** One entry of the drawer's or the settings' menu. */
export interface MenuItem {
  /** Also the key of its text, unless it has a title. */
  key: string;
  title?: LocaleKey;
  /** A glyph. */
  icon?: string;
  /** Opened when there is no callback. */
  routeName?: RouteName;
  /** Opened as a page inside the app when there is neither callback nor route. */
  url?: string;
  /** Hidden from signed-out members. */
  requireLogin?: boolean;
  callback?: (navigation?: MenuNavigation, item?: MenuItem) => void;
}

/** A key stands for the catalogue's entry; a record changes single fields of it, or is an entry of its own. */
export type MenuElement = string | (Partial<MenuItem> & Pick<MenuItem, 'key'>);
export type MenuTable = readonly (readonly MenuElement[])[];
