import { useEffect, useRef } from 'react';

import { useAppStore } from '#/core/hooks/useAppStore';
import { useLazyRef } from '#/core/hooks/useLazyRef';
import { R } from '#/resource/registry';
import type { AppDispatch } from '#/store/dispatch';

import { createCatalogue, createMenuActions, type MenuHost } from './menuCatalogue';
import type { MenuElement, MenuItem, MenuTable } from './menuItem';

/** The screens that show a menu. Editions use these names. */
export type MenuClassName = 'DrawerMenuView' | 'MainSettingView';

/** Whether some button of the top bar opens the drawer. */
function isAppHaveDrawer(): boolean {
  const { LEFT, RIGHT } = R.Enums.NAVIGATION_BUTTON;
  return [LEFT, RIGHT].flat().some((button) => button?.type === R.Enums.NAVIGATION_BUTTON_TYPE.MENU);
}

function getMenuDefault(className: MenuClassName): typeof R.Enums.MENU {
  return className === 'DrawerMenuView' ? R.Enums.DRAWER_MENU_DEFAULT : R.Enums.SETTING_MENU_DEFAULT;
}

function tableFor(className: MenuClassName): typeof R.Enums.MENU {
  if (R.Enums.MENU.length === 0) return getMenuDefault(className);
  return className === 'DrawerMenuView' && !isAppHaveDrawer() ? [] : R.Enums.MENU;
}

function resolve(catalogue: readonly MenuItem[], element: MenuElement): MenuItem | undefined {
  const changes = typeof element === 'string' ? { key: element } : element;
  const known = catalogue.find(({ key }) => key === changes.key);
  if (!known && typeof element === 'string') return undefined;
  const item: MenuItem = { ...known, ...changes };
  const { callback } = item;
  // Some callbacks need the entry's `url`, but not every menu passes the entry to them.
  return callback ? { ...item, callback: (navigation, chosen = item) => callback(navigation, chosen) } : item;
}

/** The entries that a table names, in its groups. Unknown keys are left out. */
export function getMenuList(catalogue: readonly MenuItem[], table: MenuTable): MenuItem[][] {
  return table.map((group) => group.flatMap((element) => resolve(catalogue, element) ?? []));
}

/** The menu of a screen, with some of its actions for the screen's own use. */
export function menuScreen(className: MenuClassName, host: MenuHost) {
  const actions = createMenuActions(host);
  const { _qaOnpress, _onlineShoppingOnPress, _rankDetailOnPress } = actions;
  return {
    menuItems: getMenuList(createCatalogue(host, actions), tableFor(className) as MenuTable),
    _qaOnpress,
    _onlineShoppingOnPress,
    _rankDetailOnPress,
    getMenuDefault: () => getMenuDefault(className),
    getMenuList,
    isAppHaveDrawer,
  };
}

/** Builds the screen's menu once. Its entries read the state and the latest properties when they are pressed. */
export function useMenuScreen(
  className: MenuClassName,
  properties: Pick<MenuHost, 'navigation' | 'onCommand'>,
): ReturnType<typeof menuScreen> {
  const { getState, dispatch } = useAppStore();
  const latest = useRef(properties);
  useEffect(() => {
    latest.current = properties;
  });
  return useLazyRef(() =>
    menuScreen(className, {
      getState,
      dispatch: dispatch as AppDispatch,
      get navigation() {
        return latest.current.navigation;
      },
      get onCommand() {
        return latest.current.onCommand;
      },
    }),
  );
}
