import { useEffect, useRef, useState } from 'react';

import { ConfigLoader } from '#/core/config/ConfigLoader';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { StoreRecord } from '#/database/records/store';
import { StoreService } from '#/database/StoreService';
import { useEffectEvent } from '#/platform/useEffectEvent';

import type { Card } from './cards';
import { nearestFirst } from './nearestFirst';

export type RetailerStore = Pick<
  StoreRecord,
  | 'id'
  | 'retailerId'
  | 'namePublic'
  | 'address'
  | 'businessHours'
  | 'phone'
  | 'reservationUrl'
  | 'mapX'
  | 'mapY'
  | 'categories'
>;

/**
 * The stores of the card's retailer: at once those that the phone has stored, then the platform's. `onOrdered` gets the
 * first store of each new list.
 */
export function useRetailerStores(card: Card, onOrdered: (first: RetailerStore | undefined) => void): RetailerStore[] {
  const { retailerId, numberOfStores = 0, lastCheckedInStore } = card ?? {};
  const latitude = useAppSelector(({ user }) => user.currentLocation?.latitude);
  const longitude = useAppSelector(({ user }) => user.currentLocation?.longitude);
  const [stores, setStores] = useState<RetailerStore[]>([]);

  const show = useEffectEvent((id: string, found: readonly RetailerStore[]) => {
    // The member may have turned to another card in the meantime.
    if (id !== retailerId) return;
    const { DEFAULT_LATITUDE = 0, DEFAULT_LONGITUDE = 0 } = ConfigLoader.activeEnv() ?? {};
    const from = { latitude: latitude ?? DEFAULT_LATITUDE, longitude: longitude ?? DEFAULT_LONGITUDE };
    const ordered = nearestFirst(found, from, lastCheckedInStore?.id);
    setStores(ordered);
    onOrdered(ordered[0]);
  });
  /** The state of each retailer's fetch, by the retailer's id. */
  const fetches = useRef(new Map<string, 'running' | 'done'>());

  useEffect(() => {
    if (!retailerId) return;
    const load = async () => {
      const local = await StoreService.readStoresByRetailerId(retailerId);
      show(retailerId, local);
      const marks = fetches.current;
      if (marks.get(retailerId) === 'running' || (marks.has(retailerId) && local.length >= numberOfStores)) return;
      marks.set(retailerId, 'running');
      try {
        const { stores: fetched } = await StoreService.fetchStoresByRetailerId(retailerId);
        marks.set(retailerId, 'done');
        show(retailerId, fetched);
      } catch {
        // The stored ones stay, and the next load fetches again.
        marks.delete(retailerId);
      }
    };
    void load();
    // The last three only sort the stores anew.
  }, [retailerId, numberOfStores, lastCheckedInStore?.id, latitude, longitude]);

  return card ? stores : [];
}
