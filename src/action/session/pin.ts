import { ApiService } from '#/core/api/ApiService';
import { accepted } from '#/core/failure';
import { PinCheckedAction, PinGeneratedAction } from '#/store/actionTypes';
import { memberAction } from '#/store/thunk';

const SECOND = 1000;

const UNKNOWN_PIN = 30;

/** A new number for the till. */
export const generatePin = memberAction('generatePin', async (_store, sessionId: string) => {
  const { pin, maxLifeCycle = 0, remainingSeconds = 0 } = accepted(await ApiService.generatePin(sessionId));
  const now = Date.now();
  return PinGeneratedAction.of({
    currentPIN: pin,
    maxLifeCycle,
    createdTime: now - (maxLifeCycle - remainingSeconds) * SECOND,
    expiredTime: now + remainingSeconds * SECOND,
  });
});

/** Whether a till has used the number, and where. */
export const getStatusByPin = memberAction('getStatusByPin', async ({ getState }, sessionId: string, pin: string) => {
  const { status, checkedInStore, retailer, customer } = await ApiService.getStatusByPin(sessionId, pin);
  return PinCheckedAction.of({
    isChecked: status === 0,
    // The end of the last number must not take away the one that has followed it meanwhile.
    isUnknownPin: status === UNKNOWN_PIN && getState().pin.currentPIN === pin,
    storeId: checkedInStore?.id,
    retailerId: retailer?.id,
    retailerName: retailer?.namePublic,
    customer,
  });
});
