import { useLayoutEffect, useRef } from 'react';

import { registerToast, Toast as operations } from '#/core/handles/toast';
import { R } from '#/resource/registry';

import { NinjaView, type NinjaViewHandle } from './NinjaView';

function ToastView() {
  const banner = useRef<NinjaViewHandle>(null);
  useLayoutEffect(
    () =>
      registerToast({
        show: ({ message, autoHide = true, backgroundColor }) =>
          banner.current?.summon(autoHide, String(message), backgroundColor),
        hide: () => banner.current?.dismiss(),
      }),
    [],
  );
  return <NinjaView ref={banner} backgroundColor={R.Colors.bottomAlert} />;
}

/** The app's toast at the bottom edge. It is mounted once, and any code can use `Toast.show` and `Toast.hide`. */
export const Toast = Object.assign(ToastView, operations);
