import type { DeliveryArea, GeoLocation } from '#/core/api/types/shopping';

export interface DeliveryAddress extends GeoLocation {
  /** A UUID that the app made. */
  key: string;
  /** True for at most one address. */
  selected: boolean;
  /** Absent for an address that only this device has. */
  remoteId?: string | number;
  resolvedAddress?: string;
  /** The stores that deliver there. Absent until the app has asked. */
  stores?: DeliveryArea[];
}
