import type { DeliveryAddress } from '#/database/records/deliveryAddress';

type Addresses = readonly DeliveryAddress[];

// At most one address is selected. Addresses with the same `addressKeyCode` are the same place. An address that the
// server does not know stays only while it is selected.

export const selectAddress = (addresses: Addresses, key: string): DeliveryAddress[] =>
  addresses.map((address) => ({ ...address, selected: address.key === key }));

/** A known place gets the new key and is selected. */
export function saveAddress(addresses: Addresses, address: DeliveryAddress): DeliveryAddress[] {
  const known = addresses.find(({ addressKeyCode }) => addressKeyCode === address.addressKeyCode);
  const list = known
    ? addresses.map((held) => (held === known ? { ...held, key: address.key } : held))
    : [address, ...addresses];
  return selectAddress(list, address.key).filter(({ selected, remoteId }) => selected || remoteId !== undefined);
}

/** The server's list replaces the stored one. The member's selection and the stores found so far stay. */
export function saveRemoteAddresses(addresses: Addresses, remote: Addresses): DeliveryAddress[] {
  const samePlace = (list: Addresses, place: DeliveryAddress) =>
    list.find(({ addressKeyCode }) => addressKeyCode === place.addressKeyCode);
  const list = remote.map((address) => ({ ...address, stores: samePlace(addresses, address)?.stores }));
  const selected = addresses.find((address) => address.selected);
  if (!selected) return list.map((address, i) => ({ ...address, selected: i === 0 }));
  const again = samePlace(list, selected);
  if (!again) return [{ ...selected, remoteId: undefined }, ...list];
  return list.map((address) => (address === again ? { ...address, key: selected.key, selected: true } : address));
}

/** A selected address stays on this device after the server has deleted it. */
export const deleteAddress = (addresses: Addresses, key: string): DeliveryAddress[] =>
  addresses
    .filter((address) => address.key !== key || address.selected)
    .map((address) => (address.key === key ? { ...address, remoteId: undefined } : address));
