import { anyStatus, api } from '#/core/api/api';
import { PinCheckedAction, PinGeneratedAction } from '#/store/actionTypes';
import { memberAction } from '#/store/thunk';

const SECOND = 1000;

const UNKNOWN_PIN = 30;

/** Gets a new PIN for the till. */
export const generatePin = memberAction('generatePin', async (_store, sessionId: string) => {
  const { pin, maxLifeCycle = 0, remainingSeconds = 0 } = await api.generatePin(sessionId);
  const now = Date.now();
  return PinGeneratedAction.of({
    currentPIN: pin,
    maxLifeCycle,
    createdTime: now - (maxLifeCycle - remainingSeconds) * SECOND,
    expiredTime: now + remainingSeconds * SECOND,
  });
});

/** Asks whether a till has used the PIN, and at which store. */
export const getStatusByPin = memberAction('getStatusByPin', async ({ getState }, sessionId: string, pin: string) => {
  const { status, checkedInStore, retailer, customer } = await anyStatus.getStatusByPin(sessionId, pin);
  return PinCheckedAction.of({
    isChecked: status === 0,
    // Only for the current PIN: the end of an old one must not remove the next.
    isUnknownPin: status === UNKNOWN_PIN && getState().pin.currentPIN === pin,
    storeId: checkedInStore?.id,
    retailerId: retailer?.id,
    retailerName: retailer?.namePublic,
    customer,
  });
});
