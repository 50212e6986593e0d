import { api } from '#/core/api/api';
import { patiently } from '#/core/api/patiently';
import type { PickUpScheduleQuery, ShippingAddress } from '#/core/api/types/shopping';
import { unlessRefused } from '#/core/failure';
import type { DeliveryAddress } from '#/database/records/deliveryAddress';
import { crypto } from '#/platform/crypto';
import {
  FetchShoppingStoreTakeoutScheduleAction,
  UserDeleteDeliveryAddressAction,
  UserSaveRemoteDeliveryAddressAction,
  UserUpdateStoresForDeliveryAddressAction,
} from '#/store/actionTypes';
import { memberAction, required } from '#/store/thunk';

/** Keep retrying after the member has left the page: they still want it done. */
const always = () => true;

const toDeliveryAddress = ({ id, addressDb, resolvedAddress }: ShippingAddress): DeliveryAddress => ({
  selected: false,
  key: crypto.randomUUID(),
  remoteId: id,
  address: addressDb?.address ?? '',
  addressKeyCode: addressDb?.addressKeyCode ?? '',
  resolvedAddress,
});

/** The addresses that the member saved on the platform. */
export const fetchSavedAddresses = memberAction('fetchMineShippingAddresses', async ({ getState }) => {
  required(getState().user.sessionId, 'UNKNOWN_SESSION');
  const addresses = await api.searchShippingAddress?.(false);
  return addresses && UserSaveRemoteDeliveryAddressAction.of({ deliveryAddresses: addresses.map(toDeliveryAddress) });
});

/** Deletes a saved address, on the platform first. If that fails, the address stays. */
export const deleteShippingAddress = memberAction(
  'deleteShippingAddress',
  async (_store, { key, remoteId }: Pick<DeliveryAddress, 'key' | 'remoteId'>) => {
    const { deleteShippingAddress: remove } = api;
    if (remoteId !== undefined && remove) await patiently(() => remove(remoteId), always);
    return UserDeleteDeliveryAddressAction.of({ key });
  },
);

/** Fetches the stores that deliver to a place. */
export const searchDeliveryAreas = memberAction('searchDeliveryAreas', async (_store, addressKeyCode: string) => {
  const stores = await api.shoppingDeliveryAreaSearch?.(addressKeyCode);
  return stores && UserUpdateStoresForDeliveryAddressAction.of({ addressKeyCode, stores });
});

/** Empties the account's cart on the platform, because an order of another kind needs an empty one. */
export const clearCart = memberAction('clearCart', async (_store, accountId: string) => {
  const { clearCart: clear } = api;
  if (clear) await patiently(() => clear(accountId), always);
  return undefined;
});

/** Refreshes the schedule of one shopping type; the others stay as they are. */
export const getAndMapLastOrderToTakeSchedules = memberAction(
  'getAndMapLastOrderToTakeSchedules',
  async ({ getState }, query: PickUpScheduleQuery) => {
    const data = await unlessRefused(api.getPickUpScheduleConfig(query));
    if (!data?.length) return undefined;
    const news = { type: query.shoppingTypeIntegrationKey, data };
    const { takeoutSchedules: held } = getState().shopping;
    const takeoutSchedules = held.some(({ type }) => type === news.type)
      ? held.map((schedule) => (schedule.type === news.type ? news : schedule))
      : [...held, news];
    return FetchShoppingStoreTakeoutScheduleAction.of({ takeoutSchedules });
  },
);
