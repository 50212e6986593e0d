import { type ComponentType, useEffect, useState } from 'react';

import { preloadPages } from '#/app/gate/lazyPage';
import { whenIdle } from '#/core/utils/whenIdle';

import type { DrawerMenuViewProps } from './DrawerMenuView';

/** The drawer's content, made in the first quiet moment after the start, so that it is there when the drawer opens. */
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
