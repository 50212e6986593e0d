import { useEffect, useRef, useState } from 'react';

import { ConfigLoader } from '#/core/config/ConfigLoader';
import { useAppSelector } from '#/core/hooks/useAppSelector';
import type { StoreRecord } from '#/database/records/store';
import { StoreService } from '#/database/StoreService';

import type { Card } from './cards';
import { orderStores } from './storeOrder';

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
 * The stores of the card's retailer, those on the phone first and then the platform's. `onOrdered` gets the first one
 * of each new list.
 */
export function useRetailerStores(card: Card, onOrdered: (first: RetailerStore | undefined) => void): RetailerStore[] {
  const { retailerId, numberOfStores = 0, lastCheckedInStore } = card ?? {};
  const latitude = useAppSelector(({ user }) => user.currentLocation?.latitude);
  const longitude = useAppSelector(({ user }) => user.currentLocation?.longitude);
  const [stores, setStores] = useState<RetailerStore[]>([]);

  const show = (found: readonly RetailerStore[]) => {
    const { DEFAULT_LATITUDE = 0, DEFAULT_LONGITUDE = 0 } = ConfigLoader.activeEnv() ?? {};
    const from = { latitude: latitude ?? DEFAULT_LATITUDE, longitude: longitude ?? DEFAULT_LONGITUDE };
    const ordered = orderStores(found, from, lastCheckedInStore?.id);
    setStores(ordered);
    onOrdered(ordered[0]);
  };
  const latest = useRef({ retailerId, show });
  useEffect(() => {
    latest.current = { retailerId, show };
  });
  /** Whether a retailer's stores were fetched, or are being. */
  const fetches = useRef(new Map<string, 'running' | 'done'>());

  useEffect(() => {
    if (!retailerId) return;
    // The member may have turned to another card meanwhile.
    const offer = (found: readonly RetailerStore[]) => {
      if (latest.current.retailerId === retailerId) latest.current.show(found);
    };
    const load = async () => {
      const local = await StoreService.readStoresByRetailerId(retailerId);
      offer(local);
      const marks = fetches.current;
      if (marks.get(retailerId) === 'running' || (marks.has(retailerId) && local.length >= numberOfStores)) return;
      marks.set(retailerId, 'running');
      try {
        const { stores: fetched } = await StoreService.fetchStoresByRetailerId(retailerId);
        marks.set(retailerId, 'done');
        offer(fetched);
      } catch {
        // Those on the phone stay, and the next load asks again.
        marks.delete(retailerId);
      }
    };
    void load();
  }, [retailerId, numberOfStores, lastCheckedInStore?.id, latitude, longitude]);

  return card ? stores : [];
}
