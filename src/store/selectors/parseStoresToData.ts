interface Place {
  mapX?: string;
  mapY?: string;
}
/** Two stores at one place share a marker, one on each side. */
export type Anchored<Store> = Store & { typeAnchor?: 'left' | 'right' };

/** Groups of one store, or of two at the same place. A third store there starts a new group. */
export function parseStoresToData<Store extends Place>(
  stores: readonly Store[] | null | undefined,
): { data: Anchored<Store>[] }[] {
  const groups: { data: Anchored<Store>[] }[] = [];
  const single = new Map<string, { data: Anchored<Store>[] }>();
  for (const store of stores ?? []) {
    const place = JSON.stringify([store.mapX, store.mapY]);
    const group = single.get(place);
    if (group) {
      group.data = [
        { ...group.data[0]!, typeAnchor: 'left' },
        { ...store, typeAnchor: 'right' },
      ];
      single.delete(place);
    } else {
      const added = { data: [store] };
      groups.push(added);
      single.set(place, added);
    }
  }
  return groups;
}
