/*
 * Applies a remote configuration while the app runs, and asks for an update of the app. One part
 * of the values goes into the shared `R`, the other as actions into the store. The resources come
 * first, so the countdown can fall back to a constant that they have just changed. Text that is no
 * JSON does not throw here.
 */
import { AppInfo } from '#/core/appInfo';
import { Communication } from '#/core/communication';
import type { RemoteConfigResult } from '#/core/config/remoteConfig';
import { Popup, type PopupOption } from '#/core/handles/popup';
import { getLogger } from '#/core/log/AppLogger';
import { COMPARE_RESULT, versionCompare } from '#/core/utils/versions';
import { R, type ResourceItem } from '#/resource/registry';
import { FetchCountDownTimeAction, UserFetchRemoteConfigAction } from '#/store/actionTypes';
import type { OnlineShopAccess } from '#/store/memberRecords';
import { logFailure, type StoreAccess } from '#/store/thunk';

import { faultsOfTabs } from '../editionFaults';

/** Settings for the review by the app store. */
interface ReviewSettings {
  apple_review_version?: string;
  booking_url?: string;
  required_registration_fields?: boolean;
  allow_access_online_shop?: OnlineShopAccess;
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

function applyReview(text: string, { dispatch }: StoreAccess): void {
  // Unreadable text and the JSON value null both count as empty settings.
  const settings = (parse(text) ?? {}) as ReviewSettings;
  const { apple_review_version: version = '' } = settings;
  const isInReview = versionCompare(version, AppInfo.appVersion) === COMPARE_RESULT.SAME;
  // For any other app version the settings are dropped. The action is still sent, with an empty
  // address, required fields and no entries for the shop.
  const { booking_url, required_registration_fields, allow_access_online_shop } = isInReview ? settings : {};
  dispatch(
    UserFetchRemoteConfigAction.of({
      bookingURL: booking_url ?? '',
      requiredRegistrationFields: required_registration_fields ?? true,
      accessOnlineShopInfo: allow_access_online_shop ?? {},
    }),
  );
}

/** Ignores missing and unreadable values, and those that would leave all members without a main screen. */
function applyResources(text: string): void {
  const items = parse(text);
  if (!Array.isArray(items)) return;
  // Faults that exist before the update are no reason to refuse a value. If A was there and the
  // check then finds A and B, it returns B.
  const known = faultsOfTabs();
  try {
    R.update(
      items as ResourceItem[],
      (path, reason) => getLogger().warn(`Remote configuration: "${path}" is left out: ${reason}`),
      () => faultsOfTabs().find((fault) => !known.includes(fault)),
    );
  } catch (error) {
    logFailure('Remote resources', error);
  }
}

/** Applies the values that are kept in the state. They can also arrive when the app is already in use. */
export function applyStoredValues(remote: RemoteConfigResult, store: StoreAccess): void {
  const { appleReviewConfig, subscriptionCountDownTime } = remote;
  // Undefined leaves the state alone. An empty text does not: it goes through and leads to the
  // defaults.
  if (appleReviewConfig !== undefined) applyReview(appleReviewConfig, store);
  if (subscriptionCountDownTime !== undefined) {
    const seconds = Number.parseInt(subscriptionCountDownTime, 10);
    // '600' gives 600. '-5' gives -5 and 'soon' gives NaN; neither is greater than 0, so the
    // constant is used.
    const countDownTime = seconds > 0 ? seconds : R.Constants.useSubscriptionCountDown;
    store.dispatch(FetchCountDownTimeAction.of({ countDownTime }));
  }
}

export function applyRemoteValues(remote: RemoteConfigResult, store: StoreAccess): void {
  if (remote.resourcesConfig) applyResources(remote.resourcesConfig);
  applyStoredValues(remote, store);
}

/** Asks the member to update the app. They can skip the update unless it is required. */
export function askForUpdate(
  { required, message, url }: RemoteConfigResult,
  onAnswer: (isSkipped: boolean) => void,
): void {
  const skip: PopupOption = {
    text: R.I18n.t('btn_skip'),
    style: 'cancel',
    testID: R.IDs.skipButton,
    onPress: () => onAnswer(true),
  };
  const update: PopupOption = {
    text: R.I18n.t('btn_update'),
    onPress: () => {
      // The answer follows at once, without waiting for the address to open.
      Communication.launchURL(url);
      onAnswer(false);
    },
  };
  Popup.show({
    title: R.I18n.t('title_upgrade'),
    message,
    options: required ? [update] : [skip, update],
    // The back button gives no answer, so `onAnswer` only runs from one of the options.
    onBackPress: () => undefined,
  });
}
