import { ApiService } from '#/core/api/ApiService';
import type { PickUpScheduleQuery, ShippingAddress } from '#/core/api/types/shopping';
import type { DeliveryAddress } from '#/database/records/deliveryAddress';
import { crypto } from '#/platform/crypto';
import { FetchShoppingStoreTakeoutScheduleAction, UserSaveRemoteDeliveryAddressAction } from '#/store/actionTypes';
import { memberAction } from '#/store/thunk';

import { required } from '../required';

const toDeliveryAddress = ({ id, addressDb, resolvedAddress }: ShippingAddress): DeliveryAddress => ({
  selected: false,
  key: crypto.randomUUID(),
  remoteId: id,
  address: addressDb?.address ?? '',
  addressKeyCode: addressDb?.addressKeyCode ?? '',
  resolvedAddress,
});

/** The addresses that the member saved on the platform. The kept ones stay when it refuses. */
export const fetchMineShippingAddresses = memberAction('fetchMineShippingAddresses', async ({ getState }) => {
  required(getState().user.sessionId, 'UNKNOWN_SESSION');
  const reply = await ApiService.searchShippingAddress?.(false);
  if (reply?.status !== 0) return undefined;
  return UserSaveRemoteDeliveryAddressAction.of({
    deliveryAddresses: (reply.data ?? []).map(toDeliveryAddress),
  });
});

/** Refreshes the schedule of one shopping type; the others stay as they are. */
export const getAndMapLastOrderToTakeSchedules = memberAction(
  'getAndMapLastOrderToTakeSchedules',
  async ({ getState }, query: PickUpScheduleQuery) => {
    const { status, data } = await ApiService.getPickUpScheduleConfig(query);
    if (status !== 0 || !data?.length) return undefined;
    const news = { type: query.shoppingTypeIntegrationKey, data };
    const { takeoutSchedules: held } = getState().shopping;
    const takeoutSchedules = held.some(({ type }) => type === news.type)
      ? held.map((schedule) => (schedule.type === news.type ? news : schedule))
      : [...held, news];
    return FetchShoppingStoreTakeoutScheduleAction.of({ takeoutSchedules });
  },
);
