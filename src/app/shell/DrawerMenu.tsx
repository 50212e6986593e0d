import { type ComponentType, useEffect, useState } from 'react';

import { preloadPages } from '#/app/gate/lazyPage';
import { whenIdle } from '#/core/utils/whenIdle';

import type { DrawerMenuViewProps } from './DrawerMenuView';

/** The drawer's content. It is loaded when the app is idle after the start, so that the drawer opens at once. */
export function DrawerMenu(props: DrawerMenuViewProps) {
  const [Menu, setMenu] = useState<ComponentType<DrawerMenuViewProps>>();
  useEffect(() => {
    let left = false;
    void whenIdle()
      .then(preloadPages)
      .then(() => import('./later'))
      .then(({ DrawerMenuView }) => !left && setMenu(() => DrawerMenuView));
    return () => {
      left = true;
    };
  }, []);
  return Menu && <Menu {...props} />;
}
