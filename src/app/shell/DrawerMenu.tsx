import { useEffect, useState } from 'react';

import type { DrawerMenuViewProps } from './DrawerMenuView';
import { lazyScreen } from './lazyScreen';
import { whenIdle } from './whenIdle';

const Menu = lazyScreen<DrawerMenuViewProps>(async () => (await import('./later')).DrawerMenuView);

/** The drawer's content, made in the first quiet moment after the start, so that it is there when the drawer opens. */
export function DrawerMenu(props: DrawerMenuViewProps) {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    let left = false;
    void whenIdle()
      .then(Menu.preload)
      .then(() => !left && setReady(true));
    return () => {
      left = true;
    };
  }, []);
  return isReady && <Menu {...props} />;
}
