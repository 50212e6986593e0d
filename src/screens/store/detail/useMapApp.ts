/*
 * Leads from a press on the map to an outside map app. A link held by the store wins; otherwise
 * the app is the remembered one, and if none is remembered, isChoosing tells the caller to show
 * the choice, which ends in choose or cancel.
 */
import { useState } from 'react';

import { Analytics } from '#/core/analytics/Analytics';
import type { PlatformStore } from '#/core/api/types/store';
import { Communication } from '#/core/communication';
import { useAppDispatch } from '#/core/hooks/useAppDispatch';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import { validateStoreLocation } from '#/core/utils/place';
import { os } from '#/platform/os';
import { R } from '#/resource/registry';
import { UserSelectMapApp } from '#/store/actionTypes';

/**
 * An unknown type opens nothing. Each placeholder is replaced once, so an app's address may hold
 * $mapX and $mapY only one time each.
 */
function openIn(type: string, { mapX, mapY }: PlatformStore): void {
  const app = R.Enums.MAP_SELECTOR_APPS.find((each) => each.type === type);
  if (!app) return;
  const url = app.url.replace('$mapX', String(mapX)).replace('$mapY', String(mapY));
  Analytics.logEvent('open_maps_app', { url });
  Communication.launchURL(url);
}

/** Opens the store in a map app. On iPhones, the member chooses the app the first time. */
export function useMapApp(store: PlatformStore | undefined) {
  const dispatch = useAppDispatch();
  const chosen = useAppSelector(({ user }) => user.selectedMapApp);
  // Outside iOS the remembered choice is ignored and isChoosing stays false.
  const app = os.branch === 'ios' ? chosen : 'GOOGLE';
  const [isChoosing, setChoosing] = useState(false);
  return {
    isChoosing,
    // The store's link needs no valid coordinates, so it is tried before they are checked.
    openMap() {
      const { gbpMapLink } = store ?? {};
      if (gbpMapLink) {
        Analytics.logEvent('open_maps_app_gbp', { gbpMapLink });
        Communication.launchURL(gbpMapLink);
      } else if (!store || !validateStoreLocation(store)) return;
      else if (app) openIn(app, store);
      else setChoosing(true);
    },
    // Opens by the type passed in, because the value of chosen in this render is still the old one
    // after the dispatch.
    choose(type: string) {
      dispatch(UserSelectMapApp.of({ selectedMapApp: type }));
      setChoosing(false);
      if (store) openIn(type, store);
    },
    cancel: () => setChoosing(false),
  };
}
